using QV.Common.ItemIcon;

namespace QV.Card.CardBoard.Dialogs;

/// <summary>An item that panels cost, with how many of it the player owns.</summary>
public sealed class CardBoardConsumeItemIconView(int itemId, int userHaveNum, int consumeNum) : UIComponentBase
{
    public static readonly Vector2 Size = new(270, 120);

    readonly ItemIconView itemIconView = new();

    protected override SceneObject Build()
    {
        var color = userHaveNum < consumeNum ? Tone.Coral : Tone.Muted;
        return Sized(
            "ConsumeItem",
            Size,
            itemIconView.At(Left, 6, 0, 105, 105),
            Line("Need", $"×{consumeNum}", Face.Title).At(TopLeft, 123, 3, 135, 57),
            Line("HaveTitle", Text("CARD_BOARD_DIALOG_HAVE_ITEM"), Face.Note, color).At(BottomLeft, 123, 18, 48, 33),
            Line("Have", $"{userHaveNum}", Face.Tag, color).At(BottomLeft, 174, 17, 90, 36)
        );
    }

    protected override void OnCreated()
    {
        itemIconView.InitializeView(itemId);
        itemIconView.ShowTextView(false);
        itemIconView.SetIconButtonActive(false);
    }
}
