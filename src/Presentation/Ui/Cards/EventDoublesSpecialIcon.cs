using static QV.QVConstants.EventDoubles.Common;

namespace QV.Card;

/// <summary>Marks the cards with an event skill while a two-on-two event runs: with a medal for more points, with an arrow for a status.</summary>
public sealed class EventDoublesSpecialIcon() : EventCardMark(nameof(EventDoublesSpecialIcon), Tone.Good)
{
    public void SetIconViewInCardSmallIcon(int cardId)
    {
        Object.IsActive = EventCards.Now.Doubles.TryGetValue(cardId, out bool isScore);
        Sign.Mark = Parts.Icon(isScore ? "medal" : "up");
    }

    public void SetIconViewInCardListView(int cardId) => Show(cardId, DOUBLES_CARD_LIST_ICON_POS);

    public void SetIconViewInSubDeck(int cardId) => Show(cardId, DOUBLES_CARD_SMALL_ICON_POS, DOUBLES_STORY_EVENT_ICON_SMALL_SIZE);

    public void SetIconViewInAssist(int cardId) => Show(cardId, DOUBLES_CARD_ASSIST_ICON_POS);

    public void SetIconViewInMatchInfo(int cardId) => Show(cardId, DOUBLES_CARD_SUB_ASSIST_ICON_POS);

    public void SetIconViewInOtherPlayer(int cardId) => Show(cardId, DOUBLES_CARD_OTHER_PLAYER_ICON_POS);

    void Show(int cardId, Vector2 position, float size = DOUBLES_STORY_EVENT_ICON_SIZE)
    {
        SetIconViewInCardSmallIcon(cardId);
        Place(position, size);
    }
}
