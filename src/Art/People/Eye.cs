/*
 * Builds the parts of one eye and its brow, so that the lids can close, smile and widen without
 * coming apart. The constructor turns the face's look into lid heights, a centre and scales.
 * Drawing happens in the eye's own coordinates, which Place converts to the head's and Lid
 * converts back. Parts gives the white, the iris and the shade before the lashes, while Brow makes
 * a separate part; the paint methods are handed to the parts as callbacks. The movements of
 * neighbouring parts rest on the same functions Shut, Smile and Cheek, so a change to one of these
 * moves them together.
 */
using Engine;

namespace Art.People;

/// <summary>One eye with its brow, in layers. Its own x runs from -26 at the nose to 26; side -1 lies on the left of the picture.</summary>
sealed class Eye
{
    const float Half = 26;
    static readonly SKColor White = new(0xFFFDFAF8);
    static readonly SKColor Shadow = new(0x5A40306A);

    /// <summary>The thickness of the upper lashes, from the nose outwards.</summary>
    static readonly float[] Lash = [0.8f, 3.2f, 4.6f, 5.3f, 5.8f, 6.2f, 5.6f];

    readonly Face face;
    readonly Tone hair;
    readonly Tone iris;
    readonly int side;
    readonly string name;
    readonly FigureParameter shut;
    readonly SKColor ink;
    /// <summary>
    /// Lid heights at evenly spaced x from the nose outwards. As y grows downwards, the upper lid
    /// has the smaller values.
    /// </summary>
    readonly float[] upper;
    readonly float[] lower;
    readonly float middle;
    readonly float narrowed;
    readonly float wide;
    readonly float high;
    readonly float slope;

    public Eye(Face face, Tone hair, SKColor color, int side)
    {
        this.face = face;
        this.hair = hair;
        iris = Tone.Of(color);
        this.side = side;
        (name, shut) = side < 0 ? ("L", FigureParameter.ShutL) : ("R", FigureParameter.ShutR);
        ink = Tone.Mix(hair.Line, new SKColor(0xFF22141E), 0.72f);
        var lids = Traits.Drawings["eyes"][Look.Eye];
        upper = Sources.Numbers(lids[1]);
        lower = Sources.Numbers(lids[2]);
        middle = face.At(new(side * Look.EyeApart, 0)).X;
        narrowed = face.Narrowed(side * Look.EyeApart);
        // The narrowing of a turned face acts on the width only, and the openness of the eye on
        // the height only.
        wide = Look.EyeSize * narrowed * 0.94f;
        high = Look.EyeSize * Look.EyeOpen;
        // Negative because y grows downwards: a tilt of 10 degrees gives about -0.176, which lifts
        // the outer end at x = 26 by 4.6. It works on the eye's own x, so both eyes tilt
        // symmetrically.
        slope = -MathF.Tan(Look.EyeTilt * MathF.PI / 180);
    }

    Traits Look => face.Look;

    // Heights over the eye's own x: the lids, and the lines on which they meet, calm and smiling.
    float Upper(float x) => Curve.Through(upper, (x + Half) / (2 * Half));

    /// <summary>
    /// x = -26, 0 and 26 become the shares 0, 0.5 and 1. Further out Through clamps the share, so
    /// the height at the corner is kept.
    /// </summary>
    float Lower(float x) => Curve.Through(lower, (x + Half) / (2 * Half));

    /// <summary>
    /// Sags in the middle: 11 at x = 0 and about 3.6 at the corners.
    /// </summary>
    static float Shut(float x) => 11 - 0.011f * x * x;

    /// <summary>
    /// Arches the other way: -4 at x = 0 and about 7.5 at the corners.
    /// </summary>
    static float Smile(float x) => -4 + 0.017f * x * x;

    /// <summary>The vertical position between the lids: 0 on the lower one, 1 on the upper one.</summary>
    float Share(float x, float y) => Math.Clamp((Lower(x) - y) / Math.Max(Lower(x) - Upper(x), 4), -0.2f, 1.2f);

    /// <summary>Converts the eye's own coordinates to the head's.</summary>
    SKPoint Place(SKPoint p) => new(middle + side * p.X * wide, p.Y * high + p.X * slope);

    /// <summary>Points of a line that follows the lids, by their height at each x.</summary>
    SKPoint[] Along(float from, float to, Func<float, float> height) =>
        [.. Enumerable.Range(0, 25).Select(i => float.Lerp(from, to, i / 24f)).Select(x => Place(new(x, height(x))))];

