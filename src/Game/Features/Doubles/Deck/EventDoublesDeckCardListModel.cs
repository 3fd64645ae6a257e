using QV.CardDeck.CardList;

namespace QV.EventDoublesCardDeck.EventDoublesCardList;

public sealed class EventDoublesDeckCardListModel(DeckCardListArgs slot)
    : DeckCardListModel(slot, new(DoublesDeck.Of(slot.DeckNo).StartingCards, DoublesDeck.Of(slot.DeckNo).BenchCards))
{
    protected override bool IsMainDeck => DeckNo == DoublesDeck.MainNumber;

    /// <summary>An event deck has no captain, so even the last starter of the main deck may leave his slot.</summary>
    public override DeckChoice SelectCard(int cardId) =>
        cardId == SelectedCardId
            ? new(Members with { Starters = [.. Members.Starters.Select(id => id == cardId ? 0 : id)] })
            : base.SelectCard(cardId);

    public override Task<Answer<UserGetDO>> UpdateDeckMembers(DeckMembers chosen, CancellationToken token)
    {
        var deck = DoublesDeck.Of(DeckNo) with { StartingCards = chosen.Starters, BenchCards = chosen.Bench };
        return (deck with { Name = EventDoublesCardDeckNameInput.GetTeamName(DeckNo) }).Save(token);
    }
}
