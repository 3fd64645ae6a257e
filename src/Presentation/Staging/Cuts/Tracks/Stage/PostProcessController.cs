namespace QV.Timeline;

/// <summary>A lens: the distance that is sharp, the f-number, and the focal length in millimetres.</summary>
public readonly record struct DepthOfField(float FocusDistance, float Aperture = 9, float FocalLength = 65)
{
    /// <summary>The distance in metres from the focus to full blur: 7 with the standard lens.</summary>
    public float Depth => 7 * (Aperture / 9) * (65 / FocalLength);
}

/// <summary>Combines the picture effects that the clips of a cut motion set on its camera.</summary>
public sealed class PostProcessController(Camera3D camera) : Component
{
    /// <summary>Null switches the effect off.</summary>
    public DepthOfField? DepthOfField
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    }

    /// <summary>Tint, saturation and bloom.</summary>
    public Effects Grade
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = Effects.None;

    void Apply() => camera.Effects = DepthOfField is { } lens ? Grade with { Focus = lens.FocusDistance, FocusDepth = lens.Depth } : Grade;
}
