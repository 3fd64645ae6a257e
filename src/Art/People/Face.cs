using Engine;

namespace Art.People;

/// <summary>The head without hair, eyes and mouth.</summary>
static class Face
{
    const string Outline =
        "0,-130 52,-118 80,-78 86,-30 84,4 81,34 75,60 60,86 36,109 14,123 0,125.5 -14,123 -36,109 -60,86 -75,60 -81,34 -84,4 -86,-30 -80,-78 -52,-118";

    /// <summary>Skull, ears, the marks that do not move, the shadow that the hair throws, and what the person wears on his skin.</summary>
    public static Part Skin(Tone skin, Traits look, Action<SKCanvas> shadow, Action<SKCanvas> worn) =>
        new(
            "face",
            new(-112, -140, 112, 140),
            c =>
            {
                SKPoint Form(SKPoint p) =>
                    new(p.X * (1 + look.Jaw * Math.Clamp((p.Y - 10) / 60, 0, 1)), p.Y > 0 ? p.Y * (1 + look.Length) : p.Y);
                using var face = Curve.Shape(Outline, Form);
                using var ear = Curve.Shape("78,-12 90,-22 100,-12 99,8 92,28 82,38 76,30");
                foreach (int s in (int[])[-1, 1])
                {
                    c.Save();
                    c.Scale(s, 1);
                    c.Edge(ear, 4f, skin.Line);
                    c.Fill(ear, s > 0 ? skin.Shade : skin.Base);
                    using var inner = Curve.Line("95,-11 89,-13 85,-4 88,6 83,16");
                    c.Ink(inner, 2.4f, skin.Deep);
                    c.Restore();
                }
                c.Edge(face, 4f, skin.Line);
                c.Fill(face, skin.Base);
                c.Within(
                    face,
                    () =>
                    {
                        using var side = Curve.Shape("96,-40 78,-20 79,20 72,52 58,80 34,106 10,122 0,140 110,130", Form);
                        c.Fill(side, skin.Shade, 0.8f);
                        foreach (int s in (int[])[-1, 1])
                            using (var flush = Curve.Oval(s * 50, 34, 20, 11))
                                c.Fill(flush, new SKColor(0x30F07868), 7);
                        shadow(c);
                        foreach (int s in (int[])[-1, 1])
                        {
                            using var warm = Curve.Oval(s * 49, -6, 30, 20);
                            c.Fill(warm, skin.Shade.WithAlpha(80), 7);
                            using var crease = Curve.Line(
                                "-13,-21 -3,-26 9,-27 21,-22 28,-14",
                                p => new(s * (41 + p.X * look.EyeSize), p.Y * look.EyeSize * look.EyeOpen)
                            );
                            c.Ink(crease, 1.6f, skin.Deep);
                        }
                    }
                );
                worn(c);
            }
        )
        {
            Columns = 14,
            Rows = 14,
            Keys = [new(FigureParameter.Jaw, p => new(0, 7 * Math.Clamp((p.Y - 50) / 70, 0, 1)))],
        };

    public static IEnumerable<Part> Marks(Tone skin)
    {
        yield return new(
            "cheek",
            new(-84, 8, 84, 62),
            c =>
            {
                foreach (int s in (int[])[-1, 1])
                {
                    using var blush = Curve.Oval(s * 50, 34, 19, 10);
                    c.Fill(blush, new SKColor(0xA0FF7C7C), 6);
                    for (int i = 0; i < 3; i++)
                        using (var dash = Curve.Line($"{s * 50 - 8 + i * 8},30 {s * 50 - 12 + i * 8},40"))
                            c.Ink(dash, 2, new SKColor(0xC0E8606A));
                }
            }
        )
        {
            Fade = FigureParameter.Cheek,
            Columns = 4,
        };
        yield return new(
            "nose",
            new(-14, 8, 18, 60),
            c =>
            {
                using var bridge = Curve.Line("6,14 7,24 5,32");
                c.Ink(bridge, 1.4f, skin.Shade);
                using var nose = Curve.Line("5,39 8.5,47.5 3,51");
                c.Ink(nose, 2.2f, skin.Deep, 0.8f, 0.3f);
                using var glint = Curve.Oval(1, 42, 2, 2.6f);
                c.Fill(glint, SKColors.White.WithAlpha(170), 0.8f);
            }
        )
        {
            Depth = 12,
        };
        yield return new(
            "lip",
            new(-14, 84, 14, 98),
            c =>
            {
                using var lip = Curve.Line("-6,90 0,91 7,89");
                c.Ink(lip, 2.6f, skin.Shade);
            }
        )
        {
            Keys = [new(FigureParameter.Jaw, _ => new(0, 18))],
            Depth = 3,
        };
    }
}
