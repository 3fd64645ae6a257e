namespace Art.People;

/// <summary>Collects the shadows on one piece of cloth, so that overlapping ones darken it only once.</summary>
sealed class Shadows
{
    readonly List<SKPoint[]> shapes = [];

    public void Add(SKPoint[] shape)
    {
        // Shapes that wind against each other would cancel where they overlap.
        float area = 0;
        for (int i = 0; i < shape.Length; i++)
            area += shape[i].X * shape[(i + 1) % shape.Length].Y - shape[i].Y * shape[(i + 1) % shape.Length].X;
        shapes.Add(area < 0 ? [.. Enumerable.Reverse(shape)] : shape);
    }

    /// <summary>Adds the shadow below a fold.</summary>
    public void Below(SKPoint[] fold, float width) => Add(Strokes.Taper(fold, width, 0.3f, 0.7f, fold[^1].X > fold[0].X ? -1 : 1));

    public void Paint(SKCanvas c, SKColor color, SKBlendMode mode)
    {
        if (shapes.Count == 0)
            return;
        using var all = new SKPathBuilder { FillType = SKPathFillType.Winding };
        foreach (var shape in shapes)
            all.AddPoly(shape, true);
        using var path = all.Detach();
        c.Fill(path, color, 0, mode);
        shapes.Clear();
    }
}
