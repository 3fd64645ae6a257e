namespace QV.Home.LoginBonus;

/// <summary>Narrows the camera on its object when the window is wider than the reference.</summary>
public sealed class CameraPerspectiveFieldOfViewAdjust(Vector2 referenceResolution) : Component
{
    protected override void OnStarted()
    {
        if (Object.Get<Camera3D>() is { } camera)
            camera.FieldOfView /= BoxParticleSizeAdjuster.Widening(referenceResolution);
    }
}
