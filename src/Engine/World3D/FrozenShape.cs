namespace Engine;

/// <summary>A copy of a model in its pose at one moment, drawn translucently. It can be updated any number of times.</summary>
public sealed class FrozenShape(ModelView source) : IDisposable
{
    static readonly Shader Ghost = new("ghost");
    readonly SkinnedShape shape = new(source.Model);

    public void Freeze()
    {
        if (shape.Model != source.Model)
            return;
        shape.MarkStale();
        shape.Bend(source.Pose(), source.Material);
    }

    /// <param name="keepsPaint">True multiplies the tint by the model's own colours.</param>
    /// <param name="isMasked">True leaves out the pixels of shapes that are drawn by <see cref="DrawMask"/>.</param>
    public void Draw(WorldView view, Color tint, bool keepsPaint, bool addsLight, bool isMasked) =>
        Add(
            view,
            isMasked ? Phase.Masked : Phase.Glass,
            new(tint.R, tint.G, tint.B, tint.A),
            new(keepsPaint ? 1 : 0, addsLight ? 1 : 0, 0, 0)
        );

    /// <summary>
    /// Draws only depth. The first pass sets it to the nearest value, which keeps masked shapes off these pixels; the second one restores
    /// it.
    /// </summary>
    public void DrawMask(WorldView view)
    {
        Add(view, Phase.Mask, Vector4.Zero, Vector4.UnitZ);
        Add(view, Phase.ClearMask, Vector4.Zero, Vector4.Zero);
    }

    void Add(WorldView view, Phase phase, Vector4 tint, Vector4 look) =>
        view.Add(phase, Ghost, shape.Take(App.Current.Drawing.Renderer), null, 0, shape.Model.Solid, 1, [tint, look]);

    public void Dispose() => shape.Release();
}
