namespace QV.UI;

/// <summary>Opens the vote from its event banner. The screen itself finds the open vote.</summary>
public sealed class EventVoteTransfer : IEventSceneTransfer
{
    public Task SceneTransition(int eventId) => Go(SceneConstants.EVENT_VOTE);
}
