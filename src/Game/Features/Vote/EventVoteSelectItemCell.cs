/*
 * Shows one vote item with buttons for more and less. The cell stores no count: each tap goes to
 * the dialog, and the number returned updates the label and both buttons.
 */
using QV.Common.ResIcon;

namespace QV.EventVote;

/// <summary>A vote item with the number that is chosen of it, from 0 up to what the player owns.</summary>
sealed class EventVoteSelectItemCell(EventVoteSelectDialog controller, ItemMaster item) : SceneView
{
    readonly RewardResIcon icon = new();
    readonly Label amount = Line("Amount", "", Face.Head, Tone.Deep, TextAlign.Center);
    readonly QVButton add = Stepper("More", "plus");
    readonly QVButton sub = Stepper("Less", "minus");
    /// <summary>
    /// Read once for each cell; the dialog makes new cells whenever it opens, which renews the
    /// number.
    /// </summary>
    readonly int owned = item.GetUserItemNum();

    protected override SceneObject Build()
    {
        OnTap(add, () => UpdateValueChange(controller.SelectAdd(item.Id)));
        OnTap(sub, () => UpdateValueChange(controller.SelectSub(item.Id)));
        // The data is present at any tap, because SetData runs below while the cell is being
        // built.
        OnTap(icon.IconButtonOnClickAsObservable(), _ => controller.SelectIcon(icon.ResData!));
        icon.Open();
        icon.SetData(new((int)RewardType.Item, item.Id));
        // Matches the dialog's choice, which is cleared before the cells are made.
        UpdateValueChange(0);
        return Well(
            $"Item{item.Id}",
            icon.At(Top, 0, 21, 132, 132),
            Tag("Worth", $"{item.EffectValue}Pt", Tone.Deep).At(TopRight, 9, 12),
            Line("Name", item.Name, Face.Body, align: TextAlign.Center).At(Top, 0, 162, 270, 42),
            Line("Owned", $"{Text("SHOP_HAVE_COUNT")} {owned.ToStringThousandSeparator()}", Face.Note, Tone.Muted, TextAlign.Center)
                .At(Top, 0, 204, 270, 33),
            sub.At(BottomLeft, 18, 21, 72, 72),
            amount.At(Bottom, 0, 21, 114, 72),
            add.At(BottomRight, 18, 21, 72, 72).With(new FirstChoice(() => controller.IsEmpty))
        );
    }

    /// <summary>
    /// The buttons keep the count from 0 to owned. With 2 owned, more is disabled at 2; with none
    /// owned, both are disabled from the start.
    /// </summary>
    void UpdateValueChange(int value)
    {
        sub.IsInteractable = value > 0;
        add.IsInteractable = value < owned;
        amount.Text = value.ToStringThousandSeparator();
    }
}
