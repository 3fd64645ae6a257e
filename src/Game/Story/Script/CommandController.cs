/*
 * Holds a script's command list and one index into it, so that a jump made by a command decides
 * which command the next Advance reaches.
 */
namespace Scenario.Scripts;

public sealed class CommandController(IReadOnlyList<CommandData> commands) : ICommandController
{
    public CommandData? Current => commands.Count > 0 ? commands[CurrentIndex] : null;
    public int CurrentIndex { get; private set; }
    public bool HasNextCommand => CurrentIndex < commands.Count - 1;

    /// <summary>
    /// The index goes back to 0 with the new list, because the old position may lie past its end.
    /// </summary>
    public void SetCommands(IReadOnlyList<CommandData> replacement)
    {
        commands = replacement;
        CurrentIndex = 0;
    }

    public bool Advance()
    {
        if (!HasNextCommand)
            return false;
        CurrentIndex++;
        return true;
    }

    public IReadOnlyList<CommandData> GetCommands() => commands;

    /// <summary>
    /// A target outside the list lands on the nearest end: with 5 commands, 9 becomes 4 and -1
    /// becomes 0. The inner Max keeps the upper bound at 0 for an empty list, where Clamp would
    /// throw.
    /// </summary>
    public void Jump(int index) => CurrentIndex = Math.Clamp(index, 0, Math.Max(commands.Count - 1, 0));

    public void Reset() => CurrentIndex = 0;
}
