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

    /// <summary>Whether pointers notice it.</summary>
    public virtual bool TakesHits { get; set; } = true;

    /// <summary>The size that shows everything, for layouts.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>It was placed with its natural width at an edge of its parent; a change of content must stay there.</summary>
    protected internal virtual void HangAt(Vector2 edge) { }

    /// <summary>Paints in the object's own coordinates; <see cref="RectTransform.Area"/> is the room.</summary>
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

    /// <summary>Sets a field that is seen, and has the canvas drawn again when it differs.</summary>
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

    /// <summary>Takes over how another graphic of the same kind looks.</summary>
    public virtual void CopyLooks(Graphic from)
    {
        Color = from.Color;
        TakesHits = from.TakesHits;
    }
}
