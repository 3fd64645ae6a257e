namespace QV.Home.LoginBonus;

/// <summary>Widens the box in which particles are born when the window is wider than the reference.</summary>
public sealed class BoxParticleSizeAdjuster(CanvasParticles particle, Vector2 referenceResolution) : Component
{
    protected override void OnStarted() => particle.RoomScale *= new Vector2(Widening(referenceResolution), 1);

    /// <summary>The window's aspect over the reference's; 1 for a window that is no wider, and without a reference.</summary>
    public static float Widening(Vector2 reference) =>
        reference == Vector2.Zero ? 1 : Math.Max(1, (float)Screen.Width / Screen.Height / (reference.X / reference.Y));
}
