/*
 * Puts a group of effects into a single row of text. TextOf tries the cases in order: an awakening
 * gives a sentence about statuses, a changed skill gives its description, and a costume gives a
 * fixed text. AwakeningText is static and public, so raises can be worded without a view.
 */
using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard.Dialogs;

/// <summary>An effect as one sentence.</summary>
public sealed class CardBoardEffectTextView : CardBoardEffectViewBase
{
    protected override IEnumerable<CardBoardEffectViewContent> Rows(IReadOnlyList<PanelEffectData> effects, UCardDO card) =>
        [new(84, Label("Text", TextOf(effects, card), align: TextAlign.Left, fit: TextFit.Shrink))];

    static string TextOf(IReadOnlyList<PanelEffectData> effects, UCardDO card)
    {
        if (effects.Any(static effect => effect.EffectType == EffectType.Awakening))
            return AwakeningText(CardBoardPanelEffectUtility.Raise(effects));
        // Only the first effect is examined, so the list must not be empty. The values are
        // coloured only if the card already has a skill here, that is, an id above 0.
        if (SkillChanges([effects[0]], card).ToArray() is [var (now, after)])
            return SkillTexts(after, now.Id > 0 ? CardBoardPanelEffectUtility.AFTER_SKILL_EFFECT_VALUE_COLOR_CODE : null).Description;
        return effects[0].EffectType switch
        {
            EffectType.CostumeSd or EffectType.Costume3d => Text("CARD_BOARD_DIALOG_GET_MINI_CHARACTER"),
            EffectType.CostumeAnim2d => Text("CARD_BOARD_DIALOG_GET_A2D_CHARACTER"),
            _ => "",
        };
    }

    /// <summary>Three or four statuses that rise alike share one number.</summary>
    public static string AwakeningText(Statuses raise)
    {
        List<int> values = [.. raise.InOrder()];
        // Remove drops only the first 0. Raises of 5, 5, 0, 5 leave 5, 5, 5 and share one number,
        // while 5, 0, 0, 5 keep a 0 and are worded with a number for each status.
        values.Remove(0);
        bool isUniform = values.Distinct().Count() == 1;
        string names = string.Concat(
            from status in StatusNames.Keys.Zip(raise.InOrder())
            where status.Second > 0
            select isUniform
                ? Text($"CARD_BOARD_DIALOG_EFFECT_{status.First}")
                : Text($"CARD_BOARD_DIALOG_EFFECT_{status.First}_UP", status.Second)
        );
        return names == "" ? ""
            : isUniform ? Text("CARD_BOARD_DIALOG_STATUS_UP_VALUE", names, values[0])
            : Text("CARD_BOARD_DIALOG_STATUS_UP", names);
    }
}
