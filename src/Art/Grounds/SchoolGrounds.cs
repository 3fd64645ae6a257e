/*
 * Paints the ground on which a school's players meet, in units that make the area 1,080 high with
 * x = 0 in its middle. SchoolGround picks the Yard by the theme's id and paints the bay, then
 * collects the court, the props and the tint of the hour in a layer of their own. Lamps come last,
 * on top of the finished layer. The props methods measure from half, the half width in these
 * units, so that their pieces keep to the sides when the area is wider.
 */
using Art.Interface;
using static Art.Interface.Look;

namespace Art.Grounds;

/// <summary>
/// Where the players of a school meet: the bay behind, a court that runs towards the horizon, and what only this school
/// has at the sides. The middle stays free for people.
/// </summary>
public static class SchoolGrounds
{
    /// <summary>
    /// The y of the quay's upper edge. The horizon lies at 0.62 * 1080 = 670, so about 116 units of
    /// sea stay visible above the quay.
    /// </summary>
    const float Quay = 786;

    /// <param name="Far">The court's colour at the horizon.</param>
    /// <param name="Props">Painted about the middle of the picture, in an area 1,080 high; the number is half its width.</param>
    /// <param name="Lights">Lamps, which the hour does not darken.</param>
    sealed record Yard(string Far, string Near, string Line, Action<Pen, float> Props, Action<Pen, float>? Lights = null);

    /// <summary>
    /// Keyed by the theme's id. SchoolGround indexes it directly, so an id without an entry throws.
    /// </summary>
    static readonly Dictionary<int, Yard> Yards = new()
    {
        [1] = new("#F9EDCF", "#E9CF9A", "#FFFFFF", Beach),
        [2] = new("#A9D69A", "#6FB274", "#FFFFFF", Birches),
        [3] = new("#C9CED6", "#949DAB", "#FFB04A", Girders),
        [4] = new("#E4D6F6", "#B59BDD", "#FFFFFF", Curtains, StringOfLamps),
        [5] = new("#E9C79A", "#C08E5A", "#FFF3D6", Veranda, Lanterns),
    };

    /// <summary>The school's ground at some time of day, as wide as the area.</summary>
    public static void SchoolGround(this Pen pen, SKRect r, Daylight day)
    {
        var yard = Yards[pen.Theme.Id];
        // The bay takes the area in outer coordinates, so it is painted before the change of
        // units. The seed depends only on the school, so its clouds stay the same on each repaint.
        pen.Bay(r, day, 0.62f, 0.38f, seed: 3 + pen.Theme.Id);
        // An area of 960 by 540 gives u = 0.5 and half = 960, the same layout as 1920 by 1080.
        float u = r.Height / 1080,
            half = r.Width / 2 / u;
        pen.At(
            r.MidX,
            r.Top,
            u,
            () =>
            {
                // The veil multiplies what is already in the layer and leaves its empty pixels
                // empty. Without the layer it would tint the bay as well.
                pen.Canvas.SaveLayer();
                Court(pen, half, yard);
                yard.Props(pen, half);
                Veil(pen, half, day);
                pen.Canvas.Restore();
                // After Restore, so that the veil cannot dim the lamps.
                yard.Lights?.Invoke(pen, half);
            }
        );
    }

    static void Court(Pen pen, float half, Yard yard)
    {
        var (near, line) = (SKColor.Parse(yard.Near), SKColor.Parse(yard.Line));
        // The court runs from 800 to 1100, past the lower edge at 1080. The quay's pale top (786
        // to 812) then covers its upper rim, and the shade below ends at 821.
        pen.Fill(Shape.Box(-half, Quay + 14, half * 2, 300).Path(), (SKColor.Parse(yard.Far), near));
        pen.Fill(Shape.Box(-half, Quay, half * 2, 26).Path(), Colors.Paper);
        pen.Fill(Shape.Box(-half, Quay + 26, half * 2, 9).Path(), near.Mix(Colors.Ink, 0.22f));
        // The side lines end 200 units outside the picture, so they run out of it at the lower
        // edge instead of stopping in view.
        pen.Line(Shape.Lines(false, [-half - 200, 1080, -520, 856, 520, 856, half + 200, 1080]), line, 11);
        // Half an ellipse that bulges towards the viewer, down to 856 + 62 = 918.
        pen.Line(Shape.Svg("M-250 856 A250 62 0 0 0 250 856"), line, 9);
    }

