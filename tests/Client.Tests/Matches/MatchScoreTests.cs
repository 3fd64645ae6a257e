/*
 * Compares the score of the simulation with what the HUD, the menu's history and the server hold,
 * over many ways to watch a match. The seed fixes the draw, and the watcher plays until a state or
 * the result is reached. Further tests cover what depends on the score or on the way the match
 * began: the dark edges, the high touch, the tutorial and the match skipped from the league.
 */
using QV.CutScene;
using QV.Match;
using QV.Proxy;
using QV.Tools;
using static Client.Tests.MatchWatcher;
using static QV.Match.MatchConst.MatchState;

namespace Client.Tests;

/// <summary>However a match is watched, the HUD, the menu's history and the server have the simulation's score.</summary>
public sealed class MatchScoreTests : IDisposable
{
    readonly Journey game = Journey.Veteran("Home");
    readonly MatchWatcher watcher;

    public MatchScoreTests()
    {
        watcher = new(game);
        game.See("Home");
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(SampleMatch.League, 8), InlineData(SampleMatch.Doubles, 4)]
    public void Many_seeds_play_to_the_simulations_score(SampleMatch kind, int seeds)
    {
        for (int seed = 0; seed < seeds; seed++)
        {
            // The seed also spreads the ways to watch. Seed 1 skips both halves at high speed with
            // a half cheer, seed 2 skips only the cheer, and seed 4 skips both halves at normal
            // speed with a full cheer. Eight seeds meet each cheer twice, four seeds once.
            bool skips = seed % 3 == 1;
            watcher.Cheer = (Cheer)(seed % 4);
            watcher.Start(seed, kind);
            // Read before the cheer, which may replace the draw. It serves below to show that a
            // skipped or missed cheer changes nothing.
            var drawnAtFirst = Simulated;
            watcher.PlayTo(MatchDuring);
            Assert.Equal(kind == SampleMatch.League, Sight.Labels.Any(static label => label.Text == "前半"));
            if (seed % 2 == 1)
                game.Tap("Speed");
            if (skips)
                game.Do("tap Skip; tap Button0");
            watcher.PlayTo(MatchCheerSelect);
            // The stop at the cheer makes this the play of the second half. The chosen speed must
            // have outlasted the cheer.
            watcher.PlayTo(MatchDuring);
            Assert.Equal(seed % 2 == 1 ? MatchManager.HighSpeed : MatchManager.NormalSpeed, Time.Scale);
            AssertThatTheHistoryHasTheHudsScore();
            if (skips)
                game.Do("tap Skip; tap Button0");
            var settled = watcher.Finish();

            Assert.Equal((seed, Simulated, Simulated), (seed, OnHud, settled));
            AssertThatTheHistoryHasTheHudsScore();
            var kept = watcher.OnServer();
            // Only a cheer that was played leaves a score with the server. Otherwise there is no
            // cheer info and the first draw still stands.
            if (watcher.Cheer is Cheer.Full or Cheer.Half)
                Assert.Equal(Simulated, (kept.CheerInfo!.user_score, kept.CheerInfo.target_score));
            else
                Assert.Equal((drawnAtFirst, null), (Simulated, kept.CheerInfo));
            // Seed 1 expects both halves, seed 2 only the cheer, and seed 0 no flag at all.
            Assert.Equal(
                (skips ? SkipFlags.FirstHalf | SkipFlags.SecondHalf : 0) | (watcher.Cheer == Cheer.Skip ? SkipFlags.Cheer : 0),
                Match.SkipFlags
            );
            Assert.Equal(watcher.Cheer == Cheer.Full, watcher.States.Contains(MatchEmotion));
        }
    }

