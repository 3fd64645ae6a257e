/*
 * Picks a random celebration that suits the scorer and plays it before the kick-off. The scorer
 * comes from MatchSpecialSkillState through Match.AfterSkillMainPlayer. Without a scorer the
 * highlights go on at once, and without a fitting cut the kick-off follows directly.
 */
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>The scorer of the special skill's goal celebrates.</summary>
public sealed class MatchEmoteState() : MatchStateBehaviour(MatchState.MatchEmotion)
{
    protected override async Task<MatchState> Stage(CancellationToken token)
    {
        if (Match.AfterSkillMainPlayer is not { } scorer)
            return MatchState.MatchDuring;
        Match.Menu.ShowHud();
        Hud.SetHeaderButtonsInteractable(!Match.IsTutorial);
        // A row with character 0 suits everyone. A row with level 3 needs a team average of at
        // least 3.
        var joy = Tables
            .CJoyCutMasterTable.Rows.Where(row =>
                row.IsGoleiro == scorer.IsGoleiro
                && Match.Resources.Context.Suits(row.UseType)
                && (row.CharacterId == 0 || row.CharacterId == scorer.CharacterId)
                && row.AverageCooperationLv <= Match.UserTeam.AverageCooperationLevel
            )
            .ToArray()
            .RandomElementAt(Dice);
        if (joy == null)
            return MatchState.MatchKickOff;
        var cast = CastFor(scorer);
        MatchDataManager.Instance!.SetPlayCutSceneData(cast);
        await Play(SourceOf(joy.CutId, cast), token);
        await Match.Cues.GoalDisplay.WaitAsync(token);
        return MatchState.MatchKickOff;
    }

    /// <summary>
    /// Brings back the buff effect that MatchSpecialSkillState switched off.
    /// </summary>
    protected override void CleanUp()
    {
        Hud.SetActiveCheerBuffEffect(true);
        Hud.PlayCheerBuffEffect((int)Match.CheerBuff);
    }
}
