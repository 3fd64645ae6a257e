namespace Scenario.Scripts.Commands;

/// <summary>The commands that a script can use, by keyword. Keywords ignore case.</summary>
public interface IScriptCommandManager
{
    IReadOnlyDictionary<string, IScriptCommand> Commands { get; }

    /// <summary>Files commands under their keywords. The first command of a keyword stays.</summary>
    void Register(params ReadOnlySpan<IScriptCommand> commands);

    IScriptCommand? GetCommand(string name) => Commands.GetValueOrDefault(name);
}
