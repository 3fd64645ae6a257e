namespace Engine;

/// <summary>
/// Recolours its object and everything below it, including inner canvases. The matrix is applied to red, green and blue as a row vector;
/// its last row is added. Several filters apply from the inside out.
/// </summary>
public class ColorFilter(Matrix4x4 matrix) : Component
{
    static readonly Vector3 Luminance = new(0.299f, 0.587f, 0.114f);

    public static readonly Matrix4x4 Gray = Toned(Vector3.One);
    public static readonly Matrix4x4 Sepia = Toned(new(1.2f, 1, 0.74f));
    public static readonly Matrix4x4 Negative = Matrix4x4.CreateScale(-1) * Matrix4x4.CreateTranslation(Vector3.One);
    public static readonly Matrix4x4 Black = Matrix4x4.CreateScale(0);

    /// <summary>Converts to grey and multiplies by a colour.</summary>
    public static Matrix4x4 Toned(Vector3 tone) =>
        Matrix4x4.Create(
            new Vector4(tone * Luminance.X, 0),
            new Vector4(tone * Luminance.Y, 0),
            new Vector4(tone * Luminance.Z, 0),
            Vector4.UnitW
        );

    Matrix4x4 Matrix { get; } = matrix;

    protected override void OnEnabled() => Repaint();

    protected override void OnDisabled() => Repaint();

    void Repaint()
    {
        Object.MarkRedraw();
        foreach (var canvas in Object.GetAllBelow<Canvas>())
            canvas.MarkChanged();
    }

    /// <summary>Combines the filters of an object with those that already apply to it.</summary>
    internal static Matrix4x4? On(SceneObject node, Matrix4x4? outer)
    {
        for (int i = node.Components.Count - 1; i >= 0; i--)
            if (node.Components[i] is ColorFilter { IsRunning: true } filter)
                outer = filter.Matrix * (outer ?? Matrix4x4.Identity);
        return outer;
    }

    internal static Matrix4x4? Above(SceneObject node) => node.Parent is { } parent ? On(parent, Above(parent)) : null;
}
