/*
 * Lays out one deck as a page and fills it from a CurrentDeckParameter. Build places the starter
 * cells, bench, skill panel and totals, and CardDeckDataViewInit writes new data into those same
 * children, so it can be called again whenever the decks change. CardDeckPresenter does so after
 * each answer from the server. Taps and holds are passed on to the two callbacks, not handled
 * here.
 */
using QV.Common;
using static QV.CardDeck.CardDeckMessage;
using static QV.CardListState;
using static QV.QVConstants.App.Skill;

namespace QV.CardDeck;

/// <summary>One page of the deck screen: starters, bench, captain skill and totals.</summary>
public sealed class CardDeckDataViewController(int number) : UIComponentBase
{
    readonly CardDeckCellController[] cardCells =
    [
        .. Enumerable.Range(1, DECK_MAX_MAIN_CARD).Select(static slot => new CardDeckCellController($"Starter{slot}")),
    ];
    /// <summary>
    /// A card is 100 wide, so a step of 108 leaves a gap of 8. Five cards need 4 * 108 + 100 = 532,
    /// the width that Build gives the bench.
    /// </summary>
    readonly DeckBenchView bench = new(DECK_MAX_SUB_CARD, step: 108);
    readonly SkillDataView skill = new();
    readonly DeckTotalsView totals = new(PARAM_ZERO_ALL_VALUE_COLOR_CODE, PARAM_ZERO_COLOR_CODE, isDark: true);

    protected override SceneObject Build()
    {
        // The cells start at 18, 261, 504, 747 and 990 within the group's width of 1218.
        var starters = Group("Starters", [.. cardCells.Select(static (cell, i) => cell.At(Left, 18 + i * 243))]);
        return Group(
            $"Deck{number}",
            Ground(
                    "Sheet",
                    Parts.Panel(32, 1),
                    Tone.Paper,
                    starters.At(Top, 0, 27, 1218, 300),
                    Tag("BenchTag", Text("AUTO_FORMATION_BENCH_MEMBER"), Tone.Muted).At(TopLeft, 18, 339, h: 30),
                    bench.At(TopLeft, 24, 372, 532, 143),
                    Tag("SkillTag", Text(CAPTAIN_SKILL_TITLE), Tone.Deep).At(TopLeft, 576, 339, h: 30),
                    skill.At(TopRight, 18, 372, 657, 143),
                    totals.At(Bottom, 0, 15)
                )
                .At(Fill, 8, 6)
        );
    }

    /// <param name="onDeckCardList">A slot was tapped: card id, slot and group.</param>
    /// <param name="onCardDetail">A card was held: its id and those of its group.</param>
    public void CardDeckDataViewInit(
        CurrentDeckParameter deck,
        Action<int, int, SelectMemberTypeState> onDeckCardList,
        Action<int, IReadOnlyList<int>> onCardDetail
    )
    {
        totals.Show(DeckUtility.CalcParameter(deck.StartingCards, deck.BenchCards));
        // The id is 0 when the captain's slot is empty or its number lies outside the list, as in
        // a deck not yet created.
        if (deck.CaptainCardId == 0)
            skill.ShowEmpty(SkillType.CAPTAIN, Text("CARD_DECK_NO_CAPTAIN"));
        else
            skill.InitUserData(SkillType.CAPTAIN, deck.CaptainCardId);
        // Each cell reads its own slot, so StartingCards needs at least five entries, with 0 for
        // an empty one. The slot i counts from 0, the deck number from 1.
        foreach (var (i, cell) in cardCells.Index())
            cell.CardDeckCellInit(
                deck.CaptainNumber,
                new(CardMaster.GetUserCardDO(deck.StartingCards[i]), i, number),
                deck.StartingCards,
                onDeckCardList,
                onCardDetail
            );
        // The bench also reads one id per slot, so a list shortened by WithoutEmptyBench would
        // throw here.
        bench.Show(deck.BenchCards, onDeckCardList, onCardDetail);
    }
}
