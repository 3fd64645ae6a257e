/*
 * Draws the sprite into an off-screen texture and cuts the children by that texture.
 * BeforeChildren and AfterChildren bracket the painting of the children, and the texture is kept
 * between paints until its size changes or the component is disabled.
 */
namespace Engine;

/// <summary>Cuts its children to the shape of a sprite, with soft edges.</summary>
public sealed class ShapeMask : Component, IAroundChildren
{
    readonly DrawList shape = new();
    Texture? target;
    Sprite? sprite;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            sprite = value;
            if (IsRunning)
                Object.MarkRedraw();
        }
    }

    /// <summary>False shows the children unclipped.</summary>
    public bool IsCutting { get; set; } = true;

    public void BeforeChildren(Painter painter)
    {
        if (!IsCutting || sprite == null)
            return;
        var drawing = App.Current.Drawing;
        var (width, height) = painter.List.Size;
        if (target is not { } t || (t.Width, t.Height) != (width, height))
        {
            Release();
            target = drawing.Renderer.CreateTarget(width, height);
        }
        shape.Clear();
        shape.Size = (width, height);
        var brush = new Painter(shape, painter.Pages) { Scale = painter.Scale, Place = painter.Place };
        // Inside another mask the shape is itself cut by the outer one, so that children show only
        // where both overlap.
        if (painter.Mask is { } outer)
            brush.Cut(outer);
        brush.Draw(sprite, Rect.Area, Color.White);
        drawing.Renderer.Begin(target, Color.Clear);
        drawing.Renderer.Draw(shape);
        target.Version++;
        painter.Cut(target!);
    }

    public void AfterChildren(Painter painter)
    {
        // Repeats the test of BeforeChildren so that each Cut gets its Uncut; neither value may
        // change while the children are painted.
        if (IsCutting && sprite != null)
            painter.Uncut();
    }

    /// <summary>
    /// Tests the rectangle and not the shape, so points in the sprite's clear corners pass too.
    /// </summary>
    public bool LetsThrough(Vector2 local) => !IsCutting || Rect.Contains(local);

    void Release()
    {
        if (target != null)
            App.Current.Drawing.Renderer.Release(target);
        target = null;
    }

    protected override void OnDisabled() => Release();
}