    static void AssertThatTheHistoryHasTheHudsScore()
    {
        // The history is brought up to date first, as the menu need not have been opened. It has
        // one row for each goal: at 2 to 1 there are three rows, and the last one reads 2 and 1.
        Match.Menu.UpdateScoreHistory();
        var rows = Match.View.Pause.History;
        Assert.Equal(OnHud.Item1 + OnHud.Item2, rows.Count);
        Assert.Equal(OnHud, rows is [.., var last] ? (last.User.Score, last.Rival.Score) : (0, 0));
    }

    [Fact]
    public void The_edges_of_the_screen_are_dark_after_the_rivals_goal_until_the_user_has_caught_up()
    {
        static bool AreDark() => Match.MatchUi.DisadvantagePerformer.Object.Children[0].IsActive;
        // The weakest cards always let the strongest rival score before the cheer, and never score themselves.
        watcher.Start(0);
        watcher.PlayUntil("the rival's goal", AreDark);
        var play = Match.DisplayResultData;
        int rival = play.DrawRivalGoalCount;
        // The user is first put one goal behind and then level. With one goal of the rival these
        // are 0 and 1, and the edges must still be dark when the second pass begins.
        foreach (int user in (int[])[rival - 1, rival])
        {
            Assert.True(AreDark());
            // The score is written straight into the displayed result, since these cards would not
            // score by themselves.
            play.SetDrawData(user, rival, play.DrawTurn, play.DrawProgress);
            Match.Cues.PointOut(isUsers: true).Forget();
        }
        game.Until("light edges", static () => !AreDark());
    }

    [Fact]
    public void The_replay_behind_the_result_gives_way_to_the_high_touch()
    {
        // Only a match that is won can end so.
        foreach (int seed in Enumerable.Range(0, 999).Where(static seed => new MatchDice(seed).Range(0, 100) < 10))
        {
            // The seeds are filtered by their first draw, which must be below 10 of 100 for the
            // high touch. They are played in turn until the user wins one.
            watcher.Start(seed, isWeak: false);
            var (user, rival) = watcher.Finish();
            if (user > rival)
                break;
        }
        watcher.TapThroughResult("the high touch", () => game.Has("HighTouch"));
        game.Frames(1);
        game.Shoot("high-touch");
        // The replay must have let go of its result data by the time the high touch is shown.
        Assert.Null(Match.CutScenePlayer.ResultData);
        watcher.LeaveResultFor("MatchTop");
    }

    [Fact]
    public void The_tutorials_match_is_won_by_a_cheer_that_cannot_fail()
    {
        game.OnServer(static visit => visit.User.tutorial_step = (int)TutorialStep.HomeToMatch);
        // The step was changed only on the server, so the client has to fetch the user again
        // before the match starts.
        game.Await(UserProxy.Instance.UserGet(["u_user"], default));
        watcher.Cheer = Cheer.Half;
        watcher.Start(0);
        watcher.PlayTo(MatchEnd);
        // Half sets the gauge to 0.5, yet the match takes the whole course of a full cheer,
        // including the emotion.
        Assert.Equal(MatchInterruptionTests.Course, watcher.States);
        Assert.Equal(((2, 1), ProcessMode.Nothing), (OnHud, watcher.OnServer().ProcessMode));
        game.Until(
            "the captain's last words",
            static () => Sight.Labels.Any(static label => label.Object is { Name: "Words", Parent.Name: "Bubble" })
        );
    }

    [Fact]
    public void A_match_that_is_skipped_from_the_league_shows_only_its_judgement_and_leads_back()
    {
        game.Await(QV.UI.Navigation.Go("MatchTop"));
        game.Do("tap LeagueButton; tap AssistUser0; tap Matching; tap Skip");
        // This match is started by taps and not by Start, so it has to be awaited here. That also
        // empties the list of states checked below.
        watcher.AwaitMatch();
        Assert.Equal(SkipFlags.Match, watcher.OnServer().SkipFlags);
        Assert.Equal(Simulated, watcher.Finish());
        Assert.Equal([MatchEnd, MatchResult], watcher.States);
        watcher.LeaveResultFor("MatchTop");
    }
}
