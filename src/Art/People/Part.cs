using Engine;

namespace Art.People;

/// <summary>How a part moves when one parameter moves: a shift for every point of the resting picture.</summary>
readonly record struct Key(FigureParameter Param, Func<SKPoint, SKPoint> Shift, FigureParameter? Times = null);

/// <summary>One layer of a figure: a picture, the grid that deforms it, and the parameters that move it.</summary>
sealed class Part(string name, SKRect box, Action<SKCanvas> paint)
{
    public string Name { get; } = name;
    public SKRect Box { get; } = box;
    public Action<SKCanvas> Paint { get; } = paint;

    public FigurePart On { get; init; } = FigurePart.Head;

    /// <summary>How far the part lies in front of the ears, and how much it follows the curve of the face.</summary>
    public float Depth { get; init; }
    public float Round { get; init; } = 1;

    /// <summary>For hair: how many pixels the lowest point swings.</summary>
    public float Swing { get; init; }
    public int Columns { get; init; } = 1;
    public int Rows { get; init; } = 1;

    /// <summary>The grid's position in the picture (u and v from 0 to 1); the whole box if null.</summary>
    public Func<float, float, SKPoint>? Grid { get; init; }

    /// <summary>The grid's position when the part is at rest.</summary>
    public Func<float, float, SKPoint>? Rest { get; init; }
    public (FigureParameter Param, Func<float, float, SKPoint> Grid)[] Shapes { get; init; } = [];

    /// <summary>The opacity of each row of the grid, which makes it a window behind which the picture slides.</summary>
    public float[]? Window { get; init; }
    public (FigureParameter Param, SKPoint By)[] Slides { get; init; } = [];

    /// <summary>
    /// The opacity with which the part is drawn a second time above everything else, for brows that show through the hair.
    /// </summary>
    public float Ghost { get; init; }

    /// <summary>The parameter that sets the opacity.</summary>
    public FigureParameter? Fade { get; init; }

    /// <summary>Limits the values of a parameter for which the part is shown.</summary>
    public FigureSpan? Show { get; init; }
    public Key[] Keys { get; init; } = [];

    /// <summary>Painted over the picture, but not over its transparent margin.</summary>
    public Action<SKCanvas>? Tint { get; init; }

    /// <summary>Renders the picture without its transparent margin, and returns its place in the figure.</summary>
    public (SKImage Image, SKRect Box) Render(float scale)
    {
        // Flat colours are painted twice as fast in the platform's own order of channels.
        var size = new SKImageInfo(
            (int)MathF.Ceiling(Box.Width * scale),
            (int)MathF.Ceiling(Box.Height * scale),
            SKImageInfo.PlatformColorType,
            SKAlphaType.Premul
        );
        using var surface = SKSurface.Create(size);
        var c = surface.Canvas;
        c.Scale(scale);
        c.Translate(-Box.Left, -Box.Top);
        Paint(c);
        if (Grid != null)
            return (surface.Snapshot(), SKRect.Create(Box.Left, Box.Top, size.Width / scale, size.Height / scale));
        SKRectI used;
        using (var pixels = surface.PeekPixels())
            used = Used(pixels);
        if (Tint is { } tint)
        {
            c.ClipRect(SKRect.Create(Box.Left + used.Left / scale, Box.Top + used.Top / scale, used.Width / scale, used.Height / scale));
            tint(c);
        }
        return (
            surface.Snapshot(used),
            SKRect.Create(Box.Left + used.Left / scale, Box.Top + used.Top / scale, used.Width / scale, used.Height / scale)
        );
    }

    /// <summary>The area that is not transparent, with a margin of two pixels.</summary>
    static SKRectI Used(SKPixmap pixels)
    {
        var all = pixels.GetPixelSpan<uint>();
        int w = pixels.Width;
        int left = w;
        int right = 0;
        int top = pixels.Height;
        int bottom = 0;
        for (int y = 0; y < pixels.Height; y++)
        {
            var row = all.Slice(y * w, w);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
            top = Math.Min(top, y);
            bottom = y;
        }
        return right < left
            ? new(0, 0, 1, 1)
            : new(Math.Max(0, left - 2), Math.Max(0, top - 2), Math.Min(w, right + 3), Math.Min(pixels.Height, bottom + 3));
    }

    /// <summary>The triangles of an even grid over the picture that touch none of its pixels.</summary>
    public int[]? BlankTriangles(SKImage image)
    {
        // Smoothing reads this far beyond a triangle when the figure is shown small.
        const int margin = 2;
        if (Grid != null || Window != null)
            return null;
        using var pixels = image.PeekPixels();
        var all = pixels.GetPixelSpan<uint>();
        float width = image.Width / (float)Columns;
        float height = image.Height / (float)Rows;
        var isUsed = new bool[Columns * Rows * 2];
        for (int triangle = 0; triangle < isUsed.Length; triangle++)
        {
            float left = triangle / 2 % Columns * width;
            float top = triangle / 2 / Columns * height;
            int bottom = Math.Min((int)(top + height) + margin + 1, image.Height);
            for (int y = Math.Max((int)top - margin, 0); y < bottom && !isUsed[triangle]; y++)
            {
                float Diagonal(int row) => left + width * Math.Clamp(1 - (row - top) / height, 0, 1);
                var (from, to) = triangle % 2 == 0 ? (left, Diagonal(y - margin)) : (Diagonal(y + margin), left + width);
                isUsed[triangle] = all.Slice(y * image.Width)[Math.Max((int)from - margin, 0)..Math.Min((int)to + margin + 1, image.Width)]
                    .ContainsAnyExcept(0u);
            }
        }
        return [.. Enumerable.Range(0, isUsed.Length).Where(triangle => !isUsed[triangle])];
    }

    /// <param name="box">The place of the picture in the figure.</param>
    /// <param name="page">The place of the picture on the page.</param>
    public FigureLayer ToLayer(SKRect box, SKPoint page)
    {
        var uv = Enumerable
            .Range(0, (Rows + 1) * (Columns + 1))
            .Select(i => (U: i % (Columns + 1) / (float)Columns, V: i / (Columns + 1) / (float)Rows))
            .ToArray();
        SKPoint[] Points(Func<float, float, SKPoint> grid) => [.. uv.Select(q => grid(q.U, q.V))];
        var drawn = Points(Grid ?? ((u, v) => new(box.Left + u * box.Width, box.Top + v * box.Height)));
        var rest = Rest is { } calm ? Points(calm) : drawn;
        return new(Name, On, [box.Left, box.Top, box.Right, box.Bottom], [page.X, page.Y], Columns, Rows)
        {
            Depth = Depth,
            Round = Round,
            Swing = Swing,
            Ghost = Ghost,
            Fade = Fade,
            Show = Show,
            Window = Window,
            Drawn = Grid == null ? null : Flat(drawn),
            Rest = Grid == null ? null : Flat(rest),
            Shifts =
            [
                .. Keys.Select(key => new FigureShift(key.Param, Flat(rest.Select(key.Shift))) { Times = key.Times }),
                .. Shapes.Select(shape => new FigureShift(shape.Param, Flat(Points(shape.Grid).Zip(rest, static (a, b) => a - b)))),
            ],
            Slides = [.. Slides.Select(static slide => new FigureShift(slide.Param, [slide.By.X, slide.By.Y]))],
        };
    }

    static float[] Flat(IEnumerable<SKPoint> points) =>
        [.. points.SelectMany(static p => new[] { MathF.Round(p.X, 1), MathF.Round(p.Y, 1) })];
}
