/*
 * Adds a small picture of the card to the common episode row. Show lets the base fill the row and
 * then draws the card from the episode's CardId.
 */
using QV.Card;

namespace QV.Story;

sealed record StoryCharacterEpisodeCellData(StoryCardMaster Episode, Func<CancellationToken, Task> OnCallback)
    : StorySectionCellBaseData(Episode.Id, Episode.Section, Episode.Title, OnCallback);

/// <summary>The row of a card's episode, with the card in place of the number.</summary>
sealed class StoryCharacterEpisodeCell : StorySectionCellBase
{
    readonly CardImageSmallController card = new();

    protected override INode Lead() => Inert(card.At(Left, 96, 0, 84, 120));

    protected override void Show(StorySectionCellBaseData row)
    {
        base.Show(row);
        // The cast holds for rows made by StoryCardEpisodeModel, which fills this list.
        int cardId = ((StoryCharacterEpisodeCellData)row).Episode.CardId;
        // A card that the player does not own has no user data, so it is drawn at level 1.
        if (CardMaster.GetUserCardDO(cardId) != null)
            card.Init(cardId);
        else
            card.InitWithLevel(cardId, 1, 0);
    }
}
