using QV.Loading;
using QV.Match.Lobby;
using QV.Temporary;
using static QV.QVConstants.App.CardDeck;

namespace QV.EventDoublesCardDeck;

/// <summary>The two decks of the event.</summary>
public sealed class EventDoublesCardDeckPresenter(EventDoublesCardDeckView view) : LobbySceneBase
{
    /// <summary>
    /// The screens that the slots ask for. All slots share this stream, so that two taps cannot start two changes of screen.
    /// </summary>
    readonly R3.Subject<(string Scene, SceneArgs Args)> transitions = new();

    int Page => view.Swipe.CurrentPage;

    protected override async Task Initialize()
    {
        DoublesEvent.Watch(this);
        int asked = ArgsAs<CardDeckArgs>().Number;
        if (!LocalPrefs.Instance.IsExist(QVConstants.EventDoubles.CardDeck.EVENT_DOUBLES_MAIN_DECK))
            DoublesDeck.MainNumber = 1;
        await Preload();
        On(view.Swipe.Pages, SetPageSync);
        view.Swipe.PageChangeNotAnimation(asked == 0 ? DoublesDeck.MainNumber : asked);
        ReDeckCreate();
        foreach (var (i, toggle) in view.PageToggles.Index())
        {
            On(toggle.Changes, () => view.Turn(i + 1));
            On(toggle.Taps, UiHooks.Click);
        }
        OnTap(view.LeftArrowButton, () => view.Turn(Page - 1));
        OnTap(view.RightArrowButton, () => view.Turn(Page + 1));
        OnTap(view.MainTeamButton, DeckMainSetAccess);
        OnTap(view.AutoDeckButton, SetAutoDeck);
        OnTap(transitions, static next => Go(next.Scene, next.Args));
    }

    Task Preload()
    {
        var preloader = new CardSmallIconPreloader(SceneAssetManager!);
        foreach (int card in DoublesDeck.All.SelectMany(static deck => deck.StartingCards.Concat(deck.BenchCards)).Distinct())
            preloader.AppendIconImage(card);
        preloader.AppendImage(
            AssetDataLoad.GetEventDoublesBaseBenchImagePath(),
            AssetDataLoad.GetEventDoublesPlayerLabelImagePath(1),
            AssetDataLoad.GetEventDoublesPlayerLabelImagePath(2)
        );
        return PreloadAsset(preloader.PreloadPaths);
    }

    void SetPageSync()
    {
        view.SetPageSync(Page, Page == DoublesDeck.MainNumber);
        // The way back to this screen leads to the deck that was shown last.
        KeepArgs(this, new CardDeckArgs(Page));
    }

    /// <summary>Shows both decks as the server has them now.</summary>
    void ReDeckCreate()
    {
        foreach (var (page, deck) in view.CardDecks.Zip(DoublesDeck.All))
            page.CardDeckDataViewInit(
                deck,
                (card, slot, group) =>
                    transitions.OnNext((SceneConstants.EVENT_DOUBLES_DECK_CARD_LIST, new DeckCardListArgs(deck.Number, slot, card, group))),
                OnCardDetail
            );
        SetPageSync();
    }

    void OnCardDetail(int cardId, IReadOnlyList<int> group) =>
        transitions.OnNext((SceneConstants.PLAYER_CARD_DETAILS, new CardDetailsArgs(cardId, ArrowCardIds: group, IsEventDoubles: true)));

    Task DeckMainSetAccess()
    {
        if (!DoublesDeck.Of(Page).CanPlay)
            return view.WarningDialog.Tell(Text("EVENT_DOUBLES_CARD_DECK_WARNING_DIALOG_BODY"), Lifetime);
        DoublesDeck.MainNumber = Page;
        // The next match would otherwise begin with the deck of the last one.
        TemporaryVariable.EventDoubles.CurrentDeckNo = Page;
        ReDeckCreate();
        return Task.CompletedTask;
    }

    async Task SetAutoDeck()
    {
        if (await view.AutoDialog.Choose(Lifetime) is not { } type)
            return;
        var formed = DoublesAutoFormation.Of(ProxyBase.Data!.Card.Values).AutoCardDeck(DoublesDeck.Of(Page), type);
        if (type != AutoFormationType.BenchMember && !formed.CanPlay)
        {
            await view.WarningDialog.Tell(Text("EVENT_DOUBLES_AUTO_FORMATION_TOO_FEW"), Lifetime);
            return;
        }
        await formed.Save(Lifetime);
        // The deck is also formed when only the answer could not be read.
        ReDeckCreate();
    }

    protected override Task GoBack()
    {
        if (SceneTransitioner.Instance.PrevSceneName == SceneConstants.EVENT_DOUBLES_BATTLE_SELECT)
            TemporaryVariable.EventDoubles.CurrentDeckNo = Page;
        return base.GoBack();
    }
}