    /// <summary>The hour lies over everything that stands on the ground; the bay has its own colours.</summary>
    static void Veil(Pen pen, float half, Daylight day)
    {
        // The colours of the court and props are those of the morning, so that hour needs no tint.
        if (day == Daylight.Morning)
            return;
        // Modulate multiplies each channel: at night the red at the top is scaled by 0x9D / 255,
        // about 0.62.
        using var paint = new SKPaint { BlendMode = SKBlendMode.Modulate };
        var (above, below) =
            day == Daylight.Night ? (new SKColor(0xFF9DAAE6), new SKColor(0xFF7684C8)) : (new SKColor(0xFFFFE2C8), new SKColor(0xFFF0B89A));
        paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, 1080), [above, below], SKShaderTileMode.Clamp);
        pen.Canvas.DrawRect(Shape.Box(-half, 0, half * 2, 1080), paint);
    }

    // ---- the schools

    /// <summary>Little flags on a line that hangs between two points.</summary>
    static void Flags(Pen pen, SKPoint from, SKPoint to, float sag, IReadOnlyList<SKColor> colors)
    {
        // A quadratic curve passes halfway between its control point and the middle of its ends,
        // so the control point hangs 2 * sag down to make the line hang by sag.
        using var line = Shape.Svg(
            FormattableString.Invariant($"M{from.X} {from.Y} Q{(from.X + to.X) / 2} {(from.Y + to.Y) / 2 + sag * 2} {to.X} {to.Y}")
        );
        pen.Line(line, Colors.Ink.Fade(0.45f), 4);
        // About one flag for each 74 units, rounded down: the beach's line is 566 long and gets 7.
        // Points closer than 74 get none.
        int count = (int)(SKPoint.Distance(from, to) / 74);
        for (int i = 0; i < count; i++)
        {
            // The half step keeps the flags off both ends. The term 4 * sag * t * (1 - t) follows
            // the curve drawn above, with the full sag at t = 0.5, so the flags sit on the line.
            float t = (i + 0.5f) / count,
                x = from.X + (to.X - from.X) * t,
                y = from.Y + (to.Y - from.Y) * t + 4 * sag * t * (1 - t);
            pen.Fill(Shape.Lines(true, [x - 24, y, x + 24, y + 2, x - 4, y + 52]), colors[i % colors.Count]);
        }
    }

    static void Pole(Pen pen, float x, float top, float foot, float width, Coat coat) =>
        pen.Fill(Shape.Round(Shape.Box(x - width / 2, top, width, foot - top), width / 3), coat);

    static void Beach(Pen pen, float half)
    {
        var white = Colors.Paper;
        // The goal on the sand, with its net.
        float post = half - 480;
        // The upright strands are 36 apart and lean 42 to the right on their way down. Each level
        // strand shifts by 4, 40 in all, to follow that lean.
        for (int i = 0; i <= 10; i++)
        {
            pen.Line(Shape.Lines(false, [post + i * 36, 606, post + 42 + i * 36, 842]), white.Fade(0.6f), 2.5f);
            pen.Line(Shape.Lines(false, [post + i * 4, 606 + i * 23, post + 360 + i * 4, 606 + i * 23]), white.Fade(0.45f), 2.5f);
        }
        // The frame is drawn twice: a wide bluish one, then a narrower white one moved 3 up and
        // left, which leaves a shaded edge at the right.
        pen.Line(Shape.Lines(false, [post - 8, 880, post, 604, post + 364, 604, post + 372, 880]), SKColor.Parse("#BFD5E6"), 18);
        pen.Line(Shape.Lines(false, [post - 11, 878, post - 3, 601, post + 361, 601, post + 369, 878]), white, 12);
        // A parasol for those who wait.
        float pole = -half + 250;
        // The pole starts at 440, behind the canopy painted next, which hides its top.
        Pole(pen, pole, 440, 900, 14, SKColor.Parse("#D8B889"));
        for (int i = 0; i < 6; i++)
        {
            // Six pieces of 63.4 span -190 to about 190 around the pole. They share their side
            // edges and meet at the tip, so no gap shows between them.
            float a = -190 + i * 63.4f;
            using var piece = Shape.Svg(
                FormattableString.Invariant(
                    $"M{pole + a} 510 Q{pole + a * 0.8f} 400 {pole} 382 Q{pole + (a + 63.4f) * 0.8f} 400 {pole + a + 63.4f} 510 Q{pole + a + 31.7f} 490 {pole + a} 510 Z"
                )
            );
            pen.Fill(piece, i % 2 == 0 ? pen.Theme.Main : white);
        }
        Flags(pen, new(-half, 150), new(-half + 560, 230), 36, [pen.Theme.Main, white, Colors.Lemon]);
    }

    static void Birches(Pen pen, float half)
    {
        var (bark, mark) = (SKColor.Parse("#F7F4EA"), SKColor.Parse("#4E5750"));
        foreach (var (x, width) in ((float, float)[])[(-half + 90, 62), (-half + 236, 40), (half - 110, 66), (half - 270, 38)])
        {
            pen.Fill(
                Shape.Lines(true, [x - width * 0.36f, -20, x + width * 0.36f, -20, x + width * 0.6f, 905, x - width * 0.6f, 905]),
                new([bark, bark, SKColor.Parse("#C9CFC4")], Across: true)
            );
            for (int i = 0; i < 11; i++)
            {
                // Adding the width staggers the marks from tree to tree. The edge follows the
                // trunk's taper from 0.36 to 0.6 of the width: for width 62 the first mark is at y
                // = 122, about 24 left of the middle.
                float y = 60 + i * 76 + width,
                    side = i % 2 == 0 ? -1 : 1,
                    edge = x + side * width * (0.36f + 0.24f * y / 905);
                pen.Fill(Shape.Lines(true, [edge, y - 7, edge - side * width * 0.55f, y, edge, y + 8]), mark);
            }
        }
        // The fixed seed gives the same leaves on each repaint. Both sides draw from one sequence,
        // so they differ, and adding or reordering draws changes the whole crown.
        var dice = new Random(7);
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 64; i++)
            {
                // The product of two random numbers favours small values, so leaves crowd at the
                // picture's edge. The crown also hangs lower there: down to 220 at the edge, but
                // only to about 43 at 520 units inwards.
                float away = dice.NextSingle() * dice.NextSingle() * 520,
                    x = side * (half - away),
                    y = dice.NextSingle() * (250 - away * 0.34f) - 30,
                    size = 26 + dice.NextSingle() * 34;
                pen.Fill(
                    Shape.Svg(
                        FormattableString.Invariant(
                            $"M{x - size} {y} Q{x} {y - size * 0.8f} {x + size} {y + size * 0.5f} Q{x} {y + size * 0.9f} {x - size} {y} Z"
                        )
                    ),
                    (i % 3) switch
                    {
                        0 => SKColor.Parse("#4F9E6B"),
                        1 => SKColor.Parse("#7CC07C"),
                        _ => SKColor.Parse("#B6DB8C"),
                    }
                );
            }
    }

    static void Girders(Pen pen, float half)
    {
        var (steel, edge) = (pen.Theme.Main, pen.Theme.Deep);
        foreach (int side in (int[])[-1, 1])
        {
            float x = side * (half - 64);
            // One stroke draws a diagonal, the bar at the foot and the other diagonal. Six such
            // bays of 150 reach down to 900.
            for (int i = 0; i < 6; i++)
                pen.Line(Shape.Lines(false, [x - 44, i * 150, x + 44, 150 + i * 150, x - 44, 150 + i * 150, x + 44, i * 150]), edge, 14);
            // The posts come after the bracing to cover its ends, and before the rivets that sit
            // on them.
            Pole(pen, x - 48, -20, 905, 30, new([steel, edge], Across: true));
            Pole(pen, x + 48, -20, 905, 30, new([steel, edge], Across: true));
            for (int i = 0; i < 11; i++)
            {
                pen.Fill(Shape.Circle(x - 48, 30 + i * 80, 5), Colors.Paper.Fade(0.6f));
                pen.Fill(Shape.Circle(x + 48, 30 + i * 80, 5), Colors.Paper.Fade(0.6f));
            }
        }
        // The fence round the works' own court.
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 9; i++)
            {
                // Multiplying by side mirrors the fence. Each cross is 150 wide but only 42 from
                // the next, so the crosses overlap into a mesh.
                float x = side * (half - 130 - i * 42);
                pen.Line(Shape.Lines(false, [x, 640, x - 150 * side, 800]), Colors.Ink.Fade(0.28f), 3);
                pen.Line(Shape.Lines(false, [x - 150 * side, 640, x, 800]), Colors.Ink.Fade(0.28f), 3);
            }
    }

    static void Curtains(Pen pen, float half)
    {
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 5; i++)
            {
                // Folds are 60 wide at the top and 44 apart, so each overlaps the one before by
                // 16. They run from the outside inwards, with the inner fold on top.
                float x = side * (half - 14 - i * 44);
                using var fold = Shape.Svg(
                    FormattableString.Invariant(
                        $"M{x - 30} -10 H{x + 30} Q{x + 34 + side * 14} 420 {x + 30 + side * (40 + i * 7)} 890 H{x - 30 + side * (40 + i * 7)} Q{x - 34 + side * 14} 420 {x - 30} -10 Z"
                    )
                );
                pen.Fill(fold, new([pen.Theme.Main, pen.Theme.Deep, pen.Theme.Main], Across: true));
            }
        // The floor lines start 90 apart just below the quay and end 210 apart at the lower edge,
        // which gives the floor its depth.
        for (int i = -9; i <= 9; i++)
            pen.Line(Shape.Lines(false, [i * 90, 822, i * 210, 1080]), pen.Theme.Deep.Fade(0.16f), 4);
    }

    static void StringOfLamps(Pen pen, float half)
    {
        for (int i = 0; i < 15; i++)
        {
            // Dividing by 14 puts the first and last of the 15 lamps exactly on the ends, 200
            // units inside the picture. The string hangs from y = 128 to 224 in the middle.
            float t = i / 14f,
                x = -half + 200 + (half * 2 - 400) * t,
                y = 128 + 96 * 4 * t * (1 - t);
            pen.Glow(Shape.Circle(x, y, 24), Colors.Lemon.Fade(0.8f), 16);
            pen.Fill(Shape.Circle(x, y, 13), SKColor.Parse("#FFFBE0"));
        }
    }

    static void Veranda(Pen pen, float half)
    {
        var (red, dark) = (pen.Theme.Main, pen.Theme.Deep);
        foreach (int side in (int[])[-1, 1])
        {
            float x = side * (half - 96);
            Pole(pen, x, -20, 905, 66, new([red, red.Mix(Colors.Paper, 0.18f), dark], Across: true));
            pen.Fill(Shape.Box(x - 42, 860, 84, 46).Path(), Colors.Ink.Mix(dark, 0.3f));
            // The rail of the veranda.
            foreach (var (y, height) in ((float, float)[])[(640, 22), (716, 14)])
                pen.Fill(Shape.Box(side > 0 ? x - 330 : x, y, 330, height).Path(), (red, dark));
            // The third baluster stands 318 from the post, just within the rail's 330.
            for (int i = 1; i <= 3; i++)
                Pole(pen, x - side * i * 106, 620, 800, 20, (red, dark));
        }
        for (int i = -9; i <= 9; i++)
            pen.Line(Shape.Lines(false, [i * 90, 822, i * 210, 1080]), Colors.Ink.Fade(0.12f), 4);
    }

    static void Lanterns(Pen pen, float half)
    {
        foreach (int side in (int[])[-1, 1])
        {
            float lamp = side * (half - 228);
            // The cord ends at 190, inside the body that starts at 184, so no gap shows.
            pen.Line(Shape.Lines(false, [lamp, 0, lamp, 190]), Colors.Ink.Fade(0.7f), 4);
            using var body = Shape.Round(Shape.Box(lamp - 50, 184, 100, 136), 46);
            pen.Glow(body, pen.Theme.Second.Fade(0.7f), 26);
            pen.Fill(body, new([SKColor.Parse("#FFE9B8"), SKColor.Parse("#FFF8E2"), SKColor.Parse("#F6C98A")], Across: true));
            for (int i = 1; i < 6; i++)
                pen.Line(Shape.Lines(false, [lamp - 47, 184 + i * 23, lamp + 47, 184 + i * 23]), pen.Theme.Main.Fade(0.3f), 2.5f);
            // The caps are painted last to cover the ends of the body and the cord.
            pen.Fill(Shape.Round(Shape.Box(lamp - 32, 172, 64, 18), 5), Colors.Ink);
            pen.Fill(Shape.Round(Shape.Box(lamp - 32, 314, 64, 18), 5), Colors.Ink);
        }
    }
}
