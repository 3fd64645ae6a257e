namespace Scenario.Scripts.Commands;

/// <summary>One kind of script command. One instance serves every occurrence of its keyword, so it keeps no state of an occurrence.</summary>
public interface IScriptCommand
{
    string CommandName { get; }

    /// <summary>Called once for each occurrence before the script runs, to check its parameters.</summary>
    void Prepare(CommandData command);

    /// <summary>Carries out one occurrence. The runner waits for the task; if it fails, the runner logs that and goes on.</summary>
    Task Execute(CommandData data, CancellationToken lifetime);

    /// <summary>A touch was passed on to the command.</summary>
    void OnInput();
}
