/*
 * Puts the five league deck pages into the pager and adds the captain button and dialog to what
 * CardDeckViewBase has around them. It only builds and shows: CardDeckPresenter fills CardDecks,
 * wires the buttons and calls SetPageSync when the page turns or the decks change.
 */
using static QV.CardDeck.CardDeckMessage;

namespace QV.CardDeck;

public sealed class CardDeckView()
    : CardDeckViewBase(DECK_PAGE_MAX_PAGE, new CardDeckSwipeController { Content = Group("Pages").Rect }, isEventDoubles: false)
{
    const float PageHeight = 630;
    const float PageScale = 1.22f;

    public readonly CardDeckDataViewController[] CardDecks =
    [
        .. Enumerable.Range(1, DECK_PAGE_MAX_PAGE).Select(static page => new CardDeckDataViewController(page)),
    ];
    public readonly QVButton ChangeCaptainButton = Button("ChangeCaptain", Text("CARD_DECK_CHANGE_CAPTAIN"), "captain");
    public readonly ChangeCaptainDialog CaptainDialog = new();

    protected override SceneObject Build()
    {
        var window = Swipe.Around("Decks", CardDecks, PageHeight).At(Center, 0, 0, CardDeckSwipeController.PageSize, PageHeight);
        // Enlarges the window without touching its layout size, which must stay equal to the
        // pager's PageSize. On the page it covers about 1549 by 769.
        window.Rect.LocalScale = new(PageScale, PageScale, 1);
        return DeckPage(
            "CardDeck",
            window,
            toggleWidth: 105,
            Foot(
                ChangeCaptainButton.At(Left, 0, 0, 390, 105),
                AutoDeckButton.At(Left, 399, 0, 420, 105),
                MainTeamButton.At(Left, 828, 0, 420, 105)
            ),
            CaptainDialog
        );
    }

    /// <inheritdoc cref="CardDeckViewBase.SetPageSync(int, bool)"/>
    public void SetPageSync(CurrentDeckParameter deck, bool isMain)
    {
        SetPageSync(deck.Number, isMain);
        // Without a starter there is nobody to choose, so the captain dialog stays out of reach.
        ChangeCaptainButton.IsInteractable = deck.HasStarter;
    }
}
