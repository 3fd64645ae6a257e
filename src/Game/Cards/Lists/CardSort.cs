/*
 * Turns a chosen sort type and direction into an ordered sequence of cards. Apply picks a key for
 * the type and mostly hands it to By, which sorts through Order and breaks ties by SortId; the
 * sorts for possession and event bonus call Order with tie-breaks of their own. The LINQ sorts are
 * lazy, so nothing is ordered until CardListModelBase copies the result into a list.
 */
using static QV.QVConstants.App.Card;

namespace QV.CardList;

/// <param name="IsOrganizing">Lists that set deck members apart put them last rather than first.</param>
public readonly record struct CardSort(CardSortType Type = CardSortType.ReceiveDay, bool IsAscending = true, bool IsOrganizing = false)
{
    /// <summary>A stable sort. An unknown type leaves the order as it is.</summary>
    public IEnumerable<UCardDO> Apply(IEnumerable<UCardDO> cards) =>
        Type switch
        {
            CardSortType.ReceiveDay => By(cards, static card => card.Id),
            CardSortType.Name => By(
                cards,
                static card => $"{card.MstChara?.LastNameRuby}\0{card.MstChara?.FirstNameRuby}",
                StringComparer.Ordinal
            ),
            CardSortType.School => By(cards, static card => card.MstChara?.SchoolId ?? 0),
            CardSortType.Level => By(cards, static card => card.CardLevel),
            CardSortType.Rarity => By(cards, static card => card.MstCard?.Rarity ?? 0),
            CardSortType.Position => By(cards, static card => card.MstChara?.Position ?? 0),
            CardSortType.Offence => By(cards, static card => card.StatusOffense),
            CardSortType.Defence => By(cards, static card => card.StatusDefense),
            CardSortType.Physical => By(cards, static card => card.StatusPhysical),
            CardSortType.Mental => By(cards, static card => card.StatusMental),
            CardSortType.Reliability => By(cards, GetReliabilityRatio),
            CardSortType.GrowRate => By(cards, static card => card.CardGrowRate),
            CardSortType.Possess => Order(cards, static card => card.CardLevel >= 0).ThenBy(SortId),
            CardSortType.Bonus => ByBonus(cards, QVConstants.Event.GetInSessionEvents()),
            _ => cards,
        };

    /// <summary>
    /// The cast to float comes before the division, so 30 of 120 gives 0.25 and not 0. A card
    /// without master data or with a maximum of 0 gets 0, which also keeps the division from
    /// meeting a zero.
    /// </summary>
    public static float GetReliabilityRatio(UCardDO card) =>
        card.MstCard is { ReliabilityMax: > 0 and var most } ? (float)card.CardReliability / most : 0;

    /// <summary>
    /// Cards without master data tie on 0 and so keep their given order among themselves.
    /// </summary>
    static int SortId(UCardDO card) => card.MstCard?.SortId ?? 0;

    /// <summary>
    /// A null comparer means the default one of the key type. For Possess, false sorts before true,
    /// so ascending puts cards with a negative level first, while the ThenBy after it runs upwards
    /// in both directions.
    /// </summary>
    IOrderedEnumerable<UCardDO> Order<T>(IEnumerable<UCardDO> cards, Func<UCardDO, T> key, IComparer<T>? comparer = null) =>
        IsAscending ? cards.OrderBy(key, comparer) : cards.OrderByDescending(key, comparer);

    /// <summary>
    /// CreateOrderedEnumerable does the work of ThenBy but takes the direction as a flag, so the
    /// tie-break turns round with the main key. Levels 5, 5, 3 with SortId 1, 2, 9 come out
    /// descending as SortId 2, 1, 9.
    /// </summary>
    IEnumerable<UCardDO> By<T>(IEnumerable<UCardDO> cards, Func<UCardDO, T> key, IComparer<T>? comparer = null) =>
        Order(cards, key, comparer).CreateOrderedEnumerable(SortId, null, !IsAscending);

    /// <summary>
    /// The tuple compares the bonus first and the card id second, both in the chosen direction;
    /// SortId plays no part.
    /// </summary>
    IEnumerable<UCardDO> ByBonus(IEnumerable<UCardDO> cards, IReadOnlyList<EventMaster> events) =>
        Order(cards, card => (QVConstants.Event.GetCardSkillBonusEffectValue(card.CardId, card.LimitBreakCount, events), card.CardId));
}
