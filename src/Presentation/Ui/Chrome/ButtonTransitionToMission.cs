namespace QV.UI;

/// <summary>Makes a button the way to the missions. It is locked while they are the screen.</summary>
public sealed class ButtonTransitionToMission(Button button) : Component, IFrame
{
    protected override void OnStarted() => OnTap(button, static () => Go(SceneConstants.MISSION));

    public void Frame() => button.IsInteractable = SceneTransitioner.Instance.CurrentMainScene?.GetSceneName != SceneConstants.MISSION;
}
