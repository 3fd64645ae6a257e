using QV.Match.Team;

namespace QV.Match;

/// <summary>Loads the cut scenes of one state of the match scene.</summary>
public abstract class MatchStateLoadBase
{
    public abstract MatchConst.MatchState MatchState { get; }

    public abstract Task LoadCutScene(IMatchTeam userTeam, IMatchTeam rivalTeam);
}
