/*
 * Checks two rules of the doubles event without a running game: how a deck is filled automatically
 * and how a ranking page links to its neighbours. The deck tests pass cards as card, character and
 * strength, and read the starters and the bench from the returned deck. Card 0 means an empty
 * slot.
 */
using QV;
using QV.EventDoublesCardDeck;
using QV.EventDoublesRanking;
using QV.Proxy;
using QV.Temporary;
using static QV.QVConstants.App.CardDeck;

namespace Game.Tests;

public sealed class DoublesRuleTests
{
    /// <summary>
    /// By strength the order is 1, 2, 3, 4. All starts 1 and 3, because 2 repeats a character.
    /// StartingMember leaves the bench alone, so 3 is taken and 4 starts. BenchMember keeps the
    /// starters and refills the bench.
    /// </summary>
    [Theory]
    [InlineData(AutoFormationType.All, 5, "1 3", "2 4")]
    [InlineData(AutoFormationType.StartingMember, 3, "1 4", "3")]
    [InlineData(AutoFormationType.BenchMember, 3, "1 4", "2 3")]
    public void The_strongest_cards_start_but_no_character_twice(AutoFormationType type, int benched, string starters, string bench)
    {
        // Cards 1 and 2 show the same character and are equally strong.
        var formation = new DoublesAutoFormation([(4, 3, 700), (1, 1, 900), (2, 1, 900), (3, 2, 800)]);
        var deck = formation.AutoCardDeck(new(1, "", [1, 4], [benched, .. new int[7]], false), type);
        Assert.Equal(starters, string.Join(' ', deck.StartingCards));
        Assert.Equal((bench, 8), (string.Join(' ', deck.BenchCards.Where(static card => card != 0)), deck.BenchCards.Count));
    }

    [Fact]
    public void A_slot_for_which_no_character_is_left_stays_empty() =>
        Assert.Equal(
            [1, 0],
            new DoublesAutoFormation([(1, 1, 900), (2, 1, 850)]).AutoCardDeck(new(1, "", [], [], true), AutoFormationType.All).StartingCards
        );

    [Theory]
    [InlineData(1, 101, false, false), InlineData(1, 102, false, true), InlineData(51, 150, true, false)]
    public void A_page_of_the_ranking_offers_its_neighbours(int start, int players, bool hasPrevious, bool hasNext)
    {
        var page = new EventDoublesRankingVO { ranking_data = new EventDoublesRankingActionRankingData[100], ranking_record_num = players };
        var model = new EventDoublesRankingModel(page, start, ERefreshType.Top);
        // PreviousStart stops at 1: from 51, a full page of 100 back would lie before the first
        // place.
        Assert.Equal(
            (hasPrevious, hasNext, 1),
            (model.SettingFor(0).IsUpperButton, model.SettingFor(0).IsLowerButton, model.PreviousStart)
        );
    }
}
