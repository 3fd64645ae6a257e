using QV.CardDeck;
using static QV.QVConstants.App.CardDeck;
using static QV.QVConstants.EventDoubles.CardDeck;

namespace QV.EventDoublesCardDeck;

/// <summary>Forms an event deck from the strongest cards. Of equal ones the first wins; a slot for which no card is left stays 0.</summary>
/// <param name="usable">The player's cards that are not stored, in the order of his table.</param>
public sealed class DoublesAutoFormation(IEnumerable<(int CardId, int CharacterId, int Value)> usable)
{
    readonly (int CardId, int CharacterId, int Value)[] pool = [.. usable.OrderByDescending(static card => card.Value)];

    public static DoublesAutoFormation Of(IEnumerable<UCardDO> owned) =>
        new(
            from card in owned
            where card.IsStorage == 0 && card.MstCard != null
            select (card.CardId, card.MstCard!.CharacterId, AutoFormation.GetTotalCardValue(card))
        );

    public DoublesDeck AutoCardDeck(DoublesDeck deck, AutoFormationType type)
    {
        if (type != AutoFormationType.BenchMember)
            deck = deck with { StartingCards = AutoSelectMainCardLogic(type == AutoFormationType.All ? [] : deck.BenchCards) };
        return type == AutoFormationType.StartingMember ? deck : deck with { BenchCards = AutoSelectSubCardLogic(deck.StartingCards) };
    }

    /// <summary>Two different characters, neither of whom sits on the bench.</summary>
    int[] AutoSelectMainCardLogic(IReadOnlyList<int> subCards)
    {
        var benched = pool.Where(card => subCards.Contains(card.CardId)).Select(static card => card.CharacterId);
        return Slots(pool.ExceptBy(benched, static card => card.CharacterId).Select(static card => card.CardId), TEAM_MEMBER_MAX);
    }

    int[] AutoSelectSubCardLogic(IReadOnlyList<int> mainCards) =>
        Slots(pool.Select(static card => card.CardId).Except(mainCards), TEAM_BENCH_MAX);

    static int[] Slots(IEnumerable<int> cards, int count) => [.. cards.Concat(new int[count]).Take(count)];
}
