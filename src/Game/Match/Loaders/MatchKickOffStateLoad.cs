/*
 * Prepares one kick-off cut per half, with a random field player from each team. Both use the same
 * motion and differ in the cast and in the progress under which they are filed.
 */
using QV.CutScene;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>One kick-off for each side, filed by progress.</summary>
public sealed class MatchKickOffStateLoad(MatchResourceAccesor resources) : MatchStateLoadBase(resources)
{
    const int KickOffCut = 1001;

    public override MatchState MatchState => MatchState.MatchKickOff;

    protected override IEnumerable<Cut> Cuts(UserTeamBase userTeam, IMatchTeam rivalTeam)
    {
        // The team that kicks off first does so in the first half, and the second half swaps the
        // two.
        var (first, second) = userTeam.IsFirstKickOff ? (userTeam, rivalTeam) : (rivalTeam, (IMatchTeam)userTeam);
        return [KickOff(Progress.FirstHalf, first, second), KickOff(Progress.SecondHalf, second, first)];
    }

    Cut KickOff(Progress progress, IMatchTeam kickers, IMatchTeam others) =>
        new(
            (int)progress,
            CutSceneData.Between(kickers, kickers.FieldPlayers.RandomElementAt(Dice), others, others.FieldPlayers.RandomElementAt(Dice)),
            new SimpleCutSceneInfo(KickOffCut, CutMotionType.Motion)
        );
}
