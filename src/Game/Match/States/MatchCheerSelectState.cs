using QV.CutScene;
using QV.Match.Lottery;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>The captain calls for the cheer, and the panel opens. The manager leaves this state when the player has decided.</summary>
public sealed class MatchCheerSelectState() : MatchStateBehaviour(MatchState.MatchCheerSelect)
{
    const int FACE_UP_CUT_ID = 8001;

    protected override async Task<MatchState> Stage(CancellationToken token)
    {
        var play = Match.GetBeforeCheerLastLotteryResultData();
        var members = Match.UserTeam.StartingMembers;
        var cast = CastFor(members.FirstOrDefault(static member => member.IsCaptain) ?? members[0]);
        Hud.SetUiActive(false, true);
        Match.RequestPrevCheerApi();
        Match.ShootComplete();
        Match.Display(play);
        Hud.DisadvantagePerformer.SetIsVisible(play.Situation == MatchSituation.Inferior, false);
        // The captain's line depends on the score.
        MatchDataManager.Instance!.SetPlayCutSceneData(new() { ResultData = play });
        await WhenCovered(token);
        await Play(SourceOf(FACE_UP_CUT_ID, cast), token);
        await Wait.While(() => IsPauseState, token);
        Match.ShowCheerSelect();
        return State;
    }
}
