namespace QV.Home.PresentBox;

/// <summary>Makes a button the way into the present box. It is locked while the box is the screen.</summary>
public sealed class TransitionToPresentBoxScene(Button button) : Component, IFrame
{
    protected override void OnStarted() => OnTap(button, static () => Go(SceneConstants.PRESENT_BOX));

    public void Frame() => button.IsInteractable = SceneTransitioner.Instance.CurrentMainScene?.GetSceneName != SceneConstants.PRESENT_BOX;
}
