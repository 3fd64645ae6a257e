namespace QV.Card;

/// <summary>A card with what its tap and its long press do. The callbacks get the row's index and the card id.</summary>
public sealed class DeckCardImageLargeCellData : InfinityCardListViewCellData
{
    public DeckCardImageLargeCellData(UCardDO card, Action<int, int>? callback, Action<int, int>? longPressCallback)
        : base(card)
    {
        OnClickCallback = callback;
        OnLongPressCallback = longPressCallback;
    }
}

/// <summary>A large card in a list that ignores its rows: it keeps showing what its owner has given it.</summary>
public sealed class DeckCardListLargeCell : CardImageLargeController, IInfinityScrollViewExecutor
{
    public void SetViewCellData(int idx, IInfinityScrollViewCellData data) { }
}
