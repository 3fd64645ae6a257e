/*
 * Shows one row for each costume effect, naming the costume that is released. Rows turns every
 * effect into a paragraph, for which TextsOf picks the master table by the effect's type and looks
 * the costume up by the effect's value. A type without a table or an id without a name yields two
 * empty texts, but the row still takes its height of 90.
 */
using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard.Dialogs;

/// <summary>The costumes that the card's player gets.</summary>
public sealed class CardBoardEffectCostumeView : CardBoardEffectViewBase
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    protected override IEnumerable<CardBoardEffectViewContent> Rows(IReadOnlyList<PanelEffectData> effects, UCardDO card) =>
        effects.Select(static effect => new CardBoardEffectViewContent(90, CardBoardEffectViewContent.Paragraph(TextsOf(effect))));

    static (string, string) TextsOf(PanelEffectData effect) =>
        effect.EffectType switch
        {
            EffectType.CostumeAnim2d => Tables.CostumeAnim2dMasterTable.FindById(effect.EffectValue)?.Name,
            EffectType.Costume3d => Tables.Costume_3dMasterTable.FindById(effect.EffectValue)?.Name,
            EffectType.CostumeSd => Tables.CostumeSdMasterTable.FindById(effect.EffectValue)?.Name,
            _ => null,
        }
            is { } name
            ? ($"【{name}】{Text("CARD_BOARD_DIALOG_COSTUME_RELEASE_1")}", Text("CARD_BOARD_DIALOG_COSTUME_RELEASE_2"))
            : ("", "");
}
