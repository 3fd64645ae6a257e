using Engine;

namespace Art.People;

/// <summary>A painted figure: its model and its page of pictures.</summary>
public sealed record DrawnFigure(FigureModel Model, SKImage Page) : IDisposable
{
    /// <summary>The space between pictures on the page, without which smoothing would mix them.</summary>
    const int Gap = 2;

    /// <summary>Draws all parts at a scale and packs them, tall ones first, in rows.</summary>
    internal static DrawnFigure Build(IReadOnlyList<Part> parts, SKPoint head, SKPoint[] shoulders, float hips, float scale)
    {
        var drawn = parts.Select(part => (Part: part, Picture: part.Render(scale))).ToArray();
        int width = Math.Max((int)(1300 * scale), drawn.Max(static d => d.Picture.Image.Width));
        int x = 0;
        int y = 0;
        int row = 0;
        var places = new Dictionary<Part, SKPoint>();
        foreach (var (part, picture) in drawn.OrderByDescending(static d => d.Picture.Image.Height))
        {
            if (x + picture.Image.Width > width)
            {
                x = 0;
                y += row;
                row = 0;
            }
            places[part] = new(x, y);
            x += picture.Image.Width + Gap;
            row = Math.Max(row, picture.Image.Height + Gap);
        }
        using var page = SKSurface.Create(new SKImageInfo(width, y + row, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        var layers = new List<FigureLayer>();
        foreach (var (part, (image, box)) in drawn)
        {
            page.Canvas.DrawImage(image, places[part], SKSamplingOptions.Default);
            layers.Add(part.ToLayer(box, places[part]) with { Blank = part.BlankTriangles(image) });
            image.Dispose();
        }
        float[] joints = [shoulders[0].X, shoulders[0].Y, shoulders[1].X, shoulders[1].Y];
        return new(new(scale, [head.X, head.Y], joints, hips, [.. layers]), page.Snapshot());
    }

    /// <summary>The tilt of the head in its stance.</summary>
    public float Tilt { get; init; }

    /// <summary>Adds the tilt of the head that belongs to its stance.</summary>
    public void Bear(FigurePose pose) => pose[FigureParameter.Tilt] += Tilt;

    /// <summary>Paints the figure in a pose, its neck at the canvas's origin.</summary>
    public void Draw(SKCanvas canvas, FigurePose pose)
    {
        var body = new FigureBody(Model);
        body.Bend(pose);
        using var page = Page.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        foreach (var mesh in body.Meshes)
            Draw(canvas, page, mesh, mesh.Alpha);
        foreach (var mesh in body.Meshes)
            if (mesh.Layer.Ghost > 0)
                Draw(canvas, page, mesh, mesh.Alpha * mesh.Layer.Ghost);
    }

    void Draw(SKCanvas canvas, SKShader page, FigureMesh mesh, float alpha)
    {
        if (alpha <= 0)
            return;
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * alpha)) };
        if (mesh.IsAtRest)
        {
            // Nothing bends it: one picture is drawn much faster than its triangles.
            Vector2 from = mesh.Texels[0];
            Vector2 to = mesh.Texels[^1];
            var box = mesh.Layer.Box;
            canvas.DrawImage(
                Page,
                new SKRect(from.X, from.Y, to.X, to.Y),
                new SKRect(box[0], box[1], box[2], box[3]),
                new SKSamplingOptions(SKFilterMode.Linear),
                paint
            );
            return;
        }
        paint.Shader = page;
        var colors = mesh.Strengths?.Select(static strength => SKColors.White.WithAlpha((byte)(255 * strength))).ToArray();
        using var triangles = SKVertices.CreateCopy(
            SKVertexMode.Triangles,
            Points(mesh.Places),
            Points(mesh.Texels),
            colors,
            [.. mesh.Indices.Select(static index => (ushort)index)]
        );
        canvas.DrawVertices(triangles, SKBlendMode.Modulate, paint);
    }

    static SKPoint[] Points(Vector2[] points) => [.. points.Select(static point => new SKPoint(point.X, point.Y))];

    public void Dispose() => Page.Dispose();
}
