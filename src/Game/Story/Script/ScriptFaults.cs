namespace Scenario.Scripts;

/// <summary>Runs single commands of one script so that a faulty one is logged, with script and line, and skipped.</summary>
public sealed class ScriptFaults(string script)
{
    readonly HashSet<string> told = [];

    public IReadOnlyCollection<string> All => told;

    public void Report(CommandData data, string reason)
    {
        string text = $"{script}:{data.Line}: [{data.OriginalParameters}] {reason}";
        if (told.Add(text))
            App.Current.Log.Error(text);
    }

    /// <summary>False when the command failed. A name that no command has is skipped.</summary>
    public async Task<bool> Execute(IScriptCommand? command, CommandData data, CancellationToken lifetime)
    {
        try
        {
            if (command == null)
                Report(data, "is no command");
            else
                await command.Execute(data, lifetime);
        }
        catch (OperationCanceledException) when (!lifetime.IsCancellationRequested)
        {
            // The object that the command worked on was removed, which ends the command but not the script.
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            Report(data, fault is ScenarioException or FormatException or ArgumentException ? fault.Message : fault.ToString());
            return false;
        }
        return true;
    }
}
