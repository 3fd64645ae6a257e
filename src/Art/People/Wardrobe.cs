using Engine;

namespace Art.People;

/// <summary>Names of the pieces that make up one set of clothes.</summary>
sealed record Outfit(string Body, string Over, string Shoulder, string Cuff, float Loose);

/// <summary>Clothes are lists of strokes in a text file; this paints them onto a body or along an arm.</summary>
static class Wardrobe
{
    sealed record Stroke(string Kind, string Tone, float Width, string Points, bool Both);

    static readonly SKColor Shadow = new(0xFFB2ADD8),
        Deep = new(0xFF8E86BE);

    static readonly Dictionary<string, List<string[]>> Data = Sources.Sections("outfits");

    static readonly Dictionary<string, Stroke[]> Pieces = Data.Where(p => p.Key != "outfits")
        .ToDictionary(
            p => p.Key,
            p =>
                p.Value.Select(r => new Stroke(
                        r[0].TrimStart('='),
                        r[1],
                        r.Length > 3 ? SectionText.Number(r[2]) : 0,
                        r[^1],
                        r[0][0] == '='
                    ))
                    .ToArray()
        );

    public static readonly Dictionary<string, Outfit> Outfits = Data["outfits"]
        .ToDictionary(r => r[0], r => new Outfit(r[1], r[2], r[3], r[4], SectionText.Number(r[5])));

    /// <summary>Paints pieces one over the other. <paramref name="place"/> brings their points to where the body is; the piece "print" is given by the caller.</summary>
    public static void Wear(
        SKCanvas c,
        string pieces,
        IReadOnlyDictionary<string, Tone> tones,
        Func<SKPoint, SKPoint> place,
        Action? print = null
    )
    {
        SKPath? area = null;
        foreach (var piece in pieces.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (piece == "print")
                c.Within(area!, print!);
            else
                foreach (var s in Pieces[piece])
                foreach (int side in s.Both ? (int[])[-1, 1] : [1])
                    Paint(c, s, tones[s.Tone], side, place, ref area);
        }
        area?.Dispose();
    }

    static void Paint(SKCanvas c, Stroke s, Tone tone, int side, Func<SKPoint, SKPoint> place, ref SKPath? area)
    {
        bool open = s.Kind is "fold" or "seam" or "rim" or "line";
        using var path = Curve.Smooth(Curve.Points(s.Points), !open, p => place(new(p.X * side, p.Y)));
        if (s.Kind is "area" or "cut")
        {
            if (s.Kind == "area")
                c.Edge(path, 4.2f, tone.Line);
            c.Fill(path, tone.Base);
            using var old = area;
            area = side == 1 && s.Both ? old!.Op(path, SKPathOp.Union) : new SKPath(path);
        }
        else if (s.Kind == "rim")
            c.Ink(path, s.Width, tone.Line, 0.08f, 0.1f);
        else if (area == null)
            Inside(c, s, tone, path);
        else
            c.Within(area, () => Inside(c, s, tone, path));
    }

    static void Inside(SKCanvas c, Stroke s, Tone tone, SKPath path)
    {
        bool skin = s.Tone == "skin";
        switch (s.Kind)
        {
            case "flat":
                c.Fill(path, tone.Base);
                break;
            case "line":
                c.Edge(path, s.Width, tone.Base);
                break;
            case "shade":
                c.Fill(path, skin ? tone.Shade : Shadow, 1.6f, skin ? SKBlendMode.SrcOver : SKBlendMode.Multiply);
                break;
            case "deep":
                c.Fill(path, skin ? tone.Deep : Deep, 1.6f, skin ? SKBlendMode.SrcOver : SKBlendMode.Multiply);
                break;
            case "light":
                c.Fill(path, SKColors.White.WithAlpha(46), 7);
                break;
            case "fold":
                c.Ink(path, s.Width, skin ? tone.Deep : tone.Line.WithAlpha(170), 0.3f, 0.8f);
                break;
            case "seam":
                c.Ink(path, s.Width, tone.Line.WithAlpha(200), 0.1f, 0.1f);
                break;
        }
    }
}
