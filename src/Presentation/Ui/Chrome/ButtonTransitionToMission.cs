namespace QV.UI;

/// <summary>Opens the missions when the button is tapped. The button is locked while they are shown.</summary>
public sealed class ButtonTransitionToMission(Button button) : Component, IFrame
{
    protected override void OnStarted() => OnTap(button, static () => QVSystemScene.GetInstance()!.GoTo(SceneConstants.MISSION));

    public void Frame() => button.IsInteractable = SceneTransitioner.Instance.CurrentMainScene?.GetSceneName != SceneConstants.MISSION;
}
