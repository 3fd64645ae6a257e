/*
 * Ends the game at different moments of a match and checks that the match resumes with the score
 * it had. KillAndResume restarts the game, continues from the title and returns the state in which
 * the match comes back. Before the cheer that is the entry with the first draw, during the cheer
 * it is the half's end or the choice, and after the cheer it is the match's end with the new draw.
 */
using QV.Match;
using QV.Proxy;
using QV.Tools;
using static Client.Tests.MatchWatcher;
using static QV.Match.MatchConst;
using static QV.Match.MatchConst.MatchState;

namespace Client.Tests;

public sealed class MatchResumeTests : IDisposable
{
    readonly Journey game = Journey.Veteran("Home");
    readonly MatchWatcher watcher;

    public MatchResumeTests()
    {
        watcher = new(game);
        game.See("Home");
    }

    public void Dispose() => game.Dispose();

    /// <summary>Ends the game, and goes on with the match from the title.</summary>
    MatchState KillAndResume()
    {
        // A request under way is allowed to end first, so that what the server knows at the
        // restart does not depend on timing.
        if (MatchRequestManager.Instance.IsOnRequest)
            game.Until("the last request", static () => !MatchRequestManager.Instance.IsOnRequest);
        game.Restart();
        game.ResumeFromTitle();
        watcher.AwaitMatch();
        return Match.State;
    }

    [Fact]
    public void A_match_that_is_killed_in_every_state_keeps_its_score()
    {
        watcher.Start(7);
        var drawnAtFirst = Simulated;
        foreach (var state in (MatchState[])[MatchEnter, MatchKickOff, MatchDuring])
        {
            watcher.PlayTo(state);
            // The tuple is evaluated from left to right, so Simulated is read from the resumed
            // match and not from the one that was killed.
            Assert.Equal((state, MatchEnter, drawnAtFirst), (state, KillAndResume(), Simulated));
        }

        // The half's end lasts one frame, and the server has heard nothing of it.
        watcher.PlayTo(MatchKickOff);
        // The skip is called directly, because a step of PlayTo could draw a frame and pass the
        // half's end unseen.
        Match.SkipMatch();
        Assert.Equal((MatchHalfEnd, MatchEnter, drawnAtFirst), (Match.State, KillAndResume(), Simulated));

        watcher.SkipsPlays = true;
        foreach (var state in (MatchState[])[MatchCheerSelect, MatchCheerDuring])
        {
            watcher.PlayTo(state);
            // Both states are accepted, since the resumed match may already have moved from the
            // half's end to the choice.
            Assert.Contains(KillAndResume(), (MatchState[])[MatchHalfEnd, MatchCheerSelect]);
            Assert.Equal((state, drawnAtFirst), (state, Simulated));
        }

        watcher.PlayTo(MatchSpecialSkill);
        // The cheer has drawn the match anew, so from here on this score counts and no longer the
        // first.
        var redrawn = Simulated;
        foreach (var state in (MatchState[])[MatchSpecialSkill, MatchEnd, MatchResult])
        {
            // The first two passes need no play: the match is still in the special skill, and then
            // at the end to which it resumed. Only the result has to be reached.
            if (state == MatchResult)
                Assert.Equal(redrawn, watcher.Finish());
            Assert.Equal((state, MatchEnd, redrawn), (Match.State, KillAndResume(), Simulated));
        }
        Assert.Equal(redrawn, watcher.Finish());
        watcher.LeaveResultFor("Home");
        Assert.Equal(ProcessMode.Nothing, watcher.OnServer().ProcessMode);
    }

    [Theory]
    [InlineData(SampleMatch.League, Cheer.Full, MatchEmotion), InlineData(SampleMatch.League, Cheer.TimeOut, MatchKickOff)]
    [InlineData(SampleMatch.League, Cheer.Half, MatchDuring), InlineData(SampleMatch.League, Cheer.Skip, MatchDuring)]
    [InlineData(SampleMatch.Doubles, Cheer.Full, MatchDuring)]
    public void A_match_that_is_killed_after_its_cheer_ends_as_it_would_have(SampleMatch kind, Cheer cheer, MatchState state)
    {
        watcher.Cheer = cheer;
        watcher.SkipsPlays = true;
        watcher.Start(11, kind);
        // The stop at the cheer is needed because kick-off and play also come before it, and
        // PlayTo would end there.
        watcher.PlayTo(MatchCheerSelect);
        watcher.PlayTo(state);
        var score = Simulated;
        Assert.Equal(MatchEnd, KillAndResume());
        // Finish comes first in the tuple, so the HUD is read once the match has reached its
        // result.
        Assert.Equal((score, score), (watcher.Finish(), OnHud));
    }
}
