namespace QV.Home.PresentBox;

/// <summary>Opens the present box when the button is tapped. The button is locked while the box is shown.</summary>
public sealed class TransitionToPresentBoxScene(Button button) : Component, IFrame
{
    protected override void OnStarted() => OnTap(button, static () => QVSystemScene.GetInstance()!.GoTo(SceneConstants.PRESENT_BOX));

    public void Frame() => button.IsInteractable = SceneTransitioner.Instance.CurrentMainScene?.GetSceneName != SceneConstants.PRESENT_BOX;
}
