/*
 * Adds both captains' skills, the rival's grade and the class-up plate to the shared confirmation
 * page. Build hangs the panels into rooms that the base class supplies; Show fills them from the
 * model, then leaves the rest to SetCommonInfo and returns its task.
 */
using QV.Common;
using QV.Match.Lobby;

namespace QV.MatchBattleConfirm;

public sealed class MatchBattleConfirmView() : MatchBattleConfirmViewBase(QVConstants.Match.InGame.TEAM_MEMBER_MAX)
{
    readonly SkillDataView userSkill = new();
    readonly SkillDataView rivalSkill = new();
    readonly GradeMark grade = new();
    readonly TextPlate classUp = New("ClassUp", Text("BATTLE_SELECT_CLASS_UP"));

    protected override SceneObject Build()
    {
        User.SkillRoom.AddChild(userSkill.At(Fill));
        Rival.SkillRoom.AddChild(rivalSkill.At(Fill));
        Rival.Open().AddChild(grade.At(TopRight, 12, -66));
        return ConfirmPage("MatchBattleConfirm", classUp.At(Bottom, 0, 744, h: 54));
    }

    public Task Show(MatchBattleConfirmModel model)
    {
        // The presenter lets a match through without this card; the player's skill panel is then
        // not filled, and all else is still shown.
        if (CardMaster.GetUserCardDO(model.Leaders.User) is { } captain)
            userSkill.InitOtherPlayerData(
                QVConstants.App.Skill.SkillType.CAPTAIN,
                captain.CaptainSkillLevel,
                captain.CardId,
                captain.CaptainSkillId
            );
        rivalSkill.ShowCaptainSkill(model.Rival.CaptainCard);
        grade.Show(model.Rival.target_grade);
        classUp.Object.IsActive = model.IsClassUp;
        return SetCommonInfo(model, model.Rival.captain_card_id);
    }
}
