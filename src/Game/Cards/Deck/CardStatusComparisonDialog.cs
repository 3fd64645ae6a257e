namespace QV.CardDeck;

/// <summary>Shows the card in a starting slot beside the one that is to replace it.</summary>
public sealed class CardStatusComparisonDialog() : FrameDialog(nameof(CardStatusComparisonDialog), DialogSize.Large)
{
    readonly ComparisonCardController beforeCard = new("Before");
    readonly ComparisonCardController afterCard = new("After");

    /// <summary>0 when the value falls, 1 when it stays, 2 when it rises.</summary>
    public static int GetComparisonType(int beforeValue, int afterValue) => 1 + Math.Sign(afterValue.CompareTo(beforeValue));

    protected override IReadOnlyList<INode> Content() =>
        [
            beforeCard.At(Left, 0, 6, 678, 570),
            Icon("Arrow", "right", Tone.Deep).At(Center, 0, 0, 90, 90),
            afterCard.At(Right, 0, 6, 678, 570),
        ];

    /// <summary>True when the change is saved, false when the player declines it.</summary>
    /// <param name="spriteOf">The picture of a card id, if the list has loaded it.</param>
    /// <param name="save">Returns false when the server refuses.</param>
    public Task<bool> Confirm(UCardDO before, UCardDO after, Func<int, Sprite?> spriteOf, Func<Task<bool>> save, CancellationToken token)
    {
        beforeCard.Initialize(before, before, spriteOf(before.CardId));
        afterCard.Initialize(after, before, spriteOf(after.CardId));
        return AskToDo(
            Text("CARD_STATUS_COMPARISON_DIALOG_TITLE"),
            [Text("CARD_STATUS_COMPARISON_DIALOG_BUTTON_POSITIVE"), Text("CARD_STATUS_COMPARISON_DIALOG_BUTTON_NEGATIVE")],
            save,
            token
        );
    }
}
