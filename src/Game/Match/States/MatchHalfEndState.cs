using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>The junction after skipped highlights, and where a match that was broken off at its cheer goes on.</summary>
public sealed class MatchHalfEndState() : MatchStateBehaviour(MatchState.MatchHalfEnd)
{
    protected override Task<MatchState> Stage(CancellationToken token)
    {
        Hud.SetHeaderButtonsInteractable(false);
        return Task.FromResult(Match.IsFirstHalf && !Match.IsTutorial ? MatchState.MatchCheerSelect : MatchState.MatchEnd);
    }
}
