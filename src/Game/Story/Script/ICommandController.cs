namespace Scenario.Scripts;

/// <summary>The cursor over a script's commands. The runner and the commands that jump share one.</summary>
public interface ICommandController
{
    /// <summary>Null only when the script is empty.</summary>
    CommandData? Current { get; }
    int CurrentIndex { get; }
    bool HasNextCommand { get; }

    /// <summary>Moves to the next command; false, and no move, at the last one.</summary>
    bool Advance();

    IReadOnlyList<CommandData> GetCommands();

    void Jump(int index);

    void Reset();
}
