using QV.Temporary;

namespace QV.UI;

/// <summary>The way from an event's banner to the vote. The screen finds the open vote by itself.</summary>
public static class EventVoteTransfer
{
    public static Task SceneTransition()
    {
        TemporaryVariable.EventDoublesPlayerCardDetail.isPrevSceneEventDoubles = false;
        return Go(SceneConstants.EVENT_VOTE);
    }
}
