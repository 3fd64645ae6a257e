/*
 * Paints the skin of a person's head, with ears, shading, marks, blush and nose, for one turn and
 * one side of the light. Head and Features hand out parts that hold only delegates; the painting
 * runs when Part.Render passes a canvas. Points of the frontal face go through At, while the jaw
 * and the ears have shifts of their own. The hair enters as the fringe callback, which Paint calls
 * between the shading and the marks. Hair and Mouth read At too, so a change there moves more than
 * the skin.
 */
using Engine;

namespace Art.People;

/// <summary>The head without hair, eyes and mouth. Its origin lies between the eyes.</summary>
/// <param name="turn">How far the face is turned to the right, from -1 to 1.</param>
/// <param name="light">The side from which the light comes.</param>
sealed class Face(Person person, Tone skin, float turn, float light)
{
    /// <summary>How far the points of the jaw, from temple to chin, move in a full turn, on the far side.</summary>
    static readonly float[] Far = [-3, -6, 0, 3, 11, 21, 25];

    /// <summary>The same on the near side.</summary>
    static readonly float[] Near = [0, 4, 7, 11, 20, 25, 25];

    /// <summary>
    /// One half of the jaw, which Side mirrors. It may have at most seven points, because Side uses
    /// the index of each point in Far and Near.
    /// </summary>
    readonly (SKPoint P, bool Corner)[] jaw = Curve.Points(Traits.Drawings["jaws"][person.Look.Jaw][1]);

    public Traits Look => person.Look;
    public Tone Skin => skin;
    public float Turn => turn;
    public float Light => light;
    public float Chin => Look.Chin;

    public bool Has(string extra) => person.Has(extra);

    /// <summary>The position of a point of the frontal face on the turned one.</summary>
    public SKPoint At(SKPoint p) =>
        new(p.X * (1 - 0.14f * Math.Abs(turn)) + turn * (30 - 0.0042f * p.X * p.X), p.Y > 0 ? p.Y * Look.Length : p.Y);

    /// <summary>The factor by which the turn narrows the face at this x.</summary>
    public float Narrowed(float x) => Math.Min(1.02f, 1 - 0.14f * Math.Abs(turn) - turn * 0.003f * x);

    /// <summary>
    /// At turn 1 the first point moves by -3 on side 1, towards the middle, and by 0 on side -1.
    /// Both tables end in 25, so the halves still meet at the chin.
    /// </summary>
    IEnumerable<(SKPoint P, bool Corner)> Side(int side) =>
        jaw.Select(
            (q, i) =>
                (new SKPoint(side * q.P.X + turn * (side * turn > 0 ? Far : Near)[i], q.P.Y * (q.P.Y > 0 ? Look.Length : 1)), q.Corner)
        );

    /// <param name="fringe">Paints the shadow of the hair.</param>
    public Part Head(Action<SKCanvas> fringe) =>
        new("face", new(-112, -140, 112, 140), c => Paint(c, fringe))
        {
            Columns = 14,
            Rows = 14,
            Keys = [new(FigureParameter.Jaw, static p => new(0, 5 * Math.Clamp((p.Y - 45) / 55, 0, 1)))],
        };

    void Paint(SKCanvas c, Action<SKCanvas> fringe)
    {
        // The points run once around the head: over the skull, down side 1 to the chin and up side
        // -1. Skip(1) drops the second copy of the chin.
        var outline = Curve.Trace(
            [(new(-62, -108), false), (new(0, -130), false), (new(62, -108), false), .. Side(1), .. Side(-1).Reverse().Skip(1)],
            true
        );
        // The ears come first, so that the fill of the face covers their inner edges.
        Ear(c, -1);
        Ear(c, 1);
        c.Outline(outline, skin.Line, 1.8f);
        c.Fill(outline, skin.Base);
        c.Within(
            outline,
            () =>
            {
                c.Haze(At(new(light * 14, 30)), 70, 60, skin.Light.WithAlpha(170));
                foreach (int side in (int[])[-1, 1])
                {
                    c.Haze(At(new(side * 50, 33)), 32, 17, new(Has("rosy") ? 0x58F8807Au : 0x24F8806Eu));
                    c.Haze(At(new(side * 43, -16)), 36, 19, skin.Shade.WithAlpha(170));
                }
                // The shaded cheek is the one away from the light. The cast keeps whole numbers
                // only, so light has to be -1 or 1 here, as in the comparison in Ear.
                var cheek = Curve.Trace(Side(-(int)light).Select(static q => q.P));
                c.Fill(Strokes.Taper(cheek, 9 - 4 * Math.Abs(turn), 0, 0.75f, light), skin.Shade);
                // The shadow of the hair falls on the shaded skin, and the marks follow so that it
                // does not cover them.
                fringe(c);
                Marks(c);
            }
        );
    }

