/*
 * Plays league matches from the top screen through match and result and back to the top, with a
 * watcher that follows the match itself. Play starts a match from the league's screen and returns
 * when its state is MatchResult; the tests then read the result pages to the way out. Each test
 * must be back at the league's top before Play can be called again.
 */
using QV;
using QV.Match;
using QV.Proxy;
using QV.Temporary;
using static QV.Match.MatchConst;

namespace Client.Tests;

/// <summary>The whole loop: from the league's top through a match and its result, and back.</summary>
public sealed class LeagueRoundTests : IDisposable
{
    readonly Journey game = Journey.Veteran("Home");
    readonly MatchWatcher watcher;

    public LeagueRoundTests()
    {
        watcher = new(game);
        game.See("Home");
        game.Do("tap メニュー; tap 試合; wait MatchTop");
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The button decides how the match runs: "Battle" is watched, "Skip" is skipped.
    /// </summary>
    void Play(string button)
    {
        game.Do($"tap LeagueButton; tap AssistUser0; tap Matching; tap {button}");
        watcher.AwaitMatch();
        watcher.PlayTo(MatchState.MatchResult);
    }

    [Fact]
    public void A_watched_match_leads_through_both_results_back_to_the_league()
    {
        // Noted before the match; the page must show the server's new total less this number.
        int experience = ProxyBase.User!.RankExp;
        // What is left of a resumed match after an error on its result.
        var left = TemporaryVariable.Match;
        left.LeagueMatchResumeDo = game.Await(LeagueResumeCheckProxy.Instance.LeagueResumeCheck(default)).Value;
        left.tipsType = QVConstants.TipsLoading.TipsMatchType.Win;
        Play("Battle");
        game.Do("wait Next");
        game.Shoot("cards");
        game.Tap("Next");
        game.ReadResultUntil("the player's page", () => game.Has("Next") && game.Shows("獲得EXP"));
        game.Settle();
        game.Shoot("player");
        Assert.True(game.Shows($"+{game.OnServer(static visit => visit.User.rank_exp) - experience}"));
        // Stops as the fade begins, while the match still exists, so that the last frame can be
        // set behind it. Only once the curtain is open again must the manager be gone.
        game.ReadResultUntil("the way out", static () => PracticeSceneFadeManager.Instance.IsFading);
        // The next highlight of the replay begins behind the closing curtain.
        MatchWatcher.Match.CutScenePlayer.SetLastFrame();
        game.Until("the open curtain", static () => !PracticeSceneFadeManager.Instance.IsFading);
        Assert.Null(MatchManager.Instance);
        game.ReadResultTo(SceneConstants.MATCH_TOP);
        // The server must not keep a match that could be resumed.
        Assert.Equal(ProcessMode.Nothing, watcher.OnServer().ProcessMode);
    }

    [Fact]
    public void Skipped_matches_bring_the_class_up_battle_and_its_win_the_promotion()
    {
        int first = ProxyBase.User!.LeagueClassId;
        bool wasAnnounced = false;
        bool wasCelebrated = false;
        // Ends with the first change of class. The limit of 20 turns a promotion that never comes
        // into a failed assertion instead of an endless loop.
        for (int match = 0; match < 20 && ProxyBase.User!.LeagueClassId == first; match++)
        {
            // Refills mp for each match and lifts the points to at least 99; a higher number is
            // kept.
            game.OnServer(static visit =>
            {
                visit.User.mp = 5;
                return visit.User.league_point = Math.Max(visit.User.league_point, 99);
            });
            // Fetches the user's row, since the client does not yet know what was changed on the
            // server.
            game.Await(UserProxy.Instance.UserGet(["u_user"], default));
            Play("Skip");
            game.ReadResultUntil(
                "the end of the result",
                () =>
                {
                    // Polled throughout the result and kept once seen, because the two
                    // announcements come and go, possibly in different matches.
                    wasAnnounced |= game.Shows("昇格戦 発生");
                    wasCelebrated |= game.Shows("潮だまり級に昇格");
                    return MatchManager.Instance == null;
                }
            );
            game.ReadResultTo(SceneConstants.MATCH_TOP);
        }
        Assert.True(wasAnnounced && wasCelebrated && game.Shows("潮だまり級"));
        game.Shoot("promoted");
    }
}
