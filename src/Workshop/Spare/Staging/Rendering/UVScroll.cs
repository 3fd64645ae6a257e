namespace QV.Shaders;

/// <summary>Shifts a material's picture up or down by an offset that an animation can change.</summary>
public sealed class UVScroll(Material targetMaterial) : Component, IFrame
{
    float offsetX;

    public float ScrollY { get; set; }

    protected override void OnCreated() => offsetX = targetMaterial.MainTextureOffset.X;

    public void Frame() => targetMaterial.MainTextureOffset = new(offsetX, ScrollY);
}
