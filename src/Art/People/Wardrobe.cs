using Engine;

namespace Art.People;

/// <summary>The pieces that make up one set of clothes, by name, and the form of its sleeves.</summary>
/// <param name="Legs">Drawn once for each leg.</param>
/// <param name="Over">Drawn over the print.</param>
sealed record Outfit(string Legs, string Body, string Over, float Loose, string Cuff, string Stripe);

/// <summary>Paints clothes, which are lists of strokes in a text file, on a body.</summary>
/// <param name="light">The side from which the light comes; shadows in the file are drawn for light from the left.</param>
sealed class Wardrobe(SKCanvas c, IReadOnlyDictionary<string, Tone> tones, float light)
{
    /// <param name="Sides">'=' for a stroke on both sides, '^' for the right half of one shape, '*' for one that follows the light.</param>
    sealed record Stroke(string Kind, char Sides, string Tone, float Width, (SKPoint P, bool Corner)[] Points);

    static readonly Dictionary<string, List<string[]>> Data = Sources.Sections("outfits");

    static readonly Dictionary<string, Stroke[]> Pieces = Data.Where(static piece => piece.Key != "outfits")
        .ToDictionary(static piece => piece.Key, static piece => piece.Value.Select(Read).ToArray());

    public static readonly Dictionary<string, Outfit> Outfits = Data["outfits"]
        .ToDictionary(static r => r[0], static r => new Outfit(r[1], r[2], r[3], SectionText.Number(r[4]), r[5], r[6]));

    readonly Shadows shadows = new();

    /// <summary>The material of the area to which later strokes are clipped.</summary>
    string? area;

    static Stroke Read(string[] row)
    {
        var points = Curve.Points(row[^1]);
        if (row[0][0] == '^')
            points =
            [
                .. points.Where(static q => q.P.X != 0).Select(static q => (new SKPoint(-q.P.X, q.P.Y), q.Corner)).Reverse(),
                .. points,
            ];
        return new(row[0].TrimStart('=', '^', '*'), row[0][0], row[1], row.Length > 3 ? SectionText.Number(row[2]) : 0, points);
    }

    /// <summary>Paints pieces one over the other. Call <see cref="Finish"/> after the last.</summary>
    /// <param name="place">Converts their points to the position of the body.</param>
    /// <param name="side">-1 mirrors everything except strokes that follow the light.</param>
    public void Wear(string pieces, Func<SKPoint, SKPoint> place, int side = 1)
    {
        foreach (var piece in pieces.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        foreach (var s in Pieces[piece])
        {
            bool isOpen = s.Kind is "fold" or "crease" or "seam" or "line";
            SKPoint[] Trace(float x) => Curve.Trace([.. s.Points.Select(q => (place(new(q.P.X * x, q.P.Y)), q.Corner))], !isOpen);
            SKPoint[][] shapes = s.Sides == '=' ? [Trace(-1), Trace(1)] : [Trace(s.Sides == '*' ? -light : side)];
            if (s.Kind == "area")
                Open(s.Tone, shapes);
            else
                foreach (var shape in shapes)
                    Paint(s, shape);
        }
    }

    /// <summary>Draws the collected shadows on the last area, and ends it.</summary>
    public void Finish()
    {
        if (area == null)
            return;
        bool isSkin = area == "skin";
        shadows.Paint(c, isSkin ? tones[area].Shade : tones[area].Dusk, isSkin ? SKBlendMode.Darken : SKBlendMode.Multiply);
        c.Restore();
        area = null;
    }

    void Open(string material, SKPoint[][] shapes)
    {
        Finish();
        using var all = new SKPathBuilder();
        foreach (var shape in shapes)
        {
            c.Outline(shape, tones[material].Line);
            c.Fill(shape, tones[material].Base);
            // Mirrored shapes wind against each other, which would cut a hole where they overlap.
            all.AddPoly(shape == shapes[0] ? shape : [.. Enumerable.Reverse(shape)], true);
        }
        using var path = all.Detach();
        c.Save();
        c.ClipPath(path, SKClipOperation.Intersect, true);
        area = material;
    }

    void Paint(Stroke s, SKPoint[] shape)
    {
        var tone = tones[s.Tone];
        var ink = s.Tone == "skin" ? tone.Deep : tone.Line.WithAlpha(190);
        switch (s.Kind)
        {
            case "flat":
                c.Fill(shape, tone.Base);
                break;
            case "deep":
                c.Fill(shape, s.Tone == "skin" ? Tone.Mix(tone.Shade, tone.Deep, 0.42f) : tone.Deep);
                break;
            case "line":
                c.Ink(shape, s.Width, tone.Base, 0, 0);
                break;
            case "shade":
                shadows.Add(shape);
                break;
            case "light":
                using (var path = Curve.Polygon(shape))
                    c.Haze(new(path.Bounds.MidX, path.Bounds.MidY), path.Bounds.Width / 2, path.Bounds.Height / 2, new(0x24FFFFFF));
                break;
            case "crease":
                shadows.Below(shape, s.Width);
                c.Ink(shape[..(shape.Length * 2 / 3)], 1.9f, ink, 0.2f, 0.8f);
                break;
            case "fold":
                c.Ink(shape, s.Width, ink, 0.3f, 0.7f);
                break;
            case "seam":
                c.Ink(shape, s.Width, ink, 0.04f, 0.04f);
                break;
            default:
                throw new FormatException($"Clothes have no stroke '{s.Kind}'");
        }
    }
}
