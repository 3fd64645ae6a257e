/*
 * Lets the request that settles a match fail, and checks that its result is still shown after the
 * title and granted only once. The test plays to the match's end, plants the fault there and waits
 * for the error, then resumes from the title with or without a restart. Experience and the count
 * of played matches are read from the server before and after, which shows whether anything was
 * granted twice.
 */
using QV;
using QV.Match;
using QV.Proxy;
using QV.Tools;
using Tollbeck;
using static QV.Match.MatchConst;

namespace Client.Tests;

public sealed class ResultFailureTests
{
    /// <param name="fault">Keeps the request from the server. Without one the server settles the match, and its answer is spoilt.</param>
    [Theory]
    [InlineData(SampleMatch.Skipped, "league/battle/finish=9001*1", false)]
    [InlineData(SampleMatch.Skipped, null, false), InlineData(SampleMatch.Skipped, null, true)]
    [InlineData(SampleMatch.Skipped, "league/battle/finish=dropped*1", true)]
    [InlineData(SampleMatch.Doubles, null, true)]
    public void A_result_whose_request_fails_is_shown_after_the_title_and_granted_once(SampleMatch kind, string? fault, bool restarts)
    {
        using var game = Journey.Veteran("Home");
        var watcher = new MatchWatcher(game) { Cheer = Cheer.Skip };
        int Experience() => game.OnServer(static visit => visit.User.rank_exp);
        int Matches() => game.OnServer(static visit => visit.Look<QV.LocalServer.PlayedMatch>().Count);
        game.See("Home");
        int experience = Experience();
        int matches = Matches();
        game.Expect("An answer does not read");
        watcher.Start(5, kind);
        watcher.PlayTo(MatchState.MatchEnd);
        // The requests of the cheer must be over, or the spoilt answer below could hit one of them
        // instead of the finish.
        game.Until("the cheer's requests", static () => !MatchRequestManager.Instance.IsOnRequest);
        if (fault != null)
            game.Break(fault);
        else
            ProxyBase.DummyResponse = "spoilt";
        watcher.PlayTo(MatchState.MatchResult);
        game.Until("the error", static () => DialogManager.Instance.IsShow);
        game.Frames(0.5);
        game.Shoot("error");
        // With a spoilt answer the server has already counted the match. With a fault the request
        // never got there, so the count is unchanged.
        Assert.Equal(fault == null ? matches + 1 : matches, Matches());
        if (restarts)
            game.Restart();
        game.ResumeFromTitle();
        Assert.Null(game.App.Scenes.Find(SceneConstants.MATCH_RESULT));

        watcher.AwaitMatch();
        watcher.PlayTo(MatchState.MatchResult);
        game.ReadResultUntil("the player's page", () => game.Shows("獲得EXP"));
        // Measured on the server when the page appears, and then compared with the number that the
        // page shows.
        int gain = Experience() - experience;
        Assert.True(gain > 0);
        Assert.Equal($"+{gain}", game.App.Scenes.FindAll<Label>().First(static label => label.Object.Name == "ExpPoint").Text);
        game.ReadResultTo(SceneConstants.HOME);
        // The gain was taken before the rest of the result was read, so a second grant would show
        // here. The count has grown by one in every case, whichever side failed.
        Assert.Equal((experience + gain, matches + 1, ProcessMode.Nothing), (Experience(), Matches(), watcher.OnServer().ProcessMode));
    }
}