    void Ear(SKCanvas c, int side)
    {
        // Both ears move towards the middle of the head, the far one more: at turn 1 the point at
        // 72 lands at 54 on side 1 and at -69 on side -1.
        float inwards = side * turn > 0 ? 18 * Math.Abs(turn) : 3 * Math.Abs(turn);
        SKPoint On(SKPoint p) => new(side * (p.X - inwards), p.Y);
        var ear = Curve.Trace("72,0 84,-10 94,-12 99,0 96,18 88,35 79,41 70,36", true, On);
        c.Outline(ear, skin.Line, 1.7f);
        c.Fill(ear, side == light ? skin.Base : Tone.Mix(skin.Base, skin.Shade, 0.6f));
        c.Fill(Curve.Trace("78,4 88,-4 93,2 89,18 80,30", true, On), skin.Shade);
        c.Ink(Curve.Trace("83,3 90,-5 94,1 91,15", false, On), 1.7f, skin.Deep);
        c.Ink(Curve.Trace("83,8 88,14 83,26", false, On), 1.6f, skin.Deep);
        if (side < 0 && Has("earring"))
            Extras.Earring(c, On(new(85, 37)));
    }

    /// <summary>Draws moles, freckles, scars and wrinkles, as given in faces.txt.</summary>
    public void Marks(SKCanvas c)
    {
        foreach (var (name, row) in Traits.Drawings["marks"])
        {
            if (!Has(name))
                continue;
            // A cell that is neither "line" nor "deep" must be a colour that SKColor.Parse
            // accepts, or it throws.
            var color = row[1] switch
            {
                "line" => skin.Line,
                "deep" => skin.Deep,
                _ => SKColor.Parse(row[1]),
            };
            // Each cell from the fourth on is a stroke of its own; all of them share the width in
            // the third cell.
            foreach (var stroke in row[3..])
                c.Ink(Curve.Trace(stroke, false, At), SectionText.Number(row[2]), color);
        }
        if (Has("plaster"))
            Extras.Plaster(c, At(new(-50, 44)), -14);
        if (Has("nosetape"))
            Extras.Plaster(c, At(new(0, 24)) + new SKPoint(turn * 4, 0), 3);
    }

    public IEnumerable<Part> Features()
    {
        yield return new("cheek", new(-96, 4, 96, 62), Blush) { Fade = FigureParameter.Cheek, Columns = 4 };
        yield return new("nose", new(-64, -4, 64, 68), Nose) { Depth = 10 };
    }

    void Blush(SKCanvas c)
    {
        foreach (int side in (int[])[-1, 1])
        {
            // The blush narrows with the face: at turn 1 the width of 34 becomes about 25 on side
            // 1 and 34 on side -1.
            c.Haze(At(new(side * 45, 33)), 34 * Narrowed(side * 45), 17, new(0xA8FF6E76));
            for (int i = 0; i < 4; i++)
                c.Ink(Curve.Trace($"{side * 45 - 9 + i * 8},28 {side * 45 - 14 + i * 8},39", false, At), 1.6f, new(0xB0E0505E));
        }
    }

    void Nose(SKCanvas c)
    {
        // The nose points to where the face turns; its shadow falls away from the light.
        var form = Sources.Numbers(Traits.Drawings["noses"][Look.Nose][1]);
        // The row needs four numbers in this order, as each is read by its index.
        float top = form[0];
        float end = form[1];
        float size = form[2];
        float wings = form[3];
        // A frontal nose has no turn to follow, so it leans away from the light; this also keeps
        // way from being 0.
        float way = turn == 0 ? -light : Math.Sign(turn);
        float reach = (2 + 9 * Math.Abs(turn)) * size;
        // Only the middle line goes through At. The offset x is added afterwards, so the turn does
        // not narrow the nose itself.
        SKPoint On(float x, float y) => At(new(0, y)) + new SKPoint(x, 0);
        SKPoint tip = On(way * reach, end);
        // For size 1 the reach is 2 from the front and 11 at a full turn, which puts this point at
        // -3.5 or 5.5 along way. From the front it thus lies across the middle line from the tip.
        SKPoint under = On(way * (reach - 5.5f * size), end + 7);
        SKPoint bridge = On(way * reach * 0.3f, top);
        c.Haze(On(way * reach * 0.6f, end - 2), 13, 11, new(0x30F8806E));
        c.Fill(
            Curve.Trace([(bridge, true), (tip, true), (under, true), (On(way * reach * 0.7f - light * 7 * size, end + 2), true)], true),
            skin.Shade
        );
        // The line leaves out the first quarter of the bridge, where only the shade shows the
        // form.
        c.Ink(
            Curve.Trace([(bridge.Towards(tip, 0.25f), false), (tip + new SKPoint(way, 1), false), (under, false)], false),
            1.9f,
            Tone.Mix(skin.Deep, skin.Line, 0.5f),
            0.7f,
            0.3f
        );
        // With wings at 0 or less, no nostrils are drawn.
        foreach (int side in wings > 0 ? (int[])[-1, 1] : [])
        {
            SKPoint Wing(float x, float y) => On(turn * 3 + side * wings * x * Narrowed(side * 60), end + y);
            c.Ink(Curve.Trace([Wing(0.4f, 7.5f), Wing(0.75f, 6), Wing(1, 6.5f)]), 2.4f, Tone.Mix(skin.Deep, skin.Line, 0.4f));
        }
        using var glint = Curve.Oval(tip.X - way * 3 + light * 2, tip.Y - 4, 1.7f, 2.6f);
        c.Fill(glint, SKColors.White.WithAlpha(190));
    }
}
