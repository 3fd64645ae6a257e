namespace QV.CardDeck;

/// <summary>The pager of the deck screens.</summary>
public sealed class CardDeckSwipeController : SwipeController
{
    public const float PageSize = 1270;

    public CardDeckSwipeController(int maxPage = CardDeckMessage.DECK_PAGE_MAX_PAGE) => Setting = new(maxPage, PageSize);
}
