/*
 * Prepares the shared details page for a card that is not the player's. The presenter calls one of
 * the three set-up methods, according to the kind of card, before it shows the figures. They
 * differ in the skill levels they show and in what becomes of the experience gauge.
 */
using QV.Common;
using static QV.QVConstants.App.Skill;

namespace QV.PlayerCardDetails;

public sealed class PlayerCardDetailsOtherView : PlayerCardDetailsViewBase
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    protected override SceneObject Build() => DetailsPage(SceneConstants.PLAYER_CARD_DETAILS_OTHER);

    public void InitializeOtherPlayerCardView(LeagueCardInfoVO card)
    {
        // The gauge is hidden for another player's card, and only the skills are filled in.
        LevelUpGauge.Object.IsActive = false;
        Skills[0].InitOtherPlayerData(SkillType.CAPTAIN, card.captain_skill_level, card.card_id, card.captain_skill_id);
        Skills[1].InitOtherPlayerData(SkillType.NORMAL, card.normal_skill_level, card.card_id, card.normal_skill_id);
        SetEventSkill(card.card_id, skill => Tables.EventSkillEffect(skill, card.limit_break_count));
    }

    public void InitializeScoutCardView(int cardId)
    {
        LevelNote.Text = Text("CARD_DETAIL_SCOUT_MAX");
        LevelUpGauge.SetMaxExpSilder();
        Skills[0].InitMasterData(SkillType.CAPTAIN, cardId, isSkillMax: true);
        Skills[1].InitMasterData(SkillType.NORMAL, cardId, isSkillMax: true);
        // Takes the first effect of the skill's group, then the row with the highest skill level
        // among those with that effect id.
        SetEventSkill(
            cardId,
            static skill =>
                Tables.FirstSkillEffect(skill.EffectGroupId) is { } first
                    ? Tables.CardSkillEffectMasterTable.FindByEffectId(first.EffectId).MaxBy(static effect => effect.SkillLevel)
                    : null
        );
    }

    public void InitializeExchangeCardView(int cardId)
    {
        // Runs over all three skills and casts the index to the skill type, so the order of Skills
        // must follow that enum.
        foreach (var (i, skill) in Skills.Index())
        {
            skill.InitMasterData((SkillType)i, cardId, isSkillMax: false);
            skill.SetExchangeSkillLevelText();
        }
    }

    void SetEventSkill(int cardId, Func<CardSkillMaster, CardSkillEffectMaster?> effectOf)
    {
        var skill = CardMaster.GetSpecialSkillMaster(EventSkill.EventOf(cardId), cardId);
        // Without a skill effectOf is not called. A missing skill or effect leads to an empty icon
        // path.
        var effect = skill == null ? null : effectOf(skill);
        EventSkill.InitMasterData(skill == null || effect == null ? "" : AssetDataLoad.GetSkillIconPath(skill.IconType), skill, effect);
    }
}
