/*
 * Stores the event id in the shared temporary state before the scene change, which passes no
 * argument.
 */
using QV.Temporary;

namespace QV.UI;

public sealed class EventDoublesTransfer : IEventSceneTransfer
{
    public Task SceneTransition(int eventId)
    {
        TemporaryVariable.EventDoubles.EventId = eventId;
        return Go(SceneConstants.EVENT_DOUBLES_TOP);
    }
}
