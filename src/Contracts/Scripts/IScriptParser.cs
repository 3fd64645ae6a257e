/*
 * Lets callers turn script text into commands whatever its format.
 */
namespace Scenario.Scripts;

public interface IScriptParser
{
    List<CommandData> Parse(string text);
}
