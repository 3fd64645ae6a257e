namespace QV.Card;

/// <summary>A card with the actions for a tap and a long press. They get the row's index and the card id.</summary>
public sealed class DeckCardImageLargeCellData : InfinityCardListViewCellData
{
    public DeckCardImageLargeCellData(UCardDO card, Action<int, int>? callback, Action<int, int>? longPressCallback)
        : base(card)
    {
        OnClickCallback = callback;
        OnLongPressCallback = longPressCallback;
    }
}

/// <summary>A large card in a list that ignores the list's rows and only shows what its owner has set.</summary>
public sealed class DeckCardListLargeCell : CardImageLargeController, IInfinityScrollViewExecutor
{
    public void SetViewCellData(int idx, IInfinityScrollViewCellData data) { }
}
