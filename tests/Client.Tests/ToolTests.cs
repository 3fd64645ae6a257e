/*
 * Drives the developer tools through a scripted Journey: the index of tools, the web access bench
 * and the debug console. Each test begins a journey of its own as a veteran player, works the
 * screen by taps and keys, and judges by scene names, shown texts and the state of singletons.
 * Both the bench and the console end at the title.
 */
using QV;
using QV.Proxy;
using QV.Tools;
using QV.Utility;

namespace Client.Tests;

public sealed class ToolTests
{
    [Fact]
    public void The_index_opens_a_tool_and_the_panel_leads_back()
    {
        using var journey = Journey.Veteran(DebugTransition.SceneName);
        foreach (string tool in (string[])["GrowthTest", "CardTest"])
        {
            journey.See(DebugTransition.SceneName);
            Assert.False(journey.Has("BackBtn"));
            journey.Tap(tool);
            journey.See(tool);
            journey.Tap("BackBtn");
        }
        journey.See(DebugTransition.SceneName);
        // Going back has to remove the tool's scene, not merely put the index in front of it.
        Assert.Null(journey.App.Scenes.Find("CardTest"));
        // A scene without a presenter. Escape closes the open list first; a second press within a second counts as the same one.
        journey.Do("tap FrameworkTest; wait FrameworkTest; tap 配置; tap TopLeft; wait Choice; key Escape");
        Assert.False(journey.Has("Choice"));
        journey.See("FrameworkTest");
        // The first Escape leads from FrameworkTest to the index, the second from the index to
        // home.
        foreach (string scene in (string[])[DebugTransition.SceneName, SceneConstants.HOME])
        {
            journey.Settle();
            journey.Press(Key.Escape);
            journey.See(scene);
        }
    }

    [Fact]
    public void The_test_bench_asks_the_server_and_fakes_its_answers()
    {
        using var journey = Journey.Veteran(SceneConstants.WEB_ACCESS_TEST_SCENE, "--developer");
        journey.See(SceneConstants.WEB_ACCESS_TEST_SCENE);
        journey.Tap("ProxyTest");
        journey.Until("the made-up row", () => journey.Shows("0 test 1"));
        journey.Tap("IsStayTest");
        journey.Until("the plain error", () => journey.Shows("Test."));
        // Read while the error is still open: the refused request leaves IsStay set.
        Assert.True(HomeProxy.Instance.IsStay);
        journey.Do("tap OK");
        journey.Tap("DateHasChanged");
        journey.Until("the new day", () => journey.Shows(QV.UI.Kit.Text("DATE_HAS_CHANGED")));
        journey.Do("tap タイトルへ戻る");
        journey.See(SceneConstants.TITLE);
    }

    [Fact]
    public void The_debug_console_changes_the_running_game_and_deletes_the_player_but_for_his_account()
    {
        using var journey = Journey.Veteran(SceneConstants.HOME, "--developer");
        journey.See(SceneConstants.HOME);
        journey.Press(Key.F1);
        journey.Until("the console", () => journey.Shows("タイトルへ戻る"));
        journey.Tap("マスターデータキャッシュ/Value");
        Assert.True(LocalPrefs.Instance.Get<bool>("MASTER_DATA_CACHE"));
        // Taken before the deletion, as it is compared with what is left afterwards.
        string account = LocalPrefs.Instance.AccountId!;
        DebugConsoleOptions.Instance.OnDeleteUUID();
        journey.Do("tap はい");
        journey.See(SceneConstants.TITLE);
        // The cache switch was true above, so null shows that it was removed. It is asked for as a
        // string because a bool has no null to tell a missing entry from false.
        Assert.Equal((account, null), (LocalPrefs.Instance.AccountId, LocalPrefs.Instance.Get<string>("MASTER_DATA_CACHE")));
    }
}
