namespace QV.ADV;

/// <summary>Fixed settings of the story stage.</summary>
public static class AdvConfig
{
    public const int RenderTextureSize = 1750;
    public const float DEFAULT_ANIM2D_CAMERA_SIZE = 2;
    public const string DefaultAnim2DLayerColor = "#999999FF";
    public const string DefaultFadeOutColor = "#FFFFFF00";
    public const string DefaultSpeakerColor = "#FFFFFFFF";

    /// <summary>The tint of people who are not speaking.</summary>
    public static Color GetDefaultAnim2DLayerColor() => DefaultAnim2DLayerColor.ToColor();

    public static Color GetDefaultSpeakerColor() => DefaultSpeakerColor.ToColor();

    public static Color GetDefaultFadeOutColor() => DefaultFadeOutColor.ToColor();
}
