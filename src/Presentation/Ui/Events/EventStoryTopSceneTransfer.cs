/*
 * Opens the story event's top screen, passing the event id on.
 */
namespace QV.UI;

public sealed class EventStoryTopSceneTransfer : IEventSceneTransfer
{
    public Task SceneTransition(int eventId) => Go(SceneConstants.STORY_EVENT_TOP, new StoryEventTopArgs(eventId));
}
