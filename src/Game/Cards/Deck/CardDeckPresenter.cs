using QV.Loading;
using QV.Temporary;
using static QV.CardDeck.CardDeckMessage;
using static QV.CardListState;

namespace QV.CardDeck;

public sealed class CardDeckPresenter(CardDeckView view) : MenuSceneBase
{
    /// <summary>
    /// The screens that the slots ask for. All slots share this stream, so that two taps cannot start two changes of screen.
    /// </summary>
    readonly R3.Subject<(string Scene, SceneArgs Args)> transitions = new();

    int Page => view.Swipe.CurrentPage;

    CurrentDeckParameter Deck => CurrentDeckParameter.Of(Page);

    static int MainDeck => ProxyBase.User?.MainDeckNumber ?? DECK_PAGE_MIN_PAGE;

    protected override async Task Initialize()
    {
        int asked = ArgsAs<CardDeckArgs>().Number;
        await Preload();
        On(view.Swipe.Pages, SetPageSync);
        view.Swipe.PageChangeNotAnimation(asked == 0 ? MainDeck : asked);
        ReDeckCreate();

        foreach (var (i, toggle) in view.PageToggles.Index())
        {
            On(toggle.Changes, () => view.Turn(i + 1));
            On(toggle.Taps, UiHooks.Click);
        }
        OnTap(view.LeftArrowButton, () => view.Turn(Page - 1));
        OnTap(view.RightArrowButton, () => view.Turn(Page + 1));
        OnTap(view.MainTeamButton, MainTeamSetting);
        OnTap(view.ChangeCaptainButton, ChangeCaptain);
        OnTap(view.AutoDeckButton, SetAutoDeck);
        OnTap(transitions, static next => Go(next.Scene, next.Args));
    }

    Task Preload()
    {
        var preloader = new CardSmallIconPreloader(SceneAssetManager!);
        foreach (
            int card in Enumerable
                .Range(1, DECK_PAGE_MAX_PAGE)
                .Select(CurrentDeckParameter.Of)
                .SelectMany(static deck => deck.StartingCards.Concat(deck.BenchCards))
                .Distinct()
        )
            preloader.AppendIconImage(card);
        return preloader.Preload(Lifetime);
    }

    void SetPageSync()
    {
        view.SetPageSync(Deck, Page == MainDeck);
        // The way back to this screen leads to the deck that was shown last.
        KeepArgs(this, new CardDeckArgs(Page));
    }

    /// <summary>Shows all five decks as the server has them now.</summary>
    void ReDeckCreate()
    {
        foreach (var (i, page) in view.CardDecks.Index())
        {
            int number = i + 1;
            page.CardDeckDataViewInit(
                CurrentDeckParameter.Of(number),
                (card, slot, group) => OnDeckCardList(number, card, slot, group),
                OnCardDetail
            );
        }
        SetPageSync();
    }

    void OnDeckCardList(int number, int cardId, int slot, SelectMemberTypeState group) =>
        transitions.OnNext((SceneConstants.DECK_CARD_LIST, new DeckCardListArgs(number, slot, cardId, group)));

    void OnCardDetail(int cardId, IReadOnlyList<int> group) =>
        transitions.OnNext((SceneConstants.PLAYER_CARD_DETAILS, new CardDetailsArgs(cardId, ArrowCardIds: group)));

    async Task MainTeamSetting()
    {
        if (!Deck.CanBeMain)
            await view.WarningDialog.Tell(Text(CARD_DECK_WARNING_DIALOG_BODY), Lifetime);
        else if (await Change(DeckProxy.Instance.DeckMainSet(Page, Lifetime)))
            // The next match would otherwise begin with the deck of the last one.
            TemporaryVariable.Match.CurrentDeckNo = MainDeck;
    }

    Task ChangeCaptain()
    {
        var deck = Deck.WithoutEmptyBench();
        return view.CaptainDialog.Choose(deck, captain => Change((deck with { CaptainNumber = captain }).Save(Lifetime)), Lifetime);
    }

    async Task SetAutoDeck()
    {
        if (await view.AutoDialog.Choose(Lifetime) is not { } type)
            return;
        if (new AutoFormation(ProxyBase.Data!.Card.Values).AutoCardDeck(Deck, type) is { } formed)
            await Change(formed.Save(Lifetime));
        else
            await view.WarningDialog.Tell(Text("AUTO_FORMATION_TOO_FEW"), Lifetime);
    }

    /// <summary>
    /// Shows the decks anew after every answer: the server may have changed them even if its answer cannot be read. False after a refusal.
    /// </summary>
    async Task<bool> Change(Task<Answer<UserGetDO>> call)
    {
        var answer = await call;
        ReDeckCreate();
        return answer.IsOk || answer.Failure == Failure.Unreadable;
    }

    protected override Task GoBack()
    {
        if (SceneTransitioner.Instance.PrevSceneName == SceneConstants.MATCH_BATTLE_SELECT)
            TemporaryVariable.Match.CurrentDeckNo = Page;
        return base.GoBack();
    }
}
