using static QV.CardDeck.CardDeckMessage;

namespace QV.CardDeck;

public sealed class CardDeckView : SceneView
{
    const float PageHeight = 630;
    const float PageScale = 1.22f;

    public readonly CardDeckDataViewController[] CardDecks =
    [
        .. Enumerable.Range(1, DECK_PAGE_MAX_PAGE).Select(static page => new CardDeckDataViewController(page)),
    ];
    public readonly Toggle[] PageToggles = [.. Enumerable.Range(1, DECK_PAGE_MAX_PAGE).Select(static page => Choice($"{page}", $"{page}"))];
    public readonly CardDeckSwipeController Swipe = new() { Content = Group("Pages").Rect };
    public readonly CardDeckNameInput NameInput = new();
    public readonly QVButton LeftArrowButton = Stepper("LeftArrow", "left");
    public readonly QVButton RightArrowButton = Stepper("RightArrow", "right");
    public readonly QVButton ChangeCaptainButton = Button("ChangeCaptain", Text("CARD_DECK_CHANGE_CAPTAIN"), "captain");
    public readonly QVButton AutoDeckButton = Button("AutoDeck", Text("AUTO_FORMATION_DIALOG_TITLE"), "auto");
    public readonly QVButton MainTeamButton = Button("MainTeam", Text("CARD_DECK_SET_MAIN"), "flag");
    public readonly ChangeCaptainDialog CaptainDialog = new();
    public readonly AutoDeckDialog AutoDialog = new();
    public readonly CardDeckPlayerWarningDialog WarningDialog = new();

    readonly ArrowSway sway = new();

    protected override SceneObject Build()
    {
        var window = Swipe.Around("Decks", CardDecks, PageHeight).At(Center, 0, 0, CardDeckSwipeController.PageSize, PageHeight);
        window.Rect.LocalScale = new(PageScale, PageScale, 1);
        return Page(
            "CardDeck",
            window,
            sway.Around(LeftArrowButton.At(Left, 12, 0, 90, 90), RightArrowButton.At(Right, 12, 0, 90, 90)),
            Across(0, [.. PageToggles.Select(static toggle => toggle.WithSize(105, 78))]).At(TopRight, 648, -105, 525, 78),
            NameInput.At(TopRight, 0, -108, 621, 84),
            Foot(
                ChangeCaptainButton.At(Left, 0, 0, 390, 105),
                AutoDeckButton.At(Left, 399, 0, 420, 105),
                MainTeamButton.At(Left, 828, 0, 420, 105)
            ),
            CaptainDialog,
            AutoDialog,
            WarningDialog
        );
    }

    /// <summary>Brings everything around the pages in line with the deck that shows.</summary>
    public void SetPageSync(CurrentDeckParameter deck, bool isMain)
    {
        LeftArrowButton.IsInteractable = deck.Number > DECK_PAGE_MIN_PAGE;
        RightArrowButton.IsInteractable = deck.Number < DECK_PAGE_MAX_PAGE;
        SetToggleCheckBox(deck.Number);
        NameInput.SetDeckName(deck.Number);
        (MainTeamButton.Kind, MainTeamButton.Text) = isMain ? (Kind.On, Text("CARD_DECK_IS_MAIN")) : (Kind.Go, Text("CARD_DECK_SET_MAIN"));
        ChangeCaptainButton.IsInteractable = deck.HasStarter;
    }

    public void SetToggleCheckBox(int page)
    {
        foreach (var (i, toggle) in PageToggles.Index())
            toggle.SetSilently(i + 1 == page);
    }
}
