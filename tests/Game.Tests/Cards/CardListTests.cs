/*
 * Checks which cards the list models show and in what order, for the collection that CardTest
 * gives the player. Order initialises a model with a filter and a sort and turns its rows into a
 * line of card ids, so an expected order reads as "11 12". The plain card list leaves out the
 * stored card 71 and the unowned card 81, while the gallery album shows both.
 */
using QV;
using QV.CardList;
using QV.WaitingRoom;
using static QV.QVConstants.App.Card;

namespace Game.Tests.Cards;

public sealed class CardListTests : CardTest
{
    static string Order(CardListModelBase model, CardSort sort, CardFilterSetting? filter = null)
    {
        model.Initialize(filter, sort);
        return Words(model.Rows.Select(static row => row.CardId));
    }

    /// <summary>
    /// Ties on the key fall back to the sort id in the same direction: by level downwards, 11 and
    /// 12 are both at 30 and 12 comes first. The undefined type 99 keeps the order of receipt,
    /// although the direction is downwards.
    /// </summary>
    [Theory]
    [InlineData(CardSortType.ReceiveDay, true, "21 11 12 31 41 51 61")]
    [InlineData(CardSortType.Name, true, "61 51 41 31 21 11 12")]
    [InlineData(CardSortType.School, false, "51 31 12 11 61 41 21")]
    [InlineData(CardSortType.Level, false, "12 11 31 21 41 61 51")]
    [InlineData(CardSortType.Rarity, true, "21 51 31 61 12 11 41")]
    [InlineData(CardSortType.Offence, false, "11 12 31 41 21 61 51")]
    // The character's position counts, not the card's.
    [InlineData(CardSortType.Position, true, "11 12 21 31 41 51 61")]
    // 50 of 100 is more than 60 of 200; a maximum of 0 counts as no trust.
    [InlineData(CardSortType.Reliability, false, "41 21 11 31 61 51 12")]
    [InlineData(CardSortType.Bonus, false, "61 51 41 31 21 12 11")]
    [InlineData((CardSortType)99, false, "21 11 12 31 41 51 61")]
    public void Cards_sort_by_their_key_and_then_by_sort_id(CardSortType type, bool isAscending, string order) =>
        Assert.Equal(order, Order(new CardListModel(), new(type, isAscending)));

    /// <summary>
    /// The filter's numbers are not the table's values: position 1 finds the cards with
    /// CardAttribute 2, and rarity 1 those with Rarity 4. Values are taken in the order given, so
    /// "4 2" puts 51 and 61 before 21 and 41. With a filter length of 4 the Possess group has no
    /// effect.
    /// </summary>
    [Theory]
    [InlineData(CardFilterType.Position, "1", 4, "11 12 71 81")]
    [InlineData(CardFilterType.Position, "4 2", 4, "51 61 21 41")]
    [InlineData(CardFilterType.Rarity, "1", 4, "11 41 71 81")]
    [InlineData(CardFilterType.School, "1", 4, "21 41 61 81")]
    [InlineData(CardFilterType.Year, "1", 4, "21 51 81")]
    [InlineData(CardFilterType.Year, "7", 4, "")]
    [InlineData(CardFilterType.Possess, "2", 5, "81")]
    [InlineData(CardFilterType.Possess, "2", 4, "11 12 21 31 41 51 61 71 81")]
    public void A_filter_lists_the_cards_of_each_value_in_turn(CardFilterType group, string values, int groups, string cards)
    {
        var album = new CardAlbumListModel(1, EAlbumType.Gallery);
        album.SetCardFilterLength(groups);
        Assert.Equal(cards, Order(album, new((CardSortType)99), new() { [group] = Ids(values) }));
    }

    [Fact]
    public void Groups_narrow_one_another_and_unowned_cards_sort_apart()
    {
        Assert.Equal("11", Order(new CardListModel(), default, new() { [CardFilterType.Rarity] = [1], [CardFilterType.Position] = [1] }));
        Assert.StartsWith("81 11 12", Order(new CardAlbumListModel(1, EAlbumType.Gallery), new(CardSortType.Possess, true)));
        Assert.EndsWith("61 71 81", Order(new CardAlbumListModel(1, EAlbumType.Gallery), new(CardSortType.Possess, false)));
        Assert.Equal("11 12", Order(new CardAlbumListModel(1, EAlbumType.Profile), new(CardSortType.Level)));
    }

    [Theory]
    [InlineData(false, "41 11 61 51 21 31 12")]
    [InlineData(true, "51 21 31 12 41 11 61")]
    public void Deck_members_stand_apart_once_each_in_deck_order(bool isOrganizing, string order)
    {
        // 41 and 11 come from deck 1 and 61 from deck 2; the rest are sorted by level. While
        // organizing, the two blocks change places.
        GiveDeck(1, "41 0 11 0 0", "0 0 0 0 0");
        GiveDeck(2, "11 0 0 0 0", "61 0 0 0 0");
        Assert.Equal(order, Order(new CardListModel(), new(CardSortType.Level, true, isOrganizing)));
    }

    [Fact]
    public void Members_of_a_closed_events_deck_cannot_be_stored_but_do_not_stand_apart()
    {
        GiveDeck(1, "41 0 0 0 0", "0 0 0 0 0");
        Receive(
            """
            "u_event_doubles_deck":[{"id":1,"number":1,"starting_card_id_1":31,"starting_card_id_2":0}]
            """
        );
        var model = new CardListModel();
        Assert.StartsWith("41 51", Order(model, new(CardSortType.Level, true)));
        Assert.Equal([false, false, true], Ids("41 31 61").Select(model.CanStore));
    }

    [Fact]
    public void A_picked_card_of_the_waiting_room_stays_listed_whatever_the_filter()
    {
        var room = new WaitingRoomCardListModel();
        CardFilterSetting keepers = new() { [CardFilterType.Position] = [4] };
        // Nothing shows: 51 and 61 pass the filter but are not in storage, and 71 is stored but
        // has another position.
        Assert.Equal("", Order(room, default, keepers));
        room.SelectCard(71);
        Assert.Equal("71", Order(room, default, keepers));
    }

    /// <summary>
    /// In floating point, 57 / 100 * 100 gives 56.99999999999999, which would be cut to 56.
    /// </summary>
    [Fact]
    public void Trust_that_is_a_whole_percentage_is_not_rounded_down() => Assert.Equal(57, QV.Rules.CardRules.Trust(57, 100));

    [Fact]
    public void A_damaged_stored_filter_keeps_its_numbers() => Assert.Equal([1, 3], CardFilterDialog.ConvertStringToList("1,x,,3"));
}
