using QV.Temporary;

namespace QV.UI;

public sealed class EventStoryTopSceneTransfer : IEventSceneTransfer
{
    public Task SceneTransition(int eventId)
    {
        TemporaryVariable.EventDoublesPlayerCardDetail.isPrevSceneEventDoubles = false;
        return Go(SceneConstants.STORY_EVENT_TOP, new StoryEventTopArgs(eventId));
    }
}
