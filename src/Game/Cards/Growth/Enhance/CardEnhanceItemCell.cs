/*
 * Shows one experience item with the number owned, the experience it gives and a counter for the
 * selected amount. The record carries the whole state, and Show only passes it on to the controls.
 * The cell does not count by itself: taps on CounterUI are observed from outside, and the outcome
 * comes back as a new record.
 */
using QV.Common.ItemIcon;

namespace QV.CardEnhance;

/// <param name="ItemNum">How many the player owns.</param>
public sealed record CardEnhanceItemCellData(ItemMaster Item, int ItemNum, int SelectItemNum, bool IsPlusMask)
{
    public int ItemId => Item.Id;
    /// <summary>
    /// With a count of 0 there is nothing to take away; from 1 on, the minus button is free.
    /// </summary>
    public bool IsMinusMask => SelectItemNum < 1;
}

public sealed class CardEnhanceItemCell : Cell<CardEnhanceItemCellData>
{
    readonly ItemIconView itemIconView = new();
    readonly Label itemTitleText = Line("Title", "", Face.Lead);
    readonly Label itemExpText = Line("Exp", "", Face.Tag, Tone.Deep);
    readonly Label itemHaveNumText = Line("Have", "", Face.Number, Tone.Muted, TextAlign.Right);
    /// <summary>
    /// Build puts this behind the sheet and 5 beyond it on each side, so only a rim shows around a
    /// selected item.
    /// </summary>
    readonly Image selected = Image("Selected", Parts.Panel(30, 0), Tone.Lemon);

    public CounterUI CounterUI { get; } = new();

    protected override SceneObject Build() =>
        Group(
            "Item",
            selected.At(Fill, -5, -5),
            Ground("Sheet", Parts.Panel(24, 1), Tone.Paper).At(Fill),
            itemIconView.At(TopLeft, 24, 24, 132, 132),
            itemTitleText.At(TopLeft, 174, 21, 400, 45),
            itemExpText.At(TopLeft, 174, 72, 240, 36),
            itemHaveNumText.At(TopRight, 30, 66, 150, 45),
            CounterUI.At(BottomRight, 18, 21)
        );

    protected override void Show(CardEnhanceItemCellData row)
    {
        itemIconView.InitializeView(row.Item);
        itemIconView.ShowTextView(false);
        itemIconView.SetIconButtonActive(false);
        itemTitleText.Text = row.Item.Name;
        itemHaveNumText.Text = $"× {row.ItemNum}";
        itemExpText.Text = Text("CARD_ENHANCE_ITEM_EXP", row.Item.EffectValue);
        selected.Object.IsActive = row.SelectItemNum > 0;
        CounterUI.SetCountText(row.SelectItemNum, row.SelectItemNum > 0 ? Tone.Deep : Tone.Muted);
        CounterUI.SetPlusButtonMask(row.IsPlusMask);
        // Plus and max share one mask: where not even one more may be added, the jump to the
        // maximum is barred too.
        CounterUI.SetMaxButtonMask(row.IsPlusMask);
        CounterUI.SetMinusButtonMask(row.IsMinusMask);
    }
}
