/*
 * Breaks a request or a download of a match and checks that the game falls back to the title. Each
 * test plants its fault through the journey before the step that meets it, then calls
 * LeaveForTitle, which dismisses the error and checks that no trace of the match stays loaded.
 * Where it matters, the resume check then shows how far the server had got with the match.
 */
using QV;
using QV.Proxy;
using QV.Tools;
using QV.UI;
using Tollbeck;
using static Client.Tests.MatchWatcher;
using static QV.Match.MatchConst.MatchState;

namespace Client.Tests;

/// <summary>A request or a download of the match that fails leads to the title.</summary>
public sealed class MatchFailureTests : IDisposable
{
    readonly Journey game = Journey.Veteran("Home");
    readonly MatchWatcher watcher;

    public MatchFailureTests()
    {
        watcher = new(game);
        game.See("Home");
    }

    public void Dispose() => game.Dispose();

    /// <summary>Each of the four ends of a cheer sends the finish from a place of its own.</summary>
    [Theory]
    [InlineData("league/battle/cheer/start=403*1", Cheer.Skip, ProcessMode.Started)]
    [InlineData("league/battle/cheer/finish=403*1", Cheer.Full, ProcessMode.FirstHalfPlayed)]
    [InlineData("league/battle/cheer/finish=403*1", Cheer.Half, ProcessMode.FirstHalfPlayed)]
    [InlineData("league/battle/cheer/finish=403*1", Cheer.TimeOut, ProcessMode.FirstHalfPlayed)]
    [InlineData("league/battle/cheer/finish=dropped*1", Cheer.Skip, ProcessMode.FirstHalfPlayed)]
    [InlineData("event/doubles/battle/cheer/finish=403*1", Cheer.Skip, ProcessMode.FirstHalfPlayed)]
    public void A_failed_cheer_request_leads_to_the_title_and_no_result_is_sent(string fault, Cheer cheer, ProcessMode kept)
    {
        game.Break(fault);
        watcher.Cheer = cheer;
        watcher.SkipsPlays = true;
        // The path of the fault picks the kind of match, so that the match really sends the
        // request that is broken.
        watcher.Start(4, fault.StartsWith("event", StringComparison.Ordinal) ? SampleMatch.Doubles : SampleMatch.League);
        watcher.PlayUntil("the error", () => DialogManager.Instance.IsShow);
        // After a 403 the match already stands at its result when the error shows. The dropped
        // request is left out of this check.
        if (fault.Contains("403", StringComparison.Ordinal))
            Assert.Equal(MatchResult, Match.State);
        LeaveForTitle();
        // A refused start of the cheer leaves the server at Started, and a failed finish leaves it
        // at FirstHalfPlayed.
        Assert.Equal(kept, watcher.OnServer().ProcessMode);
    }

    [Fact]
    public void What_the_device_lacks_is_announced_and_a_failed_download_leads_to_the_title()
    {
        // Without this folder the device has something to download, so the question and the broken
        // download both come up.
        game.Await(QV.AssetBundle.AssetManager.Instance.RemoveAssetFolders(["Templates/Motion"]));
        // Only a server elsewhere is worth a question.
        QV.AssetBundle.AssetHooks.Instance.IsWorldHere = false;
        game.Expect("ダウンロード");
        game.Break("resource=dropped");
        game.Await(Navigation.Go(SceneConstants.TIPS_LOADING, new SampleMatchArgs()));
        game.Do("wait 試合データダウンロード; tap Button0");
        LeaveForTitle();
        Assert.Equal(ProcessMode.Nothing, watcher.OnServer().ProcessMode);
        // This fault carries no *1 like the others, so it is cleared by hand before the second
        // start needs the same download.
        game.Local.Server.Result.Faults.Clear();
        watcher.Start(0);
        watcher.PlayTo(MatchDuring);
    }

    [Fact]
    public void A_refused_start_leads_to_the_title()
    {
        game.Break("league/battle/start=403*1");
        game.Await(Navigation.Go(SceneConstants.TIPS_LOADING, new SampleMatchArgs()));
        LeaveForTitle();
    }

    /// <summary>
    /// The condition taps as well as looks: while a dialog can be dismissed it counts as not
    /// reached, and only then is the title searched for. PlayUntil may ask it up to three times in
    /// a step, so several dialogs in a row are no problem.
    /// </summary>
    void LeaveForTitle()
    {
        watcher.PlayUntil(
            "the title",
            () => !(DialogManager.Instance.IsShow && game.TryTap("Button0")) && game.App.Scenes.Find("Title") != null
        );
        game.See("Title");
        watcher.AssertThatNothingIsLeft();
    }
}
