namespace QV;

/// <summary>Shifts the pattern over an image, which is its child "_BlendTex". Without that child it switches itself off.</summary>
public sealed class SpritesMaskBlendController : Component, IFrame
{
    RawImage? blend;

    public required Image TargetImage { get; init; }
    public Vector2 ImageOffset { get; set; }

    protected override void OnCreated()
    {
        blend = TargetImage.Object.Find("_BlendTex")?.Get<RawImage>();
        IsEnabled = blend != null;
    }

    public void Frame()
    {
        if (blend != null && blend.Uv.Min != ImageOffset)
            blend.Uv = blend.Uv with { X = ImageOffset.X, Y = ImageOffset.Y };
    }
}
