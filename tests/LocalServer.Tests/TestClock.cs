using QV.Contracts;

namespace QV.LocalServer.Tests;

/// <summary>Stands still until the test moves it.</summary>
sealed class TestClock(DateTime start) : TimeProvider
{
    public DateTime Now { get; set; } = start;

    /// <summary>Called once, when something begins to wait.</summary>
    public Action? Waiting { get; set; }

    /// <summary>Starts a server that lives by this clock.</summary>
    public Task<GameServer> Serve(DataFolder folder, int seed = 1) =>
        GameServer.Start(
            folder,
            new()
            {
                World = TestWorld.Shared,
                Clock = this,
                Seed = seed,
            }
        );

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        Waiting?.Invoke();
        Waiting = null;
        return base.CreateTimer(callback, state, dueTime, period);
    }
}
