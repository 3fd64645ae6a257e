namespace Engine;

/// <summary>A model as it stood at one moment, to be drawn translucent. It may be frozen anew any number of times.</summary>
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

    /// <param name="keepsPaint">The tint is multiplied onto the model's own colours.</param>
    /// <param name="isMasked">It stays off the pixels of the shapes that are drawn by <see cref="DrawMask"/>.</param>
    public void Draw(WorldView view, Color tint, bool keepsPaint, bool addsLight, bool isMasked) =>
        Add(
            view,
            isMasked ? Phase.Masked : Phase.Glass,
            new(tint.R, tint.G, tint.B, tint.A),
            new(keepsPaint ? 1 : 0, addsLight ? 1 : 0, 0, 0)
        );

    /// <summary>Draws no colour: first as near as can be, and after the masked shapes once more where it stands.</summary>
    public void DrawMask(WorldView view)
    {
        Add(view, Phase.Mask, Vector4.Zero, Vector4.UnitZ);
        Add(view, Phase.ClearMask, Vector4.Zero, Vector4.Zero);
    }

    void Add(WorldView view, Phase phase, Vector4 tint, Vector4 look) =>
        view.Add(phase, Ghost, shape.Take(App.Current.Drawing.Renderer), null, 0, shape.Model.Solid, 1, [tint, look]);

    public void Dispose() => shape.Release();
}
