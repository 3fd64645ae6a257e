/*
 * Sets the texts of each changed skill side by side, the present ones first and those after the
 * release second. The pairs come from SkillChanges in the base class, and only the later texts are
 * given a colour for their values.
 */
namespace QV.Card.CardBoard.Dialogs;

/// <summary>The skills that grow or evolve, before and after.</summary>
public sealed class CardBoardEffectSkillLvUpView : CardBoardEffectViewBase
{
    protected override IEnumerable<CardBoardEffectViewContent> Rows(IReadOnlyList<PanelEffectData> effects, UCardDO card) =>
        SkillChanges(effects, card)
            .Select(static skill => new CardBoardEffectViewContent(
                123,
                CardBoardEffectViewContent.Paragraph(SkillTexts(skill.Now)),
                CardBoardEffectViewContent.Paragraph(
                    SkillTexts(skill.After, CardBoardPanelEffectUtility.AFTER_SKILL_EFFECT_VALUE_COLOR_CODE)
                )
            ));
}
