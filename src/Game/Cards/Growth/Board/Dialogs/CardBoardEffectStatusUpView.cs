/*
 * Builds one row for each of the four statuses whose total changes, with the old value at the left
 * and the new one at the right. Rows gathers the card's values, the character's bonuses and the
 * raises in arrays, and Status draws each number with its caption.
 */
using static QV.Card.CardBoard.CardBoardPanelEffectUtility;

namespace QV.Card.CardBoard.Dialogs;

/// <summary>Each status that rises, before and after, with the character's bonus.</summary>
public sealed class CardBoardEffectStatusUpView : CardBoardEffectViewBase
{
    const string STATUS_DIGITS = "D6";
    const string ZeroFillColor = "#C3CEDF";

    protected override IEnumerable<CardBoardEffectViewContent> Rows(IReadOnlyList<PanelEffectData> effects, UCardDO card)
    {
        // The order here must match the bonus array, InOrder and StatusNames.Keys, because one
        // index reads them all.
        int[] now = [card.StatusOffense, card.StatusDefense, card.StatusPhysical, card.StatusMental];
        int[] bonus = card.UCharacterDo is { } own
            ? [own.StatusOffenseUp, own.StatusDefenseUp, own.StatusPhysicalUp, own.StatusMentalUp]
            : new int[4];
        int[] raise = Raise(effects).InOrder();
        // Both totals include the bonus, so a status with a raise of 0 has equal totals and gets
        // no row.
        foreach (var (i, key) in StatusNames.Keys.Index())
            if ((WithBonus(now[i], bonus[i]), WithBonus(now[i] + raise[i], bonus[i])) is var (before, after) && before != after)
                yield return new(
                    54,
                    Status($"CARD_BOARD_DIALOG_STATUS_BEFORE_{key}", before, Tone.Ink),
                    Status($"CARD_BOARD_DIALOG_STATUS_AFTER_{key}", after, Color.Parse(AFTER_SKILL_EFFECT_VALUE_COLOR_CODE))
                );
    }

    static SceneObject Status(string key, int value, Color color)
    {
        var number = Line("Value", "", Face.Number, color, TextAlign.Right);
        number.SetDigitalText(value, STATUS_DIGITS, ZeroFillColor);
        return Group("Status", Line("Caption", Text(key), Face.Small).At(Left, 0, 0, 140, 36), number.At(Right, 0, 0, 144, 48));
    }
}
