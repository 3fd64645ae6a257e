namespace QV.Tutorial;

/// <summary>A dark sheet with rectangles cut out of it.</summary>
sealed class ShutterCover : Graphic
{
    /// <param name="TakesTouches">Touches inside it reach the screen below; otherwise it is only bright.</param>
    /// <param name="Around">The object that it lies over.</param>
    public readonly record struct Hole(Rect Area, bool TakesTouches, SceneObject? Around);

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

    /// <summary>The hole around a button may show the edges of its neighbours, which must not be touched.</summary>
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
        float[] xs = Edges(area.X, area.Right, static hole => [hole.X, hole.Right]);
        float[] ys = Edges(area.Y, area.Top, static hole => [hole.Y, hole.Top]);
        for (int row = 1; row < ys.Length; row++)
        for (int column = 1; column < xs.Length; column++)
        {
            var cell = Engine.Rect.Between(new(xs[column - 1], ys[row - 1]), new(xs[column], ys[row]));
            if (!holes.Exists(hole => hole.Area.Contains(cell.Center)))
                painter.Draw(painter.Pages.White, cell, Color);
        }
    }

    float[] Edges(float from, float to, Func<Rect, float[]> of) =>
        [.. holes.SelectMany(hole => of(hole.Area)).Where(at => at > from && at < to).Concat([from, to]).Distinct().Order()];
}
