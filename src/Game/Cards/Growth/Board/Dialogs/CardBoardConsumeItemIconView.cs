/*
 * Shows one item of a cost with its icon, its name, the amount needed and the amount owned. Build
 * fixes the amounts and their colour from the constructor's values; OnCreated then sets up the
 * icon, which must come before the name is read from it.
 */
using QV.Common.ItemIcon;

namespace QV.Card.CardBoard.Dialogs;

/// <summary>An item that panels cost, with how many of it the player owns.</summary>
public sealed class CardBoardConsumeItemIconView(int itemId, int userHaveNum, int consumeNum) : UIComponentBase
{
    public static readonly Vector2 Size = new(324, 120);

    readonly ItemIconView itemIconView = new();
    readonly Label itemName = Line("Name", "", Face.Note);

    protected override SceneObject Build()
    {
        // Owning exactly enough is not a shortage: 5 of 5 stays Muted, 4 of 5 turns Coral.
        var color = userHaveNum < consumeNum ? Tone.Coral : Tone.Muted;
        return Sized(
            "ConsumeItem",
            Size,
            itemIconView.At(Left, 6, 0, 105, 105),
            itemName.At(TopLeft, 123, 3, 192, 30),
            Line("Need", $"×{consumeNum}", Face.Title).At(TopLeft, 123, 33, 192, 51),
            Line("HaveTitle", Text("CARD_BOARD_DIALOG_HAVE_ITEM"), Face.Note, color).At(BottomLeft, 123, 4, 48, 33),
            Line("Have", $"{userHaveNum}", Face.Tag, color).At(BottomLeft, 174, 3, 90, 36)
        );
    }

    protected override void OnCreated()
    {
        itemIconView.InitializeView(itemId);
        itemIconView.ShowTextView(false);
        itemIconView.SetIconButtonActive(false);
        // An item without master data gets an empty name.
        itemName.Text = itemIconView.ItemMaster?.Name ?? "";
    }
}
