using QV.Card;
using QV.CardDeck;
using R3;

namespace QV.Match.Lobby;

/// <summary>The starters of a team with the marks of captain and goalkeeper. Only a team of five has a goalkeeper, its last.</summary>
public sealed class StarterRow(string name, float cardWidth, int slots = QVConstants.Match.InGame.TEAM_MEMBER_MAX) : SceneView
{
    readonly OtherPlayerCardDeckCellController[] cells =
    [
        .. Enumerable.Range(0, slots).Select(i => new OtherPlayerCardDeckCellController($"{name}{i}")),
    ];

    /// <summary>The slot of a card that is held.</summary>
    public Observable<int> Held => cells.Select(static (cell, i) => cell.OnLongPressCardObservable().Select(_ => i)).Merge();

    protected override SceneObject Build()
    {
        var size = CardImageSmallController.SizeFor(cardWidth);
        return Group(name, Across(15, [.. cells.Select(cell => cell.WithSize(size.X, size.Y))]));
    }

    public void Show(IReadOnlyList<LeagueCardInfoVO> cards, int captainCardId) =>
        Show([.. cards.Select(card => (card.card_id, card.card_level, card.image_type, card.card_id == captainCardId))]);

    /// <summary>The player's own cards.</summary>
    /// <param name="captainNumber">The captain's slot, from 1.</param>
    public void Show(IReadOnlyList<int> cardIds, int captainNumber) =>
        Show([
            .. cardIds
                .Select(CardMaster.GetUserCardDO)
                .Select((card, i) => (card?.CardId ?? 0, card?.CardLevel ?? 0, card?.ImageType ?? 0, i + 1 == captainNumber)),
        ]);

    void Show((int CardId, int Level, int ImageType, bool IsCaptain)[] members)
    {
        foreach (var (i, cell) in cells.Index())
        {
            cell.Object.IsActive = i < members.Length;
            if (i >= members.Length)
                continue;
            var (cardId, level, imageType, isCaptain) = members[i];
            bool isGoalkeeper = slots == QVConstants.Match.InGame.TEAM_MEMBER_MAX && i == Math.Min(members.Length, slots) - 1;
            cell.Initialize(cardId, level, imageType, isCaptain, isGoalkeeper);
            cell.SetEventSkillIcon(cardId);
        }
    }
}
