/*
 * Adapts the card list of the deck screens to one slot of an event deck, by giving its base class
 * the event's model, the scene of the event's decks and its own way to card details.
 */
using QV.CardDeck.CardList;
using QV.Match.Lobby;

namespace QV.EventDoublesCardDeck.EventDoublesCardList;

/// <summary>Fills one slot of an event deck.</summary>
public sealed class EventDoublesDeckCardListPresenter(DeckCardListView view) : DeckCardListPresenter(view)
{
    EventDoublesDeckCardListModel model = null!;

    protected override string DeckScene => SceneConstants.EVENT_DOUBLES_CARD_DECK;

    /// <summary>
    /// Also kept in the field, since OnLongPressCardImage reads the rows from it.
    /// </summary>
    protected override DeckCardListModel CreateModel(DeckCardListArgs slot) => model = new(slot);

    protected override Task Initialize()
    {
        DoublesEvent.Watch(this);
        return base.Initialize();
    }

    protected override Task OnLongPressCardImage(int cardId)
    {
        int[] shown = [.. model.Rows.Select(static row => row.UCardDo.CardId)];
        return Go(SceneConstants.PLAYER_CARD_DETAILS, new CardDetailsArgs(cardId, ArrowCardIds: shown, IsEventDoubles: true));
    }
}
