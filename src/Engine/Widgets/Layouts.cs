namespace Engine;

/// <summary>Room around the content of a layout.</summary>
public readonly record struct Padding(float Left, float Bottom, float Right, float Top)
{
    public static Padding All(float room) => new(room, room, room, room);
}

/// <summary>The sizes that a rectangle requests from the layout above it.</summary>
public sealed class LayoutSize : Component
{
    public Vector2? Preferred { get; set; }

    /// <summary>True if the layout ignores the object.</summary>
    public bool IsIgnored { get; set; }

    /// <summary>The share of the remaining space that the object gets.</summary>
    public float Stretch { get; set; }
}

/// <summary>Places its active children in a row or column.</summary>
public class RowLayout : Component, ILayout
{
    public bool IsVertical { get; init; }
    public float Spacing { get; set; }
    public Padding Padding { get; set; }

    /// <summary>Where the children stand along the row and across it: 0 at the start, 0.5 centred, 1 at the end.</summary>
    public Vector2 Align { get; set; } = new(0, 0.5f);

    /// <summary>True if children get their preferred size; otherwise they keep their own.</summary>
    public bool SizesChildren { get; set; }

    /// <summary>True if children fill the whole space across the row.</summary>
    public bool FillsAcross { get; set; }

    /// <summary>True if the object's length follows its content.</summary>
    public bool FitsContent { get; set; }

    float Along(Vector2 v) => IsVertical ? v.Y : v.X;

    float Across(Vector2 v) => IsVertical ? v.X : v.Y;

    Vector2 Make(float along, float across) => IsVertical ? new(across, along) : new(along, across);

    float Lead => IsVertical ? Padding.Top : Padding.Left;
    float Trail => IsVertical ? Padding.Bottom : Padding.Right;

    public Vector2 PreferredSize
    {
        get
        {
            float along = Lead + Trail;
            float across = 0;
            int count = 0;
            foreach (var child in Items())
            {
                var size = SizeOf(child);
                along += Along(size) + (count++ > 0 ? Spacing : 0);
                across = Math.Max(across, Across(size));
            }
            across += IsVertical ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom;
            return Make(along, across);
        }
    }

    IEnumerable<SceneObject> Items()
    {
        foreach (var child in Object.Children)
            if (child.IsActive && child.Transform is RectTransform && child.Get<LayoutSize>() is not { IsIgnored: true })
                yield return child;
    }

    Vector2 SizeOf(SceneObject child) => SizesChildren ? Layouts.PreferredSize(child) : child.Rect.Size;

    public void Arrange()
    {
        var wanted = PreferredSize;
        if (FitsContent)
            Rect.Size = Make(Along(wanted), Across(Rect.Size));
        var room = Rect.Size;
        float spare = Along(room) - Along(wanted);
        float shares = SizesChildren ? Items().Sum(static c => c.Get<LayoutSize>()?.Stretch ?? 0) : 0;
        float at = Lead + (shares > 0 ? 0 : spare * Along(IsVertical ? new(0, Align.X) : new(Align.X, 0)));
        float low = IsVertical ? Padding.Left : Padding.Top;
        float high = IsVertical ? Padding.Right : Padding.Bottom;
        float free = Across(room) - low - high;
        foreach (var child in Items())
        {
            var size = SizeOf(child);
            float along = Along(size);
            float across = FillsAcross ? free : Across(size);
            if (shares > 0 && spare > 0)
                along += spare * (child.Get<LayoutSize>()?.Stretch ?? 0) / shares;
            float side = low + (free - across) * Align.Y;
            Layouts.Place(child.Rect, IsVertical ? new(side, at) : new(at, side), Make(along, across));
            at += along + Spacing;
        }
    }
}

/// <summary>Places its active children in cells of one size, row by row from the top left.</summary>
public sealed class GridLayout : Component, ILayout
{
    public Vector2 CellSize { get; set; } = new(100);
    public Vector2 Spacing { get; set; }
    public Padding Padding { get; set; }

    /// <summary>Cells in a row; 0 takes as many as fit.</summary>
    public int Columns { get; set; }
    public float Align { get; set; }

    /// <summary>True if the object's height follows its content.</summary>
    public bool FitsContent { get; set; }

    int ColumnCount =>
        Columns > 0
            ? Columns
            : Math.Max((int)((Rect.Size.X - Padding.Left - Padding.Right + Spacing.X + 0.01f) / (CellSize.X + Spacing.X)), 1);

    public Vector2 PreferredSize
    {
        get
        {
            int count = Object.Children.Count(static c => c.IsActive);
            int columns = ColumnCount;
            int rows = (count + columns - 1) / columns;
            columns = Math.Min(columns, count);
            return new(
                Padding.Left + Padding.Right + columns * CellSize.X + Math.Max(columns - 1, 0) * Spacing.X,
                Padding.Top + Padding.Bottom + rows * CellSize.Y + Math.Max(rows - 1, 0) * Spacing.Y
            );
        }
    }

    public void Arrange()
    {
        var wanted = PreferredSize;
        if (FitsContent)
            Rect.Height = wanted.Y;
        float left = Padding.Left + (Rect.Size.X - wanted.X) * Align;
        int columns = ColumnCount;
        int at = 0;
        foreach (var child in Object.Children)
        {
            if (!child.IsActive || child.Transform is not RectTransform rect)
                continue;
            var cell = new Vector2(at % columns, at / columns) * (CellSize + Spacing);
            Layouts.Place(rect, cell + new Vector2(left, Padding.Top), CellSize);
            at++;
        }
    }
}

public static class Layouts
{
    /// <summary>The preferred size of an object: from its <see cref="LayoutSize"/>, its own layout, or its graphic.</summary>
    public static Vector2 PreferredSize(SceneObject node)
    {
        if (node.Get<LayoutSize>() is { Preferred: { } told })
            return told;
        var size = Vector2.Zero;
        foreach (var component in node.Components)
            size = component switch
            {
                ILayout layout => Vector2.Max(size, layout.PreferredSize),
                Graphic graphic => Vector2.Max(size, graphic.PreferredSize),
                _ => size,
            };
        return size == Vector2.Zero ? node.Rect.Size : size;
    }

    /// <summary>Places a rectangle from the top left of its parent.</summary>
    public static void Place(RectTransform rect, Vector2 fromTopLeft, Vector2 size)
    {
        rect.AnchorMin = new(0, 1);
        rect.AnchorMax = new(0, 1);
        rect.SizeDelta = size;
        rect.AnchoredPosition = new(fromTopLeft.X + rect.Pivot.X * size.X, -fromTopLeft.Y - (1 - rect.Pivot.Y) * size.Y);
    }
}
