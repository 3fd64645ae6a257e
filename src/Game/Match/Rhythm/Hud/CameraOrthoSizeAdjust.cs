namespace QV.DorAzuv;

/// <summary>Keeps the whole lane in view: in a window narrower than the reference, the canvas shows more above.</summary>
public sealed class CameraOrthoSizeAdjust : Component
{
    public Vector2 ReferenceResolution { get; init; } = new(Lane.HalfWidth * 2, 1080);

    protected override void OnCreated()
    {
        if (Object.Get<Canvas>() is { } canvas && ReferenceResolution != Vector2.Zero)
        {
            canvas.Reference = ReferenceResolution;
            canvas.Fit = Fit.Expand;
        }
    }
}
