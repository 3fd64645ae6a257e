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
    /// <param name="push">How far it is moved away from the eye, which hides it behind what stands in the same place.</param>
    public void Draw(WorldView view, Color tint, bool keepsPaint, bool addsLight, float push) =>
        view.Add(
            Phase.Glass,
            Ghost,
            shape.Take(App.Current.Drawing.Renderer),
            null,
            0,
            shape.Model.Solid,
            1,
            [new(tint.R, tint.G, tint.B, tint.A), new(keepsPaint ? 1 : 0, addsLight ? 1 : 0, push, 0)]
        );

    public void Dispose() => shape.Release();
}
