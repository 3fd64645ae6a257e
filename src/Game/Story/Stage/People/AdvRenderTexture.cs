namespace QV.ADV;

/// <summary>
/// The image of a layer, in one colour for all its characters. They tint themselves and are drawn straight onto the stage; only
/// a partly transparent image goes through a texture.
/// </summary>
public sealed class AdvRenderTexture : Component
{
    readonly FlatGroup flat = new();
    readonly CanvasGroup visibility = new();
    Color color = Color.White;

    protected override void OnAttached() => this.With(flat).With(visibility);

    public Color GetColor() => color;

    public void SetColor(Color value)
    {
        color = value;
        flat.Alpha = value.A;
        visibility.Alpha = value.A > 0 ? 1 : 0;
    }

    public void SetImageColor(Color start, Color end, float t) => SetColor(Color.Mix(start, end, Math.Clamp(t, 0, 1)));

    public void SetImage(bool isActive) => Object.IsActive = isActive;
}
