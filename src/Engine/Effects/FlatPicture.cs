namespace Engine;

/// <summary>Collects what is painted between its beginning and its end in a texture, and draws that as one partly transparent picture.</summary>
sealed class FlatPicture
{
    readonly DrawList inner = new();
    DrawList? outer;
    Texture? target;

    public void Begin(Painter painter)
    {
        outer = painter.List;
        inner.Clear();
        inner.Size = outer.Size;
        painter.List = inner;
    }

    /// <summary>Does nothing if it has not begun.</summary>
    public void End(Painter painter, float alpha)
    {
        if (outer == null)
            return;
        painter.List = outer;
        outer = null;
        if (alpha <= 0 || inner.Commands.Count == 0)
            return;
        var renderer = App.Current.Drawing.Renderer;
        var (width, height) = inner.Size;
        if (target == null || (target.Width, target.Height) != inner.Size)
        {
            Release();
            target = renderer.CreateTarget(width, height);
        }
        renderer.Begin(target, Color.Clear);
        renderer.Draw(inner);
        target.Version++;
        // The texture is in pixels from the top left, and the groups above have been applied to it.
        painter.Place = new(1, 0, 0, -1, 0, height);
        painter.Alpha = 1;
        painter.Draw(new Picture(target, new(0, 0, 1, 1), width, height), new(0, 0, width, height), Color.White.Fade(alpha));
    }

    public void Release()
    {
        if (target != null)
            App.Current.Drawing.Renderer.Release(target);
        target = null;
    }
}
