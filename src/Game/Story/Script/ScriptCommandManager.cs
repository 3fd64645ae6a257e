namespace Scenario.Scripts.Commands;

/// <summary>A table of commands; the story scene's registry fills one for each script.</summary>
public class ScriptCommandManager : IScriptCommandManager
{
    readonly Dictionary<string, IScriptCommand> table = new(StringComparer.OrdinalIgnoreCase);

    public IReadOnlyDictionary<string, IScriptCommand> Commands => table;

    public void Register(params ReadOnlySpan<IScriptCommand> commands)
    {
        foreach (var command in commands)
            table.TryAdd(command.CommandName, command);
    }
}
