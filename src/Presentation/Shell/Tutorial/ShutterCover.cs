namespace QV.Tutorial;

/// <summary>Darkens the screen except for its holes.</summary>
sealed class ShutterCover : Graphic
{
    /// <param name="TakesTouches">Touches inside the hole reach the screen below; otherwise the hole is only bright.</param>
    /// <param name="Around">The object that the hole shows.</param>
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

    /// <summary>The edges of the holes divide the sheet into cells; those outside all holes are dark.</summary>
    protected override void Paint(Painter painter)
    {
        var area = Rect.Area;
        var holes = this.holes.ConvertAll(hole => hole with { Area = painter.ToWholePixels(hole.Area) });
        float[] xs = Edges(holes, area.X, area.Right, static hole => [hole.X, hole.Right]);
        float[] ys = Edges(holes, area.Y, area.Top, static hole => [hole.Y, hole.Top]);
        for (int row = 1; row < ys.Length; row++)
        for (int column = 1; column < xs.Length; column++)
        {
            var cell = Engine.Rect.Between(new(xs[column - 1], ys[row - 1]), new(xs[column], ys[row]));
            if (!holes.Exists(hole => hole.Area.Contains(cell.Center)))
                painter.Draw(painter.Pages.White, cell, Color);
        }
        // Where holes overlap, the corner of one would darken the other.
        foreach (var hole in holes)
            if (!holes.Exists(other => other != hole && other.Area.Meets(hole.Area)))
                DarkenCorners(painter, hole);
    }

    /// <summary>
    /// Darkens the corners between a hole's outline and its area: from each piece of the outline to the left or right side of the area.
    /// </summary>
    void DarkenCorners(Painter painter, Hole hole)
    {
        var outline = hole.Form.Outline(hole.Area);
        var white = painter.Pages.White;
        uint dark = Color.Premultiplied();
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 from = outline[i];
            Vector2 to = outline[(i + 1) % outline.Length];
            float side = (from.X + to.X) / 2 > hole.Area.Center.X ? hole.Area.Right : hole.Area.X;
            painter.Draw(white.Texture, [At(from), At(to), At(new(side, to.Y)), At(new(side, from.Y))], [0, 1, 2, 0, 2, 3]);
        }

        Corner At(Vector2 place) =>
            new()
            {
                Position = place,
                Uv = white.Uv.Center,
                Color = dark,
            };
    }

    static float[] Edges(List<Hole> holes, float from, float to, Func<Rect, float[]> of) =>
        [.. holes.SelectMany(hole => of(hole.Area)).Where(at => at > from && at < to).Concat([from, to]).Distinct().Order()];
}
