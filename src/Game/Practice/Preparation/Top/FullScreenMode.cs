namespace QV.Practice;

/// <summary>The player's resources over the locker room. They and all bars are hidden while the room fills the screen.</summary>
public sealed class FullScreenMode : SceneView
{
    const float DURATION_FADE_TIME = 0.17f;

    public readonly MenuHeader PlayerInfo = new();

    /// <summary>Covers the room during the full screen.</summary>
    public readonly QVButton EndFullScreenModeBtn = Area("EndFullScreen");
    readonly CanvasGroup playerInfoGroup = new();
    Tween? fade;

    protected override SceneObject Build()
    {
        EndFullScreenModeBtn.Object.IsActive = false;
        EndFullScreenModeBtn.SetAnimationEnable(false);
        return Group("FullScreenMode", Group("PlayerInfo", PlayerInfo).With(playerInfoGroup), EndFullScreenModeBtn.At(Fill));
    }

    public void StartFullScreenMode() => Show(hasBars: false);

    public void EndFullScreenMode() => Show(hasBars: true);

    void Show(bool hasBars)
    {
        fade?.Kill();
        EndFullScreenModeBtn.Object.IsActive = !hasBars;
        playerInfoGroup.TakesHits = hasBars;
        fade = playerInfoGroup.FadeTo(hasBars ? 1 : 0, DURATION_FADE_TIME).Start();
        QVSystemScene.GetInstance()!.SetVisible(hasBars, hasBars);
    }
}
