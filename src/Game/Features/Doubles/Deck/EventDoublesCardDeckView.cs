/*
 * Sets up the event's deck screen: a swipe area with one page per deck and a foot with the buttons
 * for automatic forming and for the main deck. The presenter fills CardDecks and turns the pages
 * through the swipe controller given to the base class.
 */
using QV.CardDeck;
using static QV.EventDoublesCardDeck.EventDoublesCardDeckDataViewController;
using static QV.QVConstants.EventDoubles.CardDeck;

namespace QV.EventDoublesCardDeck;

public sealed class EventDoublesCardDeckView()
    : CardDeckViewBase(
        EVENT_DOUBLES_DECK_MAX,
        new SwipeController { Content = Group("Pages").Rect, Setting = new(EVENT_DOUBLES_DECK_MAX, Width) },
        isEventDoubles: true
    )
{
    // In deck order, as the presenter pairs them with DoublesDeck.All by position. Raising
    // EVENT_DOUBLES_DECK_MAX needs another page here.
    public readonly EventDoublesCardDeckDataViewController[] CardDecks = [new(1), new(2)];

    protected override SceneObject Build() =>
        DeckPage(
            "EventDoublesCardDeck",
            Swipe.Around("Decks", CardDecks, Height).At(Center, 0, 0, Width, Height),
            toggleWidth: 135,
            Foot(AutoDeckButton.At(Left, 399, 0, 420, 105), MainTeamButton.At(Left, 828, 0, 420, 105))
        );

    public IReadOnlyList<EventDoublesSkillDataView> GetEventDoublesSkillInfo(int index) => CardDecks[index].GetEventDoublesSkillInfo();

    /// <summary>Moves the pages without turning to one. Later pages lie at negative positions.</summary>
    public void SetContentPos(float x) => Swipe.Offset = new(-x, 0);
}
