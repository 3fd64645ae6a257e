namespace Scenario.Scripts;

/// <summary>The slot through which a tool reaches the runner that it registered. The story scene leaves it empty.</summary>
public sealed class RuntimeScriptCommandRunner
{
    public interface IScriptCommandRunner
    {
        Func<bool>? WaitStep { get; set; }

        ICommandController GetController();

        IScriptCommand? GetCurrentCommand();
    }

    IScriptCommandRunner? runner;

    static RuntimeScriptCommandRunner Slot => App.Current.Single<RuntimeScriptCommandRunner>();

    public static void Register(IScriptCommandRunner runner) => Slot.runner = runner;

    public static void Reset() => Slot.runner = null;

    public static ICommandController? GetController() => Slot.runner?.GetController();

    public static IScriptCommand? GetCurrentCommand() => Slot.runner?.GetCurrentCommand();

    public static void WaitStep(Func<bool>? predicate) => Slot.runner?.WaitStep = predicate;
}
