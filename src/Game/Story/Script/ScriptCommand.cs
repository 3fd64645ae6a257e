namespace Scenario.Scripts.Commands;

/// <summary>
/// Base of the commands. Most only name their keyword and their model's method:
/// <c>sealed class FadeCommand(FadeModel model) : ScriptCommand("fade", model.Fade);</c>
/// </summary>
public abstract class ScriptCommand(string keyword, Func<CommandData, CancellationToken, Task>? execute = null) : IScriptCommand
{
    /// <summary>A command that is complete at once.</summary>
    protected ScriptCommand(string keyword, Action<CommandData> execute)
        : this(
            keyword,
            (data, _) =>
            {
                execute(data);
                return Task.CompletedTask;
            }
        ) { }

    public string CommandName => keyword;

    public virtual void Prepare(CommandData command) { }

    public virtual Task Execute(CommandData data, CancellationToken lifetime) => execute?.Invoke(data, lifetime) ?? Task.CompletedTask;

    public virtual void OnInput() { }
}