    /// <summary>Moves the lids, by a distance that depends on x and y in the eye's coordinates.</summary>
    Key Lid(FigureParameter param, Func<float, float, float> by, FigureParameter? times = null) =>
        new(
            param,
            p =>
            {
                // Undoes Place to find the eye's x and y for a point of the head. The clamp then
                // lets the tips of the lashes beyond the corner move about as far as the corner
                // does, and the factor high turns the distance back into the head's units.
                float x = (p.X - middle) * side / wide;
                return new(0, by(Math.Clamp(x, -Half, Half + 4), (p.Y - x * slope) / high) * high);
            },
            times
        );

    public IEnumerable<Part> Parts()
    {
        var box = new SKRect(middle - 44, -42, middle + 44, 34);
        // Ends at 0.7, where the span of the shut lashes below begins. Change both limits
        // together, or the two drawings overlap or leave a gap.
        var open = new FigureSpan(shut, -1, 0.7f);
        // The offsets build on each other: the first leads from Upper to Shut, the second, which
        // also depends on EyeSmile, from Shut to Smile. With both in full, Upper + (Shut - Upper)
        // + (Smile - Shut) leaves just Smile.
        Key[] lid =
        [
            Lid(shut, (x, _) => Shut(x) - Upper(x)),
            Lid(shut, static (x, _) => Smile(x) - Shut(x), FigureParameter.EyeSmile),
            Lid(FigureParameter.Wide, static (_, _) => -4.5f),
            Lid(FigureParameter.LidAngle, static (x, _) => x * 0.17f),
        ];
        // Smiling cheeks push the lower lid up.
        float Cheek(float x) => -3.2f * Math.Max(0, 1 - x * x / (Half * Half));
        // The same movements weighted by Share, so a point on the upper lid goes all the way with
        // the lashes and one on the lower lid stays. With lids 20 apart, a point 5 above the lower
        // one has the share 0.25. The cheek's push is weighted the other way round.
        Key[] between =
        [
            Lid(shut, (x, y) => (Shut(x) - Upper(x)) * Share(x, y)),
            Lid(shut, (x, y) => (Smile(x) - Shut(x)) * Share(x, y), FigureParameter.EyeSmile),
            Lid(FigureParameter.EyeSmile, (x, y) => Cheek(x) * (1 - Share(x, y))),
            Lid(FigureParameter.Wide, (x, y) => -4.5f * Share(x, y)),
            Lid(FigureParameter.LidAngle, (x, y) => x * 0.17f * Share(x, y)),
        ];
        // Makes a layer whose grid spans the opening between the lids. Rows and strengths belong
        // together by index, so both arrays need the same length.
        Part Between(string part, Action<SKCanvas> paint, float[] rows, float[] strengths, bool slides = false) =>
            new(part + name, box, paint)
            {
                Columns = 12,
                Rows = rows.Length - 1,
                Grid = Opening(rows),
                Window = strengths,
                Keys = between,
                Show = open,
                Slides = slides ? [(FigureParameter.EyeX, new(7 * narrowed, 0)), (FigureParameter.EyeY, new(0, -4.5f))] : [],
            };
        // Rows are positions from the upper lid (0) to the lower one (1): full strength down to
        // 0.94, then fading to nothing at 1.03, just past the lid. The paint can flood the whole
        // box because the grid gives the layer its shape.
        yield return Between("eyeWhite", static c => c.Clear(White), [0, 0.94f, 1.03f], [1, 1, 0]);
        yield return Between("iris", Iris, [0, 0.95f, 1.02f], [1, 1, 0], slides: true);
        // Covers only the top of the opening, fading out between 0.2 and 0.27, and follows the
        // upper lid by the shared keys.
        yield return Between("lidShade", static c => c.Clear(Shadow), [0, 0.2f, 0.27f], [1, 1, 0]);
        // Uses the same Cheek as the layers between the lids, which apply it in full at share 0,
        // so the line stays on the edge of the white.
        yield return new("lashLow" + name, box, LowerLash)
        {
            Columns = 8,
            Keys = [Lid(FigureParameter.EyeSmile, (x, _) => Cheek(x))],
            Show = open,
        };
        yield return new("lash" + name, box, UpperLash)
        {
            Columns = 14,
            Keys = lid,
            Ghost = face.Has("veiled") ? 0 : 0.25f,
            Show = open,
        };
        yield return new("lashShut" + name, box, ShutLash)
        {
            Columns = 14,
            Keys = [Lid(FigureParameter.EyeSmile, static (x, _) => (Smile(x) - Shut(x)) * 0.9f)],
            Show = new(shut, 0.7f, 9),
        };
    }

