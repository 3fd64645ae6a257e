namespace QV.UI;

/// <summary>The way from an event's banner to the vote. The screen finds the open vote by itself.</summary>
public sealed class EventVoteTransfer : IEventSceneTransfer
{
    public Task SceneTransition(int eventId) => Go(SceneConstants.EVENT_VOTE);
}
