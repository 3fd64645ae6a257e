/*
 * Finds the player's normal and event decks by number, adds up the strength of a deck's cards and
 * works out the pair levels among its starters. The lookups read the player's data at each call,
 * so before that data exists they find no deck instead of failing. Strength and pair levels work
 * on lists of card ids, so they do not need a stored deck.
 */
namespace QV.Utility;

/// <summary>Rules for the player's decks.</summary>
public static class DeckUtility
{
    /// <summary>The fraction of a bench card's strength that counts.</summary>
    const float BENCH_BASE = 0.3f;

    static IEnumerable<UDeckDO> Decks => ProxyBase.Data?.Deck.Values ?? [];
    static IEnumerable<UEventDoublesDeckDO> EventDecks => ProxyBase.Data?.EventDoublesDeck.Values ?? [];

    public static UDeckDO? GetDeckInfo(int number) => Decks.FirstOrDefault(deck => deck.Number == number);

    public static bool IsDeckInfo(int number) => GetDeckInfo(number) != null;

    public static UEventDoublesDeckDO? GetEventDoublesDeckInfo(int number) => EventDecks.FirstOrDefault(deck => deck.Number == number);

    public static bool IsEventDoublesDeckInfo(int number) => GetEventDoublesDeckInfo(number) != null;

    /// <summary>True if no starter is missing. The bench may be empty.</summary>
    public static bool IsFillStartingMember(int number) =>
        GetDeckInfo(number)?.StartingMemberCardIdList.TrueForAll(static card => card != 0) ?? false;

    /// <summary>The strength of a deck. A card counts once for each list that contains it.</summary>
    public static DeckPower CalcParameter(IReadOnlyList<int> startingMemberList, IReadOnlyList<int> benchMemberList, UserGetDO? user = null)
    {
        // The master value is a percentage: 20 becomes 0.2.
        float mentalShare = DatabaseManager.Instance.MentalShare / 100f;
        var sum = new DeckPower();
        // The loop runs over the user's own cards, so an id in the lists that is not among them
        // adds nothing.
        foreach (var card in (user ?? ProxyBase.Data)?.Card.Values ?? [])
        {
            if (startingMemberList.Contains(card.CardId))
                sum += Strength(card, static value => value, mentalShare);
            if (benchMemberList.Contains(card.CardId))
                sum += Strength(card, static value => value * BENCH_BASE, mentalShare);
        }
        return sum;
    }

    static DeckPower Strength(UCardDO card, Func<float, float> counted, float mentalShare)
    {
        // Rounds down for each card and value before the sum: two bench cards with 55 offense give
        // 16 + 16 = 32, not 33.
        int Whole(float value) => (int)MathF.Floor(counted(value));
        int mental = card.TotalStatusMental;
        // The last value takes its share from the full mental value, before the bench factor and
        // rounding: 90 on the bench with a share of 0.2 gives 18 * 0.3 = 5.4, so 5.
        return new(
            Whole(card.TotalStatusOffense),
            Whole(card.TotalStatusDefense),
            Whole(card.TotalStatusPhysical),
            Whole(mental),
            Whole(mentalShare * mental)
        );
    }

    /// <summary>The level of a pair of characters; the lowest is 1.</summary>
    public static int GetCombinationLv(int charaId1, int charaId2) =>
        DatabaseManager.Instance.Pair(charaId1, charaId2) is { } pair ? Math.Max(StoryMaster.GetCombinationPoint(pair.Id), 1) : 1;

    /// <summary>For each starter's character, the pair level with each of the others.</summary>
    public static Dictionary<int, Dictionary<int, int>> GetCombinationLvList(IReadOnlyList<int> starterCardList)
    {
        var cards = DatabaseManager.Instance.CardMasterTable;
        // Ids without a card master row become null and OfType drops them. Distinct is needed
        // because two cards may show the same character, and ToDictionary throws on a repeated
        // key.
        var characters = starterCardList.Select(id => cards.FindById(id)?.CharacterId).OfType<int>().Distinct().ToArray();
        // Each pair is entered under both characters, so three characters give three entries with
        // two levels each. A lone character gets an empty inner dictionary.
        return characters.ToDictionary(
            static one => one,
            one => characters.Where(other => other != one).ToDictionary(static other => other, other => GetCombinationLv(one, other))
        );
    }

    public static Dictionary<int, Dictionary<int, int>> GetCombinationLvList(UDeckDO deck) =>
        GetCombinationLvList(deck.StartingMemberCardIdList);

    public static Dictionary<int, Dictionary<int, int>> GetCombinationLvList(UEventDoublesDeckDO deck) =>
        GetCombinationLvList(deck.StartingMemberCardIdList);
}
