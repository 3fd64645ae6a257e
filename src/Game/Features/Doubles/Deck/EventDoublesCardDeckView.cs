using QV.CardDeck;
using static QV.EventDoublesCardDeck.EventDoublesCardDeckDataViewController;
using static QV.QVConstants.EventDoubles.CardDeck;

namespace QV.EventDoublesCardDeck;

public sealed class EventDoublesCardDeckView : SceneView
{
    public readonly EventDoublesCardDeckDataViewController[] CardDecks = [new(1), new(2)];
    public readonly Toggle[] PageToggles = [Choice("1", "1"), Choice("2", "2")];
    public readonly SwipeController Swipe = new() { Content = Group("Pages").Rect, Setting = new(EVENT_DOUBLES_DECK_MAX, Width) };
    public readonly CardDeckNameInput NameInput = new(isEventDoubles: true);
    public readonly QVButton LeftArrowButton = Stepper("LeftArrow", "left");
    public readonly QVButton RightArrowButton = Stepper("RightArrow", "right");
    public readonly QVButton AutoDeckButton = Button("AutoDeck", Text("AUTO_FORMATION_DIALOG_TITLE"), "auto");
    public readonly QVButton MainTeamButton = Button("MainTeam", Text("CARD_DECK_SET_MAIN"), "flag");
    public readonly AutoDeckDialog AutoDialog = new();
    public readonly CardDeckPlayerWarningDialog WarningDialog = new();

    readonly ArrowSway sway = new();

    protected override SceneObject Build() =>
        Page(
            "EventDoublesCardDeck",
            Swipe.Around("Decks", CardDecks, Height).At(Center, 0, 0, Width, Height),
            sway.Around(LeftArrowButton.At(Left, 12, 0, 90, 90), RightArrowButton.At(Right, 12, 0, 90, 90)),
            Across(0, [.. PageToggles.Select(static toggle => toggle.WithSize(135, 78))]).At(TopRight, 648, -105, 270, 78),
            NameInput.At(TopRight, 0, -108, 621, 84),
            Foot(AutoDeckButton.At(Left, 399, 0, 420, 105), MainTeamButton.At(Left, 828, 0, 420, 105)),
            AutoDialog,
            WarningDialog
        );

    public IReadOnlyList<EventDoublesSkillDataView> GetEventDoublesSkillInfo(int index) => CardDecks[index].GetEventDoublesSkillInfo();

    /// <summary>Moves the pages without turning to one. Later pages lie at negative positions.</summary>
    public void SetContentPos(float x) => Swipe.Offset = new(-x, 0);

    /// <summary>Brings everything around the pages in line with the deck that shows.</summary>
    public void SetPageSync(int page, bool isMain)
    {
        LeftArrowButton.IsInteractable = page > 1;
        RightArrowButton.IsInteractable = page < EVENT_DOUBLES_DECK_MAX;
        foreach (var (i, toggle) in PageToggles.Index())
            toggle.SetSilently(i + 1 == page);
        NameInput.SetDeckName(page);
        (MainTeamButton.Kind, MainTeamButton.Text) = isMain ? (Kind.On, Text("CARD_DECK_IS_MAIN")) : (Kind.Go, Text("CARD_DECK_SET_MAIN"));
    }
}
