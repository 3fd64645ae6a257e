using QV.Sound;

namespace QV.Anim2D;

/// <summary>Lip sync for drawn figures.</summary>
public static class A2DLipSync
{
    /// <summary>How far the playing voice opens a mouth, from 0 to 1.</summary>
    public static float GetMouthInfo() => RIVudadAroduvo.Instance?.GetMouthInfo() ?? 0;
}
