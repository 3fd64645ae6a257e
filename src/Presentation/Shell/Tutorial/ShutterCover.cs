namespace QV.Tutorial;

/// <summary>Darkens the screen, and lets touches through its holes. A hole without an object of its own is also bright.</summary>
sealed class ShutterCover : Graphic
{
    /// <param name="TakesTouches">Touches inside the hole reach the screen below.</param>
    /// <param name="Around">The object that the hole leaves free, which is shown above the cover.</param>
    /// <param name="Form">The shape of the hole inside its area.</param>
    public readonly record struct Hole(Rect Area, bool TakesTouches, SceneObject? Around, ShutterForm Form);

    readonly List<Hole> holes = [];
    bool isLookingBelow;

    public void Cut(List<Hole> next)
    {
        if (holes.SequenceEqual(next))
            return;
        holes.Clear();
        holes.AddRange(next);
        MarkRedraw();
    }

    public override bool IsHit(Vector2 local) =>
        !holes.Exists(hole => hole.TakesTouches && hole.Area.Contains(local) && Reaches(hole.Around, local));

    /// <summary>The hole around a button may also show the edges of other buttons, which must not be touched.</summary>
    bool Reaches(SceneObject? target, Vector2 local)
    {
        if (target?.Get<QVButton>() == null || isLookingBelow)
            return true;
        isLookingBelow = true;
        var below = Screen.ObjectAt(Screen.FromWorld(Object.Transform.ToWorld(new(local, 0)), Object));
        isLookingBelow = false;
        while (below != null && below != target)
            below = below.Parent;
        return below != null;
    }

    /// <summary>The corners of all holes divide the sheet into strips, in which every hole has two straight sides.</summary>
    protected override void Paint(Painter painter)
    {
        var area = Rect.Area;
        Vector2[][] outlines =
        [
            .. holes.Where(static hole => hole.Around == null).Select(hole => hole.Form.Outline(painter.ToWholePixels(hole.Area))),
        ];
        float[] heights =
        [
            .. outlines
                .SelectMany(static outline => outline)
                .Select(static corner => corner.Y)
                .Where(height => height > area.Y && height < area.Top)
                .Concat([area.Y, area.Top])
                .Distinct()
                .Order(),
        ];
        for (int i = 1; i < heights.Length; i++)
            Darken(painter, outlines, heights[i - 1], heights[i]);
    }

    /// <summary>Darkens what lies outside all holes between two heights.</summary>
    void Darken(Painter painter, Vector2[][] outlines, float low, float high)
    {
        var white = painter.Pages.White;
        uint dark = Color.Premultiplied();
        var area = Rect.Area;
        var from = new Side(area.X, area.X);
        foreach (
            var (left, right) in outlines
                .Select(outline => Across(outline, low, high))
                .OfType<(Side, Side)>()
                .OrderBy(static hole => hole.Item1.Middle)
        )
        {
            Fill(from, left);
            if (right.Middle > from.Middle)
                from = right;
        }
        Fill(from, new(area.Right, area.Right));

        void Fill(Side left, Side right)
        {
            if (right.Middle > left.Middle)
                painter.Draw(
                    white.Texture,
                    [At(left.Low, low), At(right.Low, low), At(right.High, high), At(left.High, high)],
                    [0, 1, 2, 0, 2, 3]
                );
        }

        Corner At(float x, float y) =>
            new()
            {
                Position = new(x, y),
                Uv = white.Uv.Center,
                Color = dark,
            };
    }

    /// <summary>Where a side of a hole crosses the lower and the upper edge of a strip.</summary>
    readonly record struct Side(float Low, float High)
    {
        public float Middle => (Low + High) / 2;
    }

    /// <summary>The left and the right side of a hole within a strip; null where the hole does not reach.</summary>
    static (Side, Side)? Across(Vector2[] outline, float low, float high)
    {
        float middle = (low + high) / 2;
        var sides = new List<Side>();
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i];
            Vector2 b = outline[(i + 1) % outline.Length];
            if (a.Y < middle != b.Y < middle)
                sides.Add(new(At(a, b, low), At(a, b, high)));
        }
        return sides.Count == 0 ? null : (sides.MinBy(static side => side.Middle), sides.MaxBy(static side => side.Middle));

        static float At(Vector2 a, Vector2 b, float height) => a.X + (b.X - a.X) * (height - a.Y) / (b.Y - a.Y);
    }
}
