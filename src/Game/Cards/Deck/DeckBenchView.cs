using QV.Card;
using static QV.CardListState;

namespace QV.CardDeck;

/// <summary>The small cards on the bench of a deck, 143 high.</summary>
/// <param name="slots">How many cards the bench has.</param>
/// <param name="step">From one card's left edge to the next one's; a card is 100 wide.</param>
public sealed class DeckBenchView(int slots, float step) : UIComponentBase
{
    readonly CardImageSmallController[] cards =
    [
        .. Enumerable.Range(1, slots).Select(static slot => new CardImageSmallController($"Bench{slot}")),
    ];

    protected override SceneObject Build() => Group("Bench", [.. cards.Select((card, i) => card.At(Left, i * step, 0, 100, 143))]);

    /// <param name="onDeckCardList">A slot was tapped: card id, slot and group.</param>
    /// <param name="onCardDetail">A card was held: its id and those of its group.</param>
    public void Show(
        IReadOnlyList<int> cardIds,
        Action<int, int, SelectMemberTypeState> onDeckCardList,
        Action<int, IReadOnlyList<int>> onCardDetail
    )
    {
        foreach (var (i, card) in cards.Index())
        {
            card.DeckCardInit(
                new(CardMaster.GetUserCardDO(cardIds[i]), i, IsSubCard: true),
                SelectMemberTypeState.BenchMember,
                cardIds,
                onDeckCardList,
                onCardDetail
            );
            card.SetSubDeckStoryEventIcon(cardIds[i]);
        }
    }
}
