/*
 * Lays out the confirmation page of an event doubles match and fills it for both teams. Build
 * furnishes the two team panels through Furnish, and Show later fills the same views from the
 * model, so index i stands for the same starter in the skill views and the buttons. The base class
 * supplies the panels, the page and the common figures, whose task Show hands back to its caller.
 */
using QV.Common;
using QV.EventDoublesBattleSelect;
using QV.Match.Lobby;
using QV.MatchBattleConfirm;
using static QV.QVConstants.App.Skill;
using static QV.QVConstants.EventDoubles.CardDeck;

namespace QV.EventDoublesBattleConfirm;

public sealed class EventDoublesBattleConfirmView() : MatchBattleConfirmViewBase(TEAM_MEMBER_MAX)
{
    readonly SkillDataView[] userSkillDataViews = [new(), new()];
    readonly SkillDataView[] rivalSkillDataViews = [new(), new()];
    readonly EventSkillDetailButton[] userSkillDetailButtons = [new("UserSkill0"), new("UserSkill1")];
    readonly EventSkillDetailButton[] rivalSkillDetailButtons = [new("RivalSkill0"), new("RivalSkill1")];
    readonly BossLevelMarks bossLevel = new();

    protected override SceneObject Build()
    {
        Furnish(User, userSkillDataViews, userSkillDetailButtons);
        Furnish(Rival, rivalSkillDataViews, rivalSkillDetailButtons);
        Rival.Open().AddChild(bossLevel.At(TopRight, 18, 12));
        return ConfirmPage("EventDoublesBattleConfirm");
    }

    /// <summary>What belongs to the first starter stands at the left of the two cards, the rest at the right.</summary>
    static void Furnish(ConfirmTeamPanel team, SkillDataView[] skills, EventSkillDetailButton[] buttons)
    {
        for (int i = 0; i < TEAM_MEMBER_MAX; i++)
        {
            var corner = i == 0 ? TopLeft : TopRight;
            team.SkillRoom.AddChild(skills[i].At(corner, -9, 0, 414, 108));
            team.Open().AddChild(Image("Label", AssetDataLoad.GetEventDoublesPlayerLabelImagePath(i + 1)).At(corner, 165, 84, 120, 60));
            team.Open().AddChild(buttons[i].At(corner, 24, 162, 258, 78));
        }
    }

    public Task Show(EventDoublesBattleConfirmModel model)
    {
        for (int i = 0; i < TEAM_MEMBER_MAX; i++)
        {
            // Read by index without a check, so the deck must list at least TEAM_MEMBER_MAX
            // starters.
            int own = model.CurrentDeckInfo.StartingMemberCardIdList[i];
            userSkillDataViews[i].InitUserData(SkillType.CAPTAIN, own);
            // A card that is not found among the player's own counts as 0 limit breaks.
            userSkillDetailButtons[i].Initialize(own, CardMaster.GetUserCardDO(own)?.LimitBreakCount ?? 0);
            // A rival with fewer starters gives null here, and his button then gets card id 0 and
            // 0 limit breaks.
            var other = model.Rival.starting_cards.ElementAtOrDefault(i);
            rivalSkillDataViews[i].ShowCaptainSkill(other);
            rivalSkillDetailButtons[i].Initialize(other?.card_id ?? 0, other?.limit_break_count ?? 0);
        }
        // Not awaited here: the name and the boss marks are set without waiting for this task to
        // end.
        var figures = SetCommonInfo(model, rivalCaptainCardId: 0);
        Rival.TeamName.Text = model.Rival.user_name;
        bossLevel.Show(model.NpcType);
        return figures;
    }
}
