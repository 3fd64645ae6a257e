using static QV.QVConstants.App.Card;

namespace QV.CardList;

/// <summary>The selected values of each filter group: the places of their toggles, from 1. A group without values does not narrow.</summary>
public sealed class CardFilterSetting : Dictionary<CardFilterType, IReadOnlyList<int>>
{
    /// <summary>The card attribute behind each position toggle.</summary>
    public static readonly IReadOnlyList<int> Positions = [2, 1, 3, 4];

    /// <summary>How many of the first groups narrow the list.</summary>
    public int CountActive(int groups) => this.Count(group => (int)group.Key < groups && group.Value.Count > 0);

    /// <param name="groups">The number of groups that the screen offers; the values of further ones are ignored.</param>
    public IEnumerable<UCardDO> Apply(IEnumerable<UCardDO> cards, int groups)
    {
        foreach (var type in Enum.GetValues<CardFilterType>().Take(groups))
            if (TryGetValue(type, out var values) && values.Count > 0)
                cards = values.SelectMany(value => cards.Where(card => Matches(card, type, value))).ToArray();
        return cards;
    }

    static bool Matches(UCardDO card, CardFilterType type, int value) =>
        type switch
        {
            CardFilterType.Position => value is >= 1 and <= 4 && card.MstCard?.CardAttribute == Positions[value - 1],
            CardFilterType.Rarity => value is >= 1 and <= CARD_RARITY_MAX && card.MstCard?.Rarity == CARD_RARITY_MAX + 1 - value,
            CardFilterType.School => card.MstChara?.SchoolId == value,
            CardFilterType.Year => value is >= 1 and <= 3 && card.MstChara?.SchoolYear == 4 - value,
            _ => value == (CardMaster.IsPossessCard(card.CardId) ? 1 : 2),
        };
}