    /// <summary>The rows of a grid that follow the lids, each given by its position between the upper and the lower one.</summary>
    Func<float, float, SKPoint> Opening(float[] rows) =>
        (u, v) =>
        {
            // Stays 0.6 inside the corners, where the lash hides the edge. With three rows, v = 0,
            // 0.5 and 1 pick the rows 0, 1 and 2; rounding absorbs small errors in v.
            float x = (u * 2 - 1) * (Half - 0.6f);
            return Place(new(x, float.Lerp(Upper(x) - 0.6f, Lower(x), rows[(int)MathF.Round(v * (rows.Length - 1))])));
        };

    void UpperLash(SKCanvas c)
    {
        // Place multiplies heights by high, so dividing here keeps the lashes equally thick
        // however far the eye is open.
        float weight = Look.LashWeight / high;
        float end = Upper(Half);
        float Top(float x) => Upper(x) - Curve.Through(Lash, (x + Half) / (2 * Half)) * weight;
        // Three cases: heavy lids get a filled fold, plain lids nothing, all others a thin crease.
        // The fold rises 8.5 above the lashes in the middle, but only about 2.9 at x = 25.
        if (face.Has("heavylids"))
        {
            SKPoint[] crease = Along(-23, 25, x => Top(x) - 8.5f + x * x * 0.009f);
            c.Fill([.. crease, .. Along(25, -23, Upper)], face.Skin.Shade);
            c.Ink(crease, 1.9f, face.Skin.Deep, 0.25f, 0.4f);
        }
        else if (!face.Has("plainlids"))
            c.Ink(Along(-19, 21, x => Top(x) - 3.6f + x * 0.03f), 1.4f, face.Skin.Deep, 0.25f, 0.6f);
        if (face.Has("liner"))
            c.Ink([.. Along(6, Half, x => Top(x) - 1), Place(new(37, end - 7))], 4.5f, new(0xD0D8383C));
        c.Ink(Along(-Half, Half, x => Upper(x) + 0.8f), 2.2f, Tone.Mix(ink, new(0xFFB04848), 0.55f), 0.2f, 0.1f);
        // One closed outline: outwards along the top of the lashes, around the tip, and back along
        // the lid. The order of the points matters, as a swapped one would make the outline cross
        // itself.
        using var lash = Curve.Polygon([
            .. Along(-Half - 1, Half - 1, Top),
            Place(new(Half + (face.Has("lashes") ? 6.5f : 4.2f), end + (end - Upper(Half - 6)) * 0.3f - 1)),
            Place(new(Half + 2.2f, end + 2)),
            Place(new(Half - 2, Lower(Half - 2) + 1)),
            Place(new(Half - 1.8f, end + 1.5f)),
            .. Along(Half - 4, -Half - 1, x => Upper(x) + 0.5f),
        ]);
        var warm = Tone.Mix(ink, new(0xFF9A4040), 0.55f);
        c.Fade(lash, Place(new(-Half, 0)), Place(new(Half + 7, 0)), warm, ink, ink, ink, ink, warm);
        foreach (float x in face.Has("lashes") ? (float[])[13, 21] : [])
            c.Fill([Place(new(x - 6, Top(x - 6) + 1)), Place(new(x + 7, Top(x) - 2.8f)), Place(new(x + 3, Top(x + 3) + 2))], ink);
    }

    void LowerLash(SKCanvas c)
    {
        // Two strokes leave the lower line open between x = -18 and -9, so it does not run evenly
        // around the eye.
        c.Ink(Along(22, -9, x => Lower(x) + 0.6f), 2, Tone.Mix(ink, face.Skin.Line, 0.55f), 0.25f, 0.7f);
        c.Ink(Along(-Half, -18, x => Lower(x) + 0.3f), 1.3f, face.Skin.Deep);
        if (face.Has("girl") || face.Has("lowlashes"))
            foreach (float x in (float[])[12, 18])
                c.Fill([Place(new(x - 2.4f, Lower(x - 2))), Place(new(x + 3, Lower(x) + 4.4f)), Place(new(x + 1.4f, Lower(x + 1)))], ink);
    }

    void ShutLash(SKCanvas c)
    {
        // Painted on Shut, the line towards which the first key moves the open lashes, and carried
        // 3 units past the outer corner.
        c.Ink(Along(-Half + 1, Half + 3, Shut), 5, ink, 0.6f, 0.22f);
        c.Ink(Along(-16, 16, static x => Shut(x) - 8), 1.3f, face.Skin.Deep);
    }

