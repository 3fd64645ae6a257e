namespace Scenario.Scripts;

/// <summary>Executes a script's commands one after another. Those marked "isWait=NoWait" start together with the next unmarked one.</summary>
public sealed class ScriptCommandRunner(IScriptCommandManager manager, ICommandController controller, ScriptFaults faults)
    : RuntimeScriptCommandRunner.IScriptCommandRunner
{
    // A loop of commands that never wait must not stop the frame.
    const int MostCommandsInFrame = 500;

    readonly List<(IScriptCommand Command, CommandData Data)> pending = [];
    IScriptCommand? currentCommand;

    /// <summary>While this returns true, the next command does not start.</summary>
    public Func<bool>? WaitStep { get; set; }

    public int GetCommandIndex() => controller.CurrentIndex;

    public string? GetCommandName() => controller.Current?.Name;

    public string? GetCommandParameter() => controller.Current?.OriginalParameters;

    public ICommandController GetController() => controller;

    public IScriptCommand? GetCurrentCommand() => currentCommand;

    /// <summary>Lets every occurrence prepare. Script errors are logged; any other error reaches the caller.</summary>
    public void Prepare()
    {
        for (var data = controller.Current; data != null; data = controller.Advance() ? controller.Current : null)
            try
            {
                manager.GetCommand(data.Name)?.Prepare(data);
            }
            catch (ScenarioException fault)
            {
                faults.Report(data, fault.Message);
            }
        controller.Reset();
    }

    /// <summary>Completes when the last command has run.</summary>
    public async Task Run(CancellationToken lifetime)
    {
        int steps = 0;
        for (var data = controller.Current; data != null; data = controller.Advance() ? controller.Current : null)
        {
            if (WaitStep?.Invoke() == true)
                await Wait.Until(() => WaitStep?.Invoke() != true, lifetime);
            lifetime.ThrowIfCancellationRequested();
            var step = Step(data, lifetime);
            steps = step.IsCompleted ? steps + 1 : 0;
            await step;
            if (steps % MostCommandsInFrame == MostCommandsInFrame - 1)
                await Wait.Frame(lifetime);
        }
    }

    /// <summary>Starts all pending occurrences side by side and waits for them.</summary>
    public Task NoWaitCommandExecute(CancellationToken lifetime)
    {
        Task[] batch = [.. pending.Select(each => Execute(each.Command, each.Data, lifetime))];
        pending.Clear();
        return Task.WhenAll(batch);
    }

    /// <summary>After a fault the story stands still until the player touches the screen, so that he sees where it was.</summary>
    async Task Execute(IScriptCommand command, CommandData data, CancellationToken lifetime)
    {
        if (!await faults.Execute(command, data, lifetime))
            await Wait.Until(static () => App.Current.Input.PointerIsHeld, lifetime);
    }

    Task Step(CommandData data, CancellationToken lifetime)
    {
        currentCommand = manager.GetCommand(data.Name);
        if (currentCommand == null)
            return faults.Execute(null, data, lifetime);
        pending.Add((currentCommand, data));
        return data.HasIsWait() && data.GetIsWait() == nameof(WaitType.NoWait) ? Task.CompletedTask : NoWaitCommandExecute(lifetime);
    }
}
