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
        game.Until("the last request", static () => !MatchRequestManager.Instance.IsOnRequest);
        game.Restart();
        game.ResumeFromTitle();
        watcher.AwaitMatch();
        return Match.State;
    }

    [Fact]
    public void A_match_that_is_killed_again_and_again_keeps_its_score()
    {
        watcher.Start(7);
        var drawnAtFirst = Simulated;
        watcher.PlayTo(MatchDuring);
        Assert.Equal((MatchEnter, drawnAtFirst), (KillAndResume(), Simulated));

        watcher.PlayTo(MatchCheerDuring);
        Assert.Contains(KillAndResume(), (MatchState[])[MatchHalfEnd, MatchCheerSelect]);
        Assert.Equal(drawnAtFirst, Simulated);

        watcher.PlayTo(MatchSpecialSkill);
        var redrawn = Simulated;
        Assert.Equal((MatchEnd, redrawn), (KillAndResume(), Simulated));
        Assert.Equal(redrawn, watcher.Finish());

        Assert.Equal((MatchEnd, redrawn), (KillAndResume(), Simulated));
        Assert.Equal(redrawn, watcher.Finish());
        watcher.LeaveResultFor("Home");
        Assert.Equal(ProcessMode.Nothing, watcher.OnServer().ProcessMode);
    }

    [Theory]
    [InlineData(SampleMatch.League, Cheer.Half), InlineData(SampleMatch.League, Cheer.Skip), InlineData(SampleMatch.Doubles, Cheer.Full)]
    public void A_match_that_is_killed_after_its_cheer_ends_as_it_would_have(SampleMatch kind, Cheer cheer)
    {
        watcher.Cheer = cheer;
        watcher.Start(11, kind);
        watcher.PlayTo(MatchCheerSelect);
        watcher.PlayTo(MatchDuring);
        var score = Simulated;
        Assert.Equal(MatchEnd, KillAndResume());
        Assert.Equal((score, score), (watcher.Finish(), OnHud));
    }
}
