/*
 * Pauses a script, either for a number of seconds or until a touch with an optional time limit.
 */
namespace Scenario.Scripts.Commands;

/// <summary>
/// Without a time the wait is one of 0 seconds, not an error.
/// </summary>
public sealed class WaitCommand()
    : ScriptCommand("wait", static (data, lifetime) => Wait.Seconds(data.HasTime() ? data.GetTime() : 0, lifetime));

/// <summary>Waits for a touch; with a time above 0, no longer than that.</summary>
public sealed class WaitInputCommand() : ScriptCommand("waitInput")
{
    public override async Task Execute(CommandData data, CancellationToken lifetime)
    {
        float limit = data.HasTime() ? data.GetTime() : 0;
        // Without a limit above 0 the deadline is a time the clock does not reach, so a touch or
        // the end of the lifetime ends the wait.
        double end = limit > 0 ? Engine.Time.Now + limit : double.MaxValue;
        await Wait.Until(() => App.Current.Input.PointerWentDown || Engine.Time.Now >= end, lifetime);
        // One more frame passes, so the next command does not start in the frame of the touch that
        // ended this wait.
        await Wait.Frame(lifetime);
    }
}
