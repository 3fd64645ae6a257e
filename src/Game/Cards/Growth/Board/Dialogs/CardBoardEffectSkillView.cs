/*
 * Gives one row for each captain or normal skill that the effects concern, with only the texts
 * that hold after the release.
 */
namespace QV.Card.CardBoard.Dialogs;

/// <summary>The skills that the card learns.</summary>
public sealed class CardBoardEffectSkillView : CardBoardEffectViewBase
{
    protected override IEnumerable<CardBoardEffectViewContent> Rows(IReadOnlyList<PanelEffectData> effects, UCardDO card) =>
        SkillChanges(effects, card)
            .Select(static skill => new CardBoardEffectViewContent(90, CardBoardEffectViewContent.Paragraph(SkillTexts(skill.After))));
}
