/*
 * Tests local notices, which reach the player as text through ShellHooks, and the switch of the
 * debug log. Both tests listen through a callback and compare the collected lines.
 */
using QV.Common.Log;
using QV.Shell;

namespace Game.Tests.Framework;

public sealed class ServiceTests : GameTest
{
    static readonly DateTime Noon = new(2026, 4, 1, 12, 0, 0);

    /// <summary>A clock that stands at noon.</summary>
    sealed class NoonClock : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => new(Noon, TimeSpan.Zero);
    }

    [Fact]
    public void A_daily_notice_comes_once_today_and_a_past_one_never()
    {
        // This clock never moves, so the notice that is due three seconds after noon can only come
        // through the frames that are run.
        App.LocalTime = new NoonClock();
        var told = new List<string>();
        ShellHooks.Instance.CallPlayer = told.Add;
        LocalNotification.Set(1, LocalNotification.GetFireData(Noon.AddSeconds(3)), "練習", "はじまり", isRepeat: true);
        // Its time is already past, so it is not even listed among the ids.
        LocalNotification.Set(2, Noon.AddMinutes(-1), "昨日", "");
        LocalNotification.Set(3, Noon.AddSeconds(2), "中止", "");
        Assert.Equal([1, 3], LocalNotification.Ids.Order());
        // Cancelled before its two seconds are over, it must not be told in the 200 frames below.
        LocalNotification.Cancel(3);
        Frames(200);
        Assert.Equal(["練習：はじまり"], told);
        LocalNotification.Clear();
        Assert.Empty(LocalNotification.Ids);
    }

    [Fact]
    public void Nothing_is_written_while_the_log_is_off()
    {
        var lines = new List<string>();
        App.Log.Written += (_, line) => lines.Add(line);
        QVDebug.EnableLogger(false);
        QVDebug.LogRed("a");
        QVDebug.EnableLogger(true);
        QVDebug.LogBlueFormat("{0}", "x");
        Assert.Equal(["<color=#0082ff>x</color>"], lines);
    }
}
