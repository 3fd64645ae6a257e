/*
 * Checks the automatic forming of decks, the swapping of cards by hand, the swiping between deck
 * pages and the stepping through card details. Told writes a deck as starters, bench and captain's
 * slot, so that a whole deck is compared as one text. A DeckCardListModel is made for one deck and
 * one slot: when a starter is chosen, SelectCard proposes members to save and leaves the model's
 * own alone; for the bench it changes the model's members directly.
 */
using QV.Card;
using QV.CardDeck;
using QV.CardDeck.CardList;
using QV.PlayerCardDetails;
using QV.Proxy;
using static QV.CardListState.SelectMemberTypeState;
using static QV.QVConstants.App.Card;
using static QV.QVConstants.App.CardDeck;

namespace Game.Tests.Cards;

public sealed class DeckTests : CardTest
{
    const string Empty = "0 0 0 0 0";

    static string Told(CurrentDeckParameter? deck) =>
        deck == null ? "refused" : $"{Words(deck.StartingCards)} | {Words(deck.BenchCards)} | C{deck.CaptainNumber}";

    [Theory]
    // One card of a character, the earlier of two equal ones, nothing stored, and the weakest as captain.
    [InlineData(AutoFormationType.All, Empty, Empty, "11 31 21 41 51 | 12 61 0 0 0 | C5")]
    // A character on the bench does not start; a second goalkeeper may play in the field.
    [InlineData(AutoFormationType.StartingMember, Empty, "12 0 0 0 0", "31 21 41 61 51 | 12 0 0 0 0 | C4")]
    [InlineData(AutoFormationType.StartingMember, Empty, "51 61 0 0 0", "refused")]
    [InlineData(AutoFormationType.StartingMember, Empty, "12 21 0 0 0", "refused")]
    [InlineData(AutoFormationType.BenchMember, "11 0 0 0 0", Empty, "11 0 0 0 0 | 12 31 21 41 51 | C1")]
    public void A_deck_is_formed_from_the_strongest_cards(AutoFormationType type, string starters, string bench, string formed)
    {
        // Starting takes five different characters with a goalkeeper among them. With 12 and 21 on
        // the bench, characters 1 and 2 are out and four remain; with 51 and 61 there, no
        // goalkeeper is left. Both are refused.
        GiveDeck(2, starters, bench);
        Assert.Equal(formed, Told(new AutoFormation(ProxyBase.Data!.Card.Values).AutoCardDeck(CurrentDeckParameter.Of(2), type)));
    }

    /// <summary>
    /// The plain sum of the four is 290, so 248 cannot come from an unweighted total.
    /// </summary>
    [Fact]
    public void A_total_weighs_physical_and_mental_less() =>
        Assert.Equal(
            248,
            AutoFormation.GetTotalCardValue(
                new(
                    new()
                    {
                        status_physical = 100,
                        status_offense = 50,
                        status_defense = 60,
                        status_mental = 80,
                    }
                )
            )
        );