    void Iris(SKCanvas c)
    {
        c.Save();
        // A turned face keeps looking at the viewer.
        c.Translate(Place(new(-0.5f, (Upper(0) + Lower(0)) / 2 - 1.2f)) + new SKPoint(-face.Turn * 4.5f, 0));
        // Part of the width ignores the narrowing, so the iris stays rounder than the eye: at 0.5
        // it keeps 0.4 + 0.3 = 0.7 of its width. Everything up to the Restore is drawn around the
        // centre of the iris.
        c.Scale(Look.EyeSize * Look.Iris * (0.4f + 0.6f * narrowed), Look.EyeSize * Look.Iris);
        var (l, a, b) = Tone.Lab(iris.Base);
        SKColor glow = Tone.FromLab(Math.Min(0.95f, l + 0.24f), a * 0.9f - 0.01f, b * 0.9f + 0.025f);
        SKColor dark = Tone.Mix(iris.Line, ink, 0.5f);
        using var ball = Curve.Oval(0, 0, 14, 17.5f);
        c.Fade(ball, new(0, -14), new(0, 14), dark, iris.Deep, iris.Base, iris.Light);
        c.Fill(Curve.Trace("-10.5,5! -5,8 0,8.8 5,8 10.5,5! 7,12.5 0,15.4 -7,12.5", true), glow.WithAlpha(215));
        // Seven rays, 24 degrees apart, fan out from -72 to 72 around straight down, between 8 and
        // 14 units from the centre.
        for (int ray = -3; ray <= 3; ray++)
            c.Ink(Curve.Trace([Curve.Heading(ray * 24).Times(8), Curve.Heading(ray * 24).Times(14)]), 1, iris.Shade.WithAlpha(120));
        using var halo = Curve.Oval(0, -1, 8.2f, 10.2f);
        c.Fill(halo, iris.Deep.WithAlpha(110));
        using var pupil = Curve.Oval(0, -1, face.Has("slit") ? 2.8f : 4.6f, 6.8f);
        c.Fill(pupil, dark);
        // The rim follows the glow and the rays to cover their outer ends; the spots of light come
        // last, so nothing dims them.
        c.Edge(ball, 1.7f, dark);
        // Both eyes catch the same light, so the spots are not mirrored.
        c.Haze(new(-face.Light * 7, -6), 6, 5, Tone.Mix(glow, new(0xFFB8C8FF), 0.6f).WithAlpha(150));
        using var large = Curve.Oval(face.Light * 6.2f, -3.6f, 4, 3.7f);
        c.Fill(large, SKColors.White);
        using var small = Curve.Oval(-face.Light * 7, 7, 1.7f, 1.7f);
        c.Fill(small, SKColors.White.WithAlpha(235));
        c.Restore();
    }

    public Part Brow()
    {
        float rise = -MathF.Tan(Look.BrowTilt * MathF.PI / 180);
        float height = Look.BrowHeight;
        // Even a weight of 0 keeps 0.35 of the drawn thickness; a weight of 1 gives 1.07.
        SKPoint At(SKPoint p) => new(middle + side * p.X * narrowed, height + p.Y * (0.35f + 0.72f * Look.BrowWeight) + p.X * rise);
        // Turns a head x back into the brow's own, growing away from the nose, so the keys below
        // act alike on both sides. BrowAngle lowers x = 20 by 5.2 and lifts x = -20 as much;
        // BrowBend lifts the middle by 3 and leaves points near x = 22 in place.
        float Outwards(SKPoint p) => (p.X - middle) * side / narrowed;
        return new(
            "brow" + name,
            new(middle - 46, -76, middle + 46, -6),
            c =>
            {
                var brow = Curve.Trace(Traits.Drawings["brows"][Look.Brow][1], true, At);
                // A pale edge keeps a dark brow readable before dark hair.
                c.Outline(brow, face.Skin.Shade.WithAlpha(110), 1.3f);
                c.Fill(brow, Tone.Mix(hair.Deep, hair.Line, 0.6f));
            }
        )
        {
            Columns = 6,
            Depth = 2,
            Ghost = face.Has("veiled") ? 0 : 0.72f,
            Keys =
            [
                new(FigureParameter.BrowY, static _ => new(0, -8)),
                new(FigureParameter.BrowAngle, p => new(0, Outwards(p) * 0.26f)),
                new(FigureParameter.BrowBend, p => new(0, 0.006f * Outwards(p) * Outwards(p) - 3)),
            ],
        };
    }
}
