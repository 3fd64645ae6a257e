namespace QV.UI;

/// <summary>Opens the top screen of one kind of event.</summary>
public interface IEventSceneTransfer
{
    Task SceneTransition(int eventId);
}
