/*
 * Lays out the card list for a deck slot: the inherited page gets a foot with two buttons, and the
 * comparison dialog that the presenter opens before a card is replaced.
 */
using QV.Card;
using QV.CardList;

namespace QV.CardDeck.CardList;

public sealed class DeckCardListView() : CardListViewBase(static () => new CardImageLargeDeckCell(), enableOrganizing: true)
{
    public readonly QVButton SwitchInfoButton = Tile("ChangeView", "swap", Text("CARD_LIST_STATUS_VIEW"));
    public readonly QVButton FormationButton = Button("Formation", Text("CARD_LIST_FORMATION"), "check", Kind.Go);
    public readonly CardStatusComparisonDialog ComparisonDialog = new();

    protected override SceneObject Build() =>
        ListPage(
            "DeckCardList",
            Foot(SwitchInfoButton.At(Left, 0, 0, 246, 126), FormationButton.At(Left, 348, 0, 450, 96)),
            ComparisonDialog
        );

    /// <summary>
    /// Hides the button instead of disabling it, so a starter slot is saved only by choosing a
    /// card.
    /// </summary>
    public void SetFormationButton(bool isBench) => FormationButton.Object.IsActive = isBench;
}
