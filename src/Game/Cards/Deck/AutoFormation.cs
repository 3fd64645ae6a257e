using static QV.QVConstants.App.CardDeck;
using static QV.QVConstants.App.Deck;

namespace QV.CardDeck;

/// <summary>Forms a deck from the strongest cards. Of equally strong ones the card that came first wins; stored cards take no part.</summary>
public sealed class AutoFormation(IEnumerable<UCardDO> owned)
{
    readonly UCardDO[] pool =
    [
        .. owned.Where(static card => card.IsStorage == 0 && card.MstCard != null).OrderByDescending(GetTotalCardValue),
    ];

    /// <summary>Computed in single precision, as the rule says: double precision could put another card first.</summary>
    public static int GetTotalCardValue(UCardDO card) =>
        (int)(
            card.StatusPhysical * PHYSICAL_CORRECTION + (card.StatusOffense + card.StatusDefense) + card.StatusMental * MENTAL_CORRECTION
        );

    /// <summary>Null when there are not enough cards for the starting five.</summary>
    public CurrentDeckParameter? AutoCardDeck(CurrentDeckParameter deck, AutoFormationType type)
    {
        if (type != AutoFormationType.BenchMember)
        {
            if (AutoSelectMainCardLogic(type == AutoFormationType.All ? [] : deck.BenchCards) is not { } starters)
                return null;
            // The armband goes to the weakest starter.
            deck = deck with
            {
                StartingCards = [.. starters.Select(static card => card.CardId)],
                CaptainNumber = starters.IndexOf(starters.MinBy(GetTotalCardValue)!) + 1,
            };
        }
        if (type != AutoFormationType.StartingMember)
            deck = deck with { BenchCards = AutoSelectSubCardLogic(deck.StartingCards) };
        return deck.WithoutEmptyBench();
    }

    /// <summary>Four field players and then the goalkeeper, each another character and none of a character on the bench.</summary>
    public List<UCardDO>? AutoSelectMainCardLogic(IReadOnlyList<int> subCards)
    {
        var benched = pool.Where(card => subCards.Contains(card.CardId)).Select(CharacterOf).ToHashSet();
        var free = pool.Where(card => !benched.Contains(CharacterOf(card))).ToList();
        if (free.Find(static card => card.MstCard!.CardAttribute == (int)QVConstants.App.Chara.PositionType.Goleiro) is not { } keeper)
            return null;
        List<UCardDO> starters =
        [
            .. free.Where(card => CharacterOf(card) != CharacterOf(keeper)).DistinctBy(CharacterOf).Take(DECK_MEMBERS_MAX - 1),
            keeper,
        ];
        return starters.Count == DECK_MEMBERS_MAX ? starters : null;
    }

    /// <summary>The bench has no rule about characters. Slots that stay empty are 0.</summary>
    public int[] AutoSelectSubCardLogic(IReadOnlyList<int> mainCards) =>
        [.. pool.Select(static card => card.CardId).Except(mainCards).Concat(new int[DECK_MEMBERS_MAX]).Take(DECK_MEMBERS_MAX)];

    static int CharacterOf(UCardDO card) => card.MstCard!.CharacterId;
}
