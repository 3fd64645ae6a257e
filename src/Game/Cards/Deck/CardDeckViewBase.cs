using static QV.CardDeck.CardDeckMessage;

namespace QV.CardDeck;

/// <summary>What the deck screens of league and event have around their pages.</summary>
public abstract class CardDeckViewBase(int decks, SwipeController swipe, bool isEventDoubles) : SceneView
{
    public readonly Toggle[] PageToggles = [.. Enumerable.Range(1, decks).Select(static page => Choice($"{page}", $"{page}"))];
    public readonly CardDeckNameInput NameInput = new(isEventDoubles);
    public readonly QVButton LeftArrowButton = Stepper("LeftArrow", "left");
    public readonly QVButton RightArrowButton = Stepper("RightArrow", "right");
    public readonly QVButton AutoDeckButton = Button("AutoDeck", Text("AUTO_FORMATION_DIALOG_TITLE"), "auto");
    public readonly QVButton MainTeamButton = Button("MainTeam", Text("CARD_DECK_SET_MAIN"), "flag");
    public readonly AutoDeckDialog AutoDialog = new();
    public readonly CardDeckPlayerWarningDialog WarningDialog = new();

    readonly ArrowSway sway = new();

    public SwipeController Swipe => swipe;

    /// <param name="window">Shows one deck at a time.</param>
    /// <param name="parts">The screen's own buttons and dialogs.</param>
    protected SceneObject DeckPage(string name, SceneObject window, float toggleWidth, params ReadOnlySpan<INode> parts) =>
        Page(
            name,
            [
                window,
                sway.Around(LeftArrowButton.At(Left, 12, 0, 90, 90), RightArrowButton.At(Right, 12, 0, 90, 90)),
                Across(0, [.. PageToggles.Select(toggle => toggle.WithSize(toggleWidth, 78))])
                    .At(TopRight, 648, -105, decks * toggleWidth, 78),
                NameInput.At(TopRight, 0, -108, 621, 84),
                .. parts,
                AutoDialog,
                WarningDialog,
            ]
        );

    /// <summary>Turns to a deck; while the pages move, the toggles stay with the one that they move to.</summary>
    public void Turn(int page)
    {
        if (swipe.IsAnimation)
            SetToggleCheckBox(swipe.CurrentPage);
        else
            swipe.PageChange(page);
    }

    /// <summary>Brings everything around the pages in line with the deck that shows.</summary>
    public void SetPageSync(int page, bool isMain)
    {
        LeftArrowButton.IsInteractable = page > DECK_PAGE_MIN_PAGE;
        RightArrowButton.IsInteractable = page < decks;
        SetToggleCheckBox(page);
        NameInput.SetDeckName(page);
        (MainTeamButton.Kind, MainTeamButton.Text) = isMain ? (Kind.On, Text("CARD_DECK_IS_MAIN")) : (Kind.Go, Text("CARD_DECK_SET_MAIN"));
    }

    public void SetToggleCheckBox(int page)
    {
        foreach (var (i, toggle) in PageToggles.Index())
            toggle.SetSilently(i + 1 == page);
    }
}
