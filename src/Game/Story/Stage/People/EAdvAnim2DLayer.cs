namespace QV.ADV;

/// <summary>The layer in which a character stands decides how he shows. Scripts name layers by number.</summary>
public enum EAdvAnim2DLayer
{
    /// <summary>Dimmed: he listens.</summary>
    Anim2D,

    /// <summary>Hidden.</summary>
    FadeAnim2D,
    SpeakerAnim2D,
    FadeInAnim2D,
    FadeOutAnim2D,
    FadeInSpeakerAnim2D,
    FadeOutSpeakerAnim2D,
    BenchCharacter,
}

public static class EAdvAnim2DLayerExtend
{
    /// <summary>Only those who stand in full view can be dimmed or highlighted.</summary>
    public static bool IsChangeMaskLayerType(this EAdvAnim2DLayer layer) =>
        layer is EAdvAnim2DLayer.Anim2D or EAdvAnim2DLayer.SpeakerAnim2D;
}
