/*
 * Freezes the picture in an image in one of two ways: as a copy of the drawn screen, or as one
 * frame of a camera of its own, drawn into a render target. For the second way, CopyComponentValue
 * gives that camera the view to capture and so has to run first. Both ways show the image only
 * after the frame's end, and the SetMask methods hide it.
 */
namespace QV.Match;

/// <summary>Shows a still picture of the match, over which a transition can play while the scene changes.</summary>
public sealed class ScreenShotTransitionController : SceneView
{
    const int Order = MatchLayers.Disadvantage - 1;

    readonly Image still = Image("Still");
    readonly Camera3D renderTextureCamera = new();
    /// <summary>
    /// Owned here and null until the first CapTrueScreen. Each new copy replaces and disposes the
    /// one before.
    /// </summary>
    PictureSprite? screen;

    protected override SceneObject Build()
    {
        var camera = new SceneObject("CaptureCamera", renderTextureCamera) { IsActive = false };
        still.At(Fill).With(new Canvas { Order = Order, TakesHits = false }).Object.IsActive = false;
        return Group("ScreenShotTransition", still, camera);
    }

    /// <summary>Captures the whole screen as it was drawn in this frame.</summary>
    public async Task CapTrueScreen()
    {
        await Wait.EndOfFrame(Lifetime);
        var taken = new PictureSprite(App.Current.Drawing.Soften(int.MaxValue, shrink: 1, blur: 0));
        // The new copy already exists here, so a failed capture leaves the shown picture intact.
        screen?.Dispose();
        still.Sprite = screen = taken;
        still.Object.IsActive = true;
    }

    /// <summary>Captures one frame of the capture camera.</summary>
    public async Task RenderTextureCapTrueScreen()
    {
        // Created at the first capture and reused by later ones, until OnDestroyed releases it.
        var target = renderTextureCamera.Target ??= App.Current.Drawing.Renderer.CreateTarget(Screen.Width, Screen.Height, hasDepth: true);
        // The camera draws only while it is active, so it is on just for the wait until the
        // frame's end.
        renderTextureCamera.Object.IsActive = true;
        await Wait.EndOfFrame(Lifetime);
        still.Sprite = new TextureSprite(target);
        still.Object.IsActive = true;
        renderTextureCamera.Object.IsActive = false;
    }

    /// <summary>Gives the capture camera the same view as another one.</summary>
    public void CopyComponentValue(Camera3D? targetCamera)
    {
        if (targetCamera == null)
            return;
        var own = renderTextureCamera;
        var other = targetCamera;
        own.Transform.Position = other.Transform.Position;
        own.Transform.Rotation = other.Transform.Rotation;
        own.FieldOfView = other.FieldOfView;
        own.Light = other.Light;
        own.Background = other.Background;
    }

    public void SetMaskInitialize() => still.Object.IsActive = false;

    public void SetMaskFinish() => still.Object.IsActive = renderTextureCamera.Object.IsActive = false;

    /// <summary>
    /// Returns before the picture is taken, as the capture goes on until the frame's end.
    /// </summary>
    public void StartPositionToMoveInGoal() => RenderTextureCapTrueScreen().Forget();

    public void MoveInGoalToMoveOutGoal() => SetMaskFinish();

    protected override void OnDestroyed()
    {
        screen?.Dispose();
        if (renderTextureCamera.Target is { } target)
            App.Current.Drawing.Renderer.Release(target);
    }
}
