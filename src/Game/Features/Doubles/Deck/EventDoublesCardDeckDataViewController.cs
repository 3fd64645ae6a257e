/*
 * Builds one page of the event's deck screen and fills it from a DoublesDeck. Build places two
 * starter groups, the bench and the totals once; CardDeckDataViewInit then refills those same
 * views each time the decks are read again. Slot i ties together a cell, a captain skill view and
 * an event skill view. Taps and holds are passed to the callbacks, so the page itself changes no
 * deck.
 */
using QV.CardDeck;
using QV.Common;
using static QV.CardDeck.CardDeckMessage;
using static QV.CardListState;
using static QV.QVConstants.App.Skill;
using static QV.QVConstants.EventDoubles.CardDeck;

namespace QV.EventDoublesCardDeck;

/// <summary>One page of the event's deck screen: two starters with their skills, the bench and the totals.</summary>
public sealed class EventDoublesCardDeckDataViewController(int number) : UIComponentBase
{
    /// <summary>
    /// EventDoublesCardDeckView uses these for the step between pages and for the size of the swipe
    /// area, so a new value here changes the screen's layout too.
    /// </summary>
    public const float Width = 1560;
    public const float Height = 756;

    readonly EventDoublesCardDeckCellController[] cardCells = [new(0), new(1)];
    readonly SkillDataView[] captainSkillDataView = [new(), new()];
    readonly EventDoublesSkillDataView[] eventSkillDataView = [new("EventSkill1"), new("EventSkill2")];
    readonly DeckBenchView bench = new(TEAM_BENCH_MAX, step: 118);
    readonly DeckTotalsView totals = new(PARAM_ZERO_ALL_VALUE_COLOR_CODE, PARAM_ZERO_COLOR_CODE, isDark: true);

    /// <summary>
    /// Hands out the views themselves, in slot order, so a caller sees what the page shows at the
    /// moment.
    /// </summary>
    public IReadOnlyList<EventDoublesSkillDataView> GetEventDoublesSkillInfo() => eventSkillDataView;

    /// <summary>Puts the captain's mark on the starter in this slot. Both starters' skills stay shown.</summary>
    public void ChangeCaptainSkill(int captainNumber)
    {
        // Slots count from 0. A number that fits neither slot, such as -1, takes the mark from
        // both.
        foreach (var (i, cell) in cardCells.Index())
            cell.SetShowCaptainIcon(i == captainNumber);
    }

    protected override SceneObject Build()
    {
        var figures = Group("Figures", totals.At(Center));
        // Bench and totals are enlarged as a whole, 1.3 and 1.22 times, which leaves their inner
        // layout as it is.
        bench.RectTransform.LocalScale = new(1.3f, 1.3f, 1);
        figures.Rect.LocalScale = new(1.22f, 1.22f, 1);
        return Group(
            $"Deck{number}",
            Ground(
                    "Sheet",
                    Parts.Panel(32, 1),
                    Tone.Paper,
                    Starter(0).At(TopLeft, 30, 45, 726, 300),
                    Starter(1).At(TopRight, 30, 45, 726, 300),
                    Group(
                            "BenchRow",
                            Image("Base", AssetDataLoad.GetEventDoublesBaseBenchImagePath()).At(Fill),
                            bench.At(Center, 102, 0, 926, 143)
                        )
                        .At(Top, 0, 372, 1485, 228),
                    figures.At(Bottom, 0, 33, 1218, 78)
                )
                .At(Fill, 8, 6)
        );
    }

    /// <summary>
    /// Slots count from 0 but the group names from 1, so slot 0 becomes "Player1".
    /// </summary>
    SceneObject Starter(int slot) =>
        Group(
            $"Player{slot + 1}",
            cardCells[slot].At(Left),
            captainSkillDataView[slot].At(TopRight, 0, 0, 501, 141),
            eventSkillDataView[slot].At(BottomRight, 0, 0, 501, 141)
        );

    /// <param name="onDeckCardList">A slot was tapped: card id, slot and group.</param>
    /// <param name="onCardDetail">A card was held: its id and those of its group.</param>
    public void CardDeckDataViewInit(
        DoublesDeck deck,
        Action<int, int, SelectMemberTypeState> onDeckCardList,
        Action<int, IReadOnlyList<int>> onCardDetail
    )
    {
        // The totals come from the ids in the deck, before the cells are filled.
        totals.Show(DeckUtility.CalcParameter(deck.StartingCards, deck.BenchCards));
        foreach (var (i, cell) in cardCells.Index())
        {
            // An empty slot holds 0, as in a new deck from DoublesDeck.Of. When no card is found,
            // the skill views below get id 0.
            var card = CardMaster.GetUserCardDO(deck.StartingCards[i]);
            cell.CardDeckCellInit(captainNumber: 0, new(card, i, number), deck.StartingCards, onDeckCardList, onCardDetail);
            // The empty state is set for filled slots too and must come before InitUserData: the
            // other way round, the empty text would be set last, even for a slot with a card.
            captainSkillDataView[i].ShowEmpty(SkillType.CAPTAIN, Text("EVENT_DOUBLES_CARD_DECK_EMPTY_SLOT"));
            captainSkillDataView[i].InitUserData(SkillType.CAPTAIN, card?.CardId ?? 0);
            eventSkillDataView[i].ShowEmpty();
            eventSkillDataView[i].InitUserData(SkillType.SPECIAL, card?.CardId ?? 0);
        }
        bench.Show(deck.BenchCards, onDeckCardList, onCardDetail);
    }
}
