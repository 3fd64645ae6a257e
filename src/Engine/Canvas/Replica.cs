namespace Engine;

/// <summary>Shows objects of lower canvases once more, each where it stands on the screen. It follows all their changes.</summary>
public sealed class Replica : Graphic
{
    /// <param name="Ground">The panel below, which is shown too, just large enough for the original.</param>
    public readonly record struct Part(SceneObject Original, SceneObject? Ground = null);

    readonly List<Part> parts = [];

    public IReadOnlyList<Part> Parts => parts;

    public Replica() => TakesHits = false;

    public void Show(IReadOnlyList<Part> next)
    {
        if (parts.SequenceEqual(next))
            return;
        parts.Clear();
        parts.AddRange(next);
        MarkRedraw();
    }

    protected override void Paint(Painter painter)
    {
        var canvas = Object.Canvas!;
        foreach (var (original, ground) in parts)
        {
            if (original is not { IsDestroyed: false, IsActiveInTree: true })
                continue;
            if (ground.Alive()?.Get<Image>() is { } panel)
                canvas.CopyBehind(original, panel, painter);
            canvas.Copy(original, painter);
        }
    }
}
