namespace QV.Shaders;

/// <summary>Shifts a material's picture up or down. The offset is set, not added up, so that an animation can drive it.</summary>
public sealed class UVScroll(Material targetMaterial) : Component, IFrame
{
    float offsetX;

    public float ScrollY { get; set; }

    protected override void OnCreated() => offsetX = targetMaterial.MainTextureOffset.X;

    public void Frame() => targetMaterial.MainTextureOffset = new(offsetX, ScrollY);
}
