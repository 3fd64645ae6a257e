/*
 * Builds the feature for the card lists, the album, the waiting room, the deck and the card
 * details. Each row ties a scene name to a view type and to the presenter that is made for that
 * view. Scenes that depend on a chosen card or deck place also carry sample arguments.
 */
using QV;
using QV.CardDeck;
using QV.CardDeck.CardList;
using QV.CardList;
using QV.PlayerCardDetails;
using QV.Tools;
using QV.WaitingRoom;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// The growth scenes use this id for their samples too, so a change reaches four scenes.
    /// </summary>
    const int SampleCard = 20001001;

    /// <summary>
    /// Each read builds a new feature, and the presenters are made only when a row's factory runs.
    /// </summary>
    static Feature Cards =>
        new(
            Row<CardListView>(SceneConstants.CARD_LIST, static view => new CardListPresenter(view)),
            Row<CardAlbumListView>(SceneConstants.CARD_ALBUM_LIST, static view => new CardAlbumListPresenter(view)),
            Row<WaitingRoomCardListView>(SceneConstants.WAITING_ROOM, static view => new WaitingRoomCardListPresenter(view)),
            Row<CardDeckView>(SceneConstants.CARD_DECK, static view => new CardDeckPresenter(view)),
            Row<DeckCardListView>(SceneConstants.DECK_CARD_LIST, static view => new DeckCardListPresenter(view)) with
            {
                SampleArgs = static () => new DeckCardListArgs(1, 0, 0, CardListState.SelectMemberTypeState.StarterMember),
            },
            Row<PlayerCardDetailsView>(SceneConstants.PLAYER_CARD_DETAILS, static view => new PlayerCardDetailsPresenter(view)) with
            {
                SampleArgs = static () => new CardDetailsArgs(SampleCard),
            },
            Row<PlayerCardDetailsOtherView>(
                SceneConstants.PLAYER_CARD_DETAILS_OTHER,
                static view => new PlayerCardDetailsOtherPresenter(view)
            ) with
            {
                SampleArgs = static () => new CardDetailsOtherArgs(SampleCard, Type: QVConstants.App.CardDetail.CardDetailOtherType.Scout),
            },
            Row<CardTestView>("CardTest", static view => new CardTestPresenter(view)).ForDevelopers("カードの部品と絞りこみ")
        );
}
