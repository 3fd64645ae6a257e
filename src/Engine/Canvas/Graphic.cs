namespace Engine;

/// <summary>Something visible on a canvas.</summary>
public abstract class Graphic : Component
{
    Color color = Color.White;

    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    public float Alpha
    {
        get => color.A;
        set => Color = color with { A = value };
    }

    /// <summary>False if pointers pass through it.</summary>
    public virtual bool TakesHits { get; set; } = true;

    /// <summary>The size at which the whole content fits, for layouts.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>
    /// Called when it is placed at an edge of its parent without a width. When its content changes later, it must stay at that edge.
    /// </summary>
    protected internal virtual void HangAt(Vector2 edge) { }

    /// <summary>Draws the graphic in the object's own coordinates; <see cref="RectTransform.Area"/> is its rectangle.</summary>
    protected abstract void Paint(Painter painter);

    internal void PaintInto(Painter painter)
    {
        try
        {
            Paint(painter);
        }
        catch (Exception fault)
        {
            App.Current.Report(fault);
        }
    }

    public virtual bool IsHit(Vector2 local) => Rect.Contains(local);

    /// <summary>Sets a field that affects the look, and redraws the canvas if the value has changed.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkRedraw();
    }

    protected void MarkRedraw()
    {
        if (IsRunning)
            Object.MarkRedraw();
    }

    /// <summary>Copies the look of another graphic of the same kind.</summary>
    public virtual void CopyLooks(Graphic from)
    {
        Color = from.Color;
        TakesHits = from.TakesHits;
    }
}
