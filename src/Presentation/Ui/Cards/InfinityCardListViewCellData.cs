using static QV.QVConstants.App.Card;

namespace QV.UI;

/// <summary>A row of a card list. The callbacks get the row's index and the card id.</summary>
public abstract class InfinityCardListViewCellData(UCardDO card) : IInfinityScrollViewCellData
{
    public UCardDO UCardDo => card;

    public int CardId => card.CardId;

    public Action<int, int>? OnClickCallback { get; set; }

    public Action<int, int>? OnLongPressCallback { get; set; }

    /// <summary>The pictures that the list has loaded so far, by card id.</summary>
    public IReadOnlyDictionary<int, Sprite>? Sprites { get; set; }

    public Sprite? CardSprite => Sprites?.GetValueOrDefault(CardId);

    /// <summary>Decides which value the card shows.</summary>
    public CardSortType SortType { get; init; } = CardSortType.Level;

    public bool IsStatus { get; init; }
}
