using QV.CardDeck.CardList;
using QV.Match.Lobby;
using QV.Temporary;

namespace QV.EventDoublesCardDeck.EventDoublesCardList;

/// <summary>Fills one slot of an event deck.</summary>
public sealed class EventDoublesDeckCardListPresenter(DeckCardListView view) : DeckCardListPresenter(view)
{
    DeckCardListArgs shownSlot = new();
    EventDoublesDeckCardListModel model = null!;

    protected override string DeckScene => SceneConstants.EVENT_DOUBLES_CARD_DECK;

    protected override DeckCardListModel CreateModel(DeckCardListArgs slot) => model = new(shownSlot = slot);

    protected override Task Initialize()
    {
        DoublesEvent.Watch(this);
        return base.Initialize();
    }

    protected override Task OnLongPressCardImage(int cardId)
    {
        TemporaryVariable.EventDoublesPlayerCardDetail.isPrevSceneEventDoubles = true;
        int[] shown = [.. model.Rows.Select(static row => row.UCardDo.CardId)];
        return Go(
            SceneConstants.PLAYER_CARD_DETAILS,
            new CardDetailsArgs(cardId, BackScene: GetSceneName, BackOption: shownSlot.Pack(), ArrowCardIds: shown)
        );
    }
}