    /// <summary>
    /// Slots count from 0, the captain from 1. Tapping the card already in the slot takes it out,
    /// and the captaincy passes to a filled slot, from 1 to 3 in the fourth case. Deck 1 may not
    /// lose its last starter, while deck 2 may. A bench card moved into an empty slot leaves no gap
    /// behind. With null starters no deck is given, and deck 3 begins empty.
    /// </summary>
    [Theory]
    [InlineData(1, "11 21 0 0 0", 0, 21, "21 11 0 0 0 | 31 41 0 0 0 | C1")]
    [InlineData(1, "11 21 0 0 0", 1, 31, "11 31 0 0 0 | 21 41 0 0 0 | C1")]
    [InlineData(1, "11 21 0 0 0", 4, 31, "11 21 0 0 31 | 41 0 0 0 0 | C1")]
    [InlineData(1, "11 0 21 0 0", 0, 11, "0 0 21 0 0 | 31 41 0 0 0 | C3")]
    [InlineData(1, "11 0 0 0 0", 3, 11, "0 0 0 11 0 | 31 41 0 0 0 | C4")]
    [InlineData(1, "11 0 0 0 0", 0, 11, "refused")]
    [InlineData(2, "11 0 0 0 0", 0, 11, "0 0 0 0 0 | 31 41 0 0 0 | C1")]
    [InlineData(3, null, 2, 11, "0 0 11 0 0 | 0 0 0 0 0 | C3")]
    public void A_starting_slot_swaps_and_the_captain_follows(int deck, string? starters, int slot, int tapped, string saved)
    {
        if (starters != null)
            GiveDeck(deck, starters, "31 41 0 0 0");
        var model = new DeckCardListModel(new(deck, slot, MemberType: StarterMember));
        var before = model.Members;
        Assert.Equal(saved, Told(model.SelectCard(tapped).ToSave is { } members ? model.DeckWith(members) : null));
        Assert.Same(before, model.Members);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Only_its_own_slot_takes_another_card_of_a_starting_character(int slot, bool isAllowed)
    {
        // 12 shares character 1 with 11: in slot 0 it would replace 11, but in slot 1 that
        // character would start twice.
        GiveDeck(1, "11 21 0 0 0", Empty);
        var model = new DeckCardListModel(new(1, slot, MemberType: StarterMember));
        model.Initialize(null, default);
        Assert.Equal(slot == 0 ? 11 : 21, model.Rows[0].CardId);
        Assert.Equal(isAllowed, model.Rows.Cast<DeckCardListCellData>().Single(static row => row.CardId == 12).IsEnableFormationCard);
        Assert.DoesNotContain(model.Rows, static row => row.CardId == 71);
    }

    [Fact]
    public void The_bench_holds_five_closes_up_and_stays_listed()
    {
        GiveDeck(1, "11 21 0 0 0", "31 41 51 61 0");
        var model = new DeckCardListModel(new(1, 0, MemberType: BenchMember));
        // Rarity 1 lets 11 and 41 through; 31, 51 and 61 are listed because they sit on the bench.
        model.Initialize(new() { [CardFilterType.Rarity] = [1] }, default);
        Assert.Equal([11, 31, 41, 51, 61], model.GetShowCardList());

        model.SelectCard(11);
        model.SelectCard(12);
        Assert.Equal("0 21 0 0 0 | 31 41 51 61 11 | C2", Told(model.DeckWith(model.Members)));
        model.SelectCard(41);
        // 21 is the last starter left, so it may not go to the bench.
        Assert.NotNull(model.SelectCard(21).Error);
        // BenchNo counts from 1, and 0 means not on the bench. Taking 41 out moved 51, 61 and 11
        // up.
        Assert.Equal(
            [(4, false), (1, false), (0, false), (2, false), (3, false)],
            model.Rows.Cast<DeckCardListCellData>().Select(static row => (row.BenchNo, row.IsStarterCard))
        );
    }

    [Fact]
    public void A_two_on_two_deck_has_two_starters_and_a_bench_of_eight()
    {
        // The -1 counts as an empty place: it is gone once the bench closes up.
        var model = new DeckCardListModel(new(2, 7, MemberType: BenchMember), new(Ids("11 21"), Ids("31 -1 41 51 61 0 0 0")));
        model.Initialize(null, default);
        model.SelectCard(12);
        model.SelectCard(21);
        Assert.Equal(("11 0", "31 41 51 61 12 21 0 0"), (Words(model.Members.Starters), Words(model.Members.Bench)));

        var swapped = new DeckCardListModel(new(2, 0, MemberType: StarterMember), model.Members).SelectCard(21).ToSave!;
        Assert.Equal(("21 0", "31 41 51 61 12 11 0 0"), (Words(swapped.Starters), Words(swapped.Bench)));

        // Here the place that 41 leaves stays empty, unlike on the bench of a deck with five
        // starters.
        var moved = new DeckCardListModel(new(2, 1, MemberType: StarterMember), model.Members).SelectCard(41).ToSave!;
        Assert.Equal(("11 41", "31 0 51 61 12 21 0 0"), (Words(moved.Starters), Words(moved.Bench)));
    }

    /// <summary>
    /// With a last step of 1 the nearest page wins, and the change lies between 1904 and 1906. A
    /// last step of 2 is already a flick, so 1300 goes on from page 2 to 3. The result stays within
    /// pages 1 to 5.
    /// </summary>
    [Theory]
    [
        InlineData(2, 1904, 1, 2),
        InlineData(2, 1906, 1, 3),
        InlineData(2, 1300, 2, 3),
        InlineData(2, 1200, -2, 1),
        InlineData(5, 5070, 9, 5),
        InlineData(1, 9, -9, 1)
    ]
    public void A_drag_ends_on_the_nearest_page_and_a_flick_on_the_next(int page, float offset, float lastStep, int end) =>
        Assert.Equal(end, new QV.UI.SwipeControllerSetting(5, CardDeckSwipeController.PageSize).PageAfterDrag(page, offset, lastStep));

    [Fact]
    public void The_arrows_of_the_details_skip_empty_slots_and_wrap()
    {
        var model = new PlayerCardDetailsModel(11, [0, 11, 0, 31, 0]);
        // Going back from 11 passes the empty first slot, wraps to the end and lands on 31.
        model.SubCurrentCardIndex();
        Assert.Equal(31, model.CardId);
        model.AddCurrentCardIndex();
        Assert.Equal(11, model.CardId);
        Assert.True(new PlayerCardDetailsModel(11, [11, 0]).HasArrows);
    }
}
