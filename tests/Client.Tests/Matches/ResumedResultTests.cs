/*
 * Checks what the result screens still show when the game was ended after the match and is resumed
 * from the title. Settle plays a match to its result, so the server has settled it while the
 * player has read nothing. Resume restarts the game and plays to the result again. A test may
 * change the server's stored answer between the two, and the resumed client then shows the changed
 * one.
 */
using QV;
using QV.LocalServer;
using QV.MatchResult;
using QV.Proxy;
using QV.Tools;
using QV.UI;
using static QV.Match.MatchConst;

namespace Client.Tests;

/// <summary>The result of a match that the server had settled when the game was ended.</summary>
public sealed class ResumedResultTests : IDisposable
{
    readonly Journey game = Journey.Veteran("Home");
    readonly MatchWatcher watcher;

    public ResumedResultTests()
    {
        watcher = new(game);
        game.See("Home");
    }

    public void Dispose() => game.Dispose();

    void Settle(SampleMatch kind, int seed)
    {
        game.Await(Navigation.Go(SceneConstants.TIPS_LOADING, new SampleMatchArgs(kind, seed)));
        watcher.AwaitMatch();
        watcher.Finish();
    }

    void Resume()
    {
        // The restart replaces the running match, so anything taken from it must be fetched again
        // after this call.
        game.Restart();
        game.ResumeFromTitle();
        watcher.AwaitMatch();
        watcher.PlayTo(MatchState.MatchResult);
    }

    [Fact]
    public void The_high_touch_still_comes()
    {
        // The first draw of this seed allows the high touch.
        Settle(SampleMatch.League, 4);
        // Checked before the restart, so that a missing high touch later can only come from the
        // resume.
        Assert.True(game.App.Scenes.Find<MatchResultManager>()!.IsRushInHightouch);
        Resume();
        game.ReadResultUntil("the raised hand", () => game.Has("Replay"));
        game.Shoot("high-touch");
        game.ReadResultTo(SceneConstants.HOME);
    }

    [Fact]
    public void A_pair_sees_its_event_points_and_the_star_player()
    {
        Settle(SampleMatch.Doubles, 1);
        // Changes the stored answer before Resume asks for it. The star player is switched on and
        // the rewards are emptied, and the event points are read in the same visit.
        int points = game.OnServer(static visit =>
        {
            var result = visit.Rows<OpenMatch>()[0].doubles!.result_response!.action!;
            result.is_star_appearance = true;
            result.reward_items = [];
            return visit.Look<UEventDoublesVO>().Max(static row => row.point);
        });
        Resume();
        // Taken after Resume, because it belongs to the view of the new match.
        var star = MatchWatcher.Match.View.StarPlayer;
        game.ReadResultUntil("the star player", () => star.IsShown);
        game.Frames(1.2);
        game.Shoot("star");
        game.Do("wait Next; shot pair");
        // With 0 points the comparison of the label would prove little.
        Assert.True(points > 0);
        Assert.Equal($"{points:N0}", game.App.Scenes.FindAll<Label>().First(static label => label.Object.Name == "TotalPoint").Text);
        game.ReadResultTo(SceneConstants.HOME);
    }

    [Fact]
    public void A_star_player_who_comes_after_a_resumed_match_is_announced()
    {
        // This match is only started and not settled, so Resume plays it to its end after the
        // restart.
        watcher.Start(1, SampleMatch.Doubles);
        watcher.SkipsPlays = true;
        Resume();
        game.See(SceneConstants.MATCH_RESULT);
        // No stored answer exists before the resume, so the star player is set in the client's own
        // result, before its screens are read.
        game.App.Scenes.Find<MatchResultManager>()!.EventDoublesMatchResultDo!.Result.is_star_appearance = true;
        var star = MatchWatcher.Match.View.StarPlayer;
        game.ReadResultUntil("the star player", () => star.IsShown);
    }
}
