using QV.Common.Log;
using QV.Shell;

namespace Game.Tests.Framework;

public sealed class ServiceTests : GameTest
{
    [Fact]
    public void A_daily_notice_comes_once_today_and_a_past_one_never()
    {
        var told = new List<string>();
        ShellHooks.Instance.CallPlayer = told.Add;
        LocalNotification.Set(1, LocalNotification.GetFireData(DateTime.Now.AddSeconds(3)), "練習", "はじまり", isRepeat: true);
        LocalNotification.Set(2, DateTime.Now.AddMinutes(-1), "昨日", "");
        LocalNotification.Set(3, DateTime.Now.AddSeconds(2), "中止", "");
        Assert.Equal([1, 3], LocalNotification.Ids.Order());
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
