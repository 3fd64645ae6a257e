/*
 * Shows the mark if EventCards lists the card for the open story event, and places it to suit the
 * view. Most views go through Show, which decides visibility first and then position and size.
 */
using QV.Card;
using static QV.QVConstants.StoryEvent.Common;

namespace QV.StoryEvent;

/// <summary>Marks the cards that have a skill for the running story event.</summary>
public sealed class StoryEventIcon() : EventCardMark(nameof(StoryEventIcon), Tone.Coral)
{
    public void SetCardListView(int cardId, bool isStatus)
    {
        if (isStatus)
            Object.IsActive = false;
        else
            Show(cardId, CARD_LIST_ICON_POS);
    }

    /// <summary>
    /// The set is empty while no story event is open, so the mark is then hidden whatever the card.
    /// </summary>
    public void SetSmallCardIconView(int cardId) => Object.IsActive = EventCards.Now.Story.Contains(cardId);

    public void SetSubDeckSmallCardIconView(int cardId) => Show(cardId, CARD_SMALL_ICON_POS, STORY_EVENT_ICON_SMALL_SIZE);

    public void SetAssistSmallCardIconView(int cardId) => Show(cardId, CARD_ASSIST_ICON_POS);

    public void SetMatchInfoSmallCardIconView(int cardId) => Show(cardId, CARD_SUB_ASSIST_ICON_POS);

    public void SetOtherPlayerSmallCardIconView(int cardId) => Show(cardId, CARD_OTHER_PLAYER_ICON_POS);

    void Show(int cardId, Vector2 position, float size = STORY_EVENT_ICON_SIZE)
    {
        SetSmallCardIconView(cardId);
        // Without an open event the mark is already hidden, so its old place can stay.
        if (EventCards.Now.IsStoryEventOpen)
            Place(position, size);
    }
}
