/*
 * Draws the things that stand about on a practice field. A caller picks a drawing action from All
 * by its key and runs it on a canvas already moved to the object's place. The larger objects are
 * put together from Solid, for closed shapes with an outline, and Rod, for bars and tubes, with
 * plain strokes for details. Parts are painted from back to front, so the order of calls decides
 * what hides what.
 */
using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>Objects on a practice field, in the scale and line width of the figures; (0, 0) is the middle of the lower edge.</summary>
static class Props
{
    /// <summary>
    /// Keys are case-sensitive, and singular and plural are different objects, as with tyre and
    /// tyres. The actions read the colour fields below only when they run, so it does no harm that
    /// this field is set up before them.
    /// </summary>
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["cone"] = c => c.At(0, -6, 1.2f, ItemArt.Cone),
        ["ball"] = c => c.At(0, -24, 1, x => ItemArt.Ball(x, 24)),
        ["ladder"] = Ladder,
        ["goal"] = Goal,
        ["board"] = Board,
        ["mat"] = Mat,
        ["tyre"] = c => Tyre(c, 0, 0),
        ["tyres"] = Tyres,
        ["rope"] = Rope,
        ["table"] = Table,
        ["bicycle"] = Bicycle,
        ["bench"] = Bench,
        ["balls"] = BallCart,
        ["gull"] = c => new Pen(c, Look.Schools[0]).Kamomaru(0, -54, 100),
    };

    static readonly SKColor Wood = SKColor.Parse("#D9A46C");
    static readonly SKColor Steel = SKColor.Parse("#C9D3DE");
    static readonly SKColor Rubber = SKColor.Parse("#4A4A58");

    /// <summary>
    /// The outline is stroked first, centred on the edge, so what Tone paints inside the shape can
    /// cover its inner half. The path is made here and released here. Pass dx and dy as 0 for flat
    /// boards, as Board does.
    /// </summary>
    internal static void Solid(SKCanvas c, string svg, SKColor colour, float dx = 6, float dy = -5)
    {
        using var path = Shape.Svg(svg);
        c.Stroke(path, colour.Outline(), Ink.Line * 1.8f);
        BodyArt.Tone(c, path, colour, dx, dy);
    }

    /// <summary>
    /// Strokes the same path twice, wide in the outline colour and then narrower on top, which
    /// leaves a rim of .9 line widths on each side. Parts given in one string join without a rim
    /// between them; in separate calls, the later one's outline would cut across the earlier.
    /// </summary>
    internal static void Rod(SKCanvas c, string svg, SKColor colour, float width)
    {
        c.Stroke(svg, colour.Outline(), width + Ink.Line * 1.8f);
        c.Stroke(svg, colour, width);
    }

    static void Ladder(SKCanvas c)
    {
        SKColor band = SKColor.Parse("#FFD23E");
        // The rungs are 84 apart at the far side and 92 at the near side, so the ladder seems to
        // lie on the ground. The first and last end at -300, 288, -330 and 314, just where the
        // rails end.
        string rungs = string.Concat(
            Enumerable.Range(0, 8).Select(i => FormattableString.Invariant($"M{-300 + i * 84} -56L{-330 + i * 92} 0"))
        );
        Rod(c, rungs, band, 8);
        Rod(c, "M-300 -56L288 -56M-330 0L314 0", SKColor.Parse("#3E4658"), 7);
    }

    static void Goal(SKCanvas c)
    {
        SKColor net = SKColors.White.Fade(.75f);
        // Each step adds one line down the net and one across. Down the net, the upper ends move
        // 30 right and 6 down, close to the slope of the crossbar, so the mesh hangs from it.
        string mesh = string.Concat(
            Enumerable
                .Range(1, 11)
                .Select(i =>
                    FormattableString.Invariant(
                        $"M{-150 + i * 30} {-420 + i * 6}L{-40 + i * 24} {-40 - i * 3}M{-150 + i * 2} {-420 + i * 38}L{190 - i * 2} {-350 + i * 30}"
                    )
                )
        );
        c.Stroke("M-150 -420L-40 -46L220 -76L190 -350", net, 4);
        c.Stroke(mesh, net, 2.6f);
        c.Stroke("M-150 -420L-150 0M-150 0L-40 -46L220 -76", SKColor.Parse("#8E98A8"), 6);
        // The white frame comes after net and rear bars, because it stands in front of them.
        Rod(c, "M-150 0L-150 -420L190 -350L190 -58", SKColors.White, 17);
        // The red bands have the width of the white frame, not of its outline, so the rim stays
        // visible. Their points lie on the frame's path and must follow it if the goal changes
        // shape.
        c.Stroke(
            "M-150 -40L-150 -90M-150 -150L-150 -200M-150 -260L-150 -310M-150 -370L-150 -418M-90 -408L-40 -398M20 -385L70 -375M130 -362L180 -352M190 -120L190 -160M190 -230L190 -280",
            SKColor.Parse("#E9493F"),
            17
        );
    }

    static void Board(SKCanvas c)
    {
        Rod(c, "M-92 0L-70 -230M92 0L70 -230M-84 -70L84 -70", Steel, 9);
        Solid(c, "M-130 -360L130 -360L130 -120L-130 -120Z", SKColor.Parse("#E2B77C"), 0, 0);
        // Set in by 16 on each side, which leaves the wooden board showing as a frame.
        Solid(c, "M-114 -344L114 -344L114 -136L-114 -136Z", SKColor.Parse("#3F8F6A"), 0, 0);
        c.Stroke(
            "M-98 -328L98 -328L98 -152L-98 -152ZM0 -328L0 -152M-98 -276L-66 -276L-66 -204L-98 -204M98 -276L66 -276L66 -204L98 -204",
            SKColors.White.Fade(.9f),
            4
        );
        using (var ring = Curve.Oval(0, -240, 24, 24))
            c.Stroke(ring, SKColors.White.Fade(.9f), 4);
        // Two half circles of radius 11 make each counter, since an arc that ends where it starts
        // draws nothing.
        foreach (
            var (x, y, colour) in new[]
            {
                (-70, -300, "#FFD23E"),
                (-36, -196, "#FFD23E"),
                (30, -286, "#FFD23E"),
                (62, -190, "#FF6A5E"),
                (14, -206, "#FF6A5E"),
            }
        )
            Solid(c, $"M{x - 11} {y}A11 11 0 1 1 {x + 11} {y}A11 11 0 1 1 {x - 11} {y}Z", SKColor.Parse(colour), 3, -3);
        c.Stroke("M-58 -298C-30 -318 0 -312 18 -296M-24 -194C0 -176 30 -176 48 -188", SKColor.Parse("#FFF3B0"), 5);
    }

    static void Mat(SKCanvas c)
    {
        Solid(c, "M-200 -54L214 -54L246 8L-232 8Z", SKColor.Parse("#4FA3D9"), 0, -12);
        c.Stroke("M-190 -40L208 -40L226 -10L-210 -10Z", SKColors.White.Fade(.45f), 4);
    }

    /// <summary>
    /// The point (x, y) is the foot of the tyre. The move is undone at the end, so that Tyres can
    /// call this several times without the offsets adding up.
    /// </summary>
    static void Tyre(SKCanvas c, float x, float y)
    {
        c.Save();
        c.Translate(x, y);
        Solid(c, "M-82 -42C-82 -74 82 -74 82 -42L82 -22C82 12 -82 12 -82 -22Z", Rubber, 0, -14);
        using var hole = Curve.Oval(0, -45, 42, 13);
        c.Fill(hole, Rubber.Shade(2.4f));
        c.Stroke(hole, Rubber.Lit(.35f), 5);
        c.Stroke("M-66 -16L-60 -2M-36 -10L-33 4M0 -8L0 6M36 -10L33 4M66 -16L60 -2", Rubber.Lit(.25f), 5);
        c.Restore();
    }

    /// <summary>
    /// Stacked from the ground up, 44 apart, because each tyre has to cover the top of the one
    /// below. The small shifts sideways keep the pile from looking stiff.
    /// </summary>
    static void Tyres(SKCanvas c)
    {
        Tyre(c, -6, 0);
        Tyre(c, 8, -44);
        Tyre(c, -4, -88);
    }

    static void Rope(SKCanvas c)
    {
        SKColor hemp = SKColor.Parse("#D8B06A");
        // Coils go from the lowest to the highest, 12 apart. Their outline is 22 wide, so each
        // overlaps the one below and the pile looks closed.
        foreach (var (y, r) in new[] { (-14, 70), (-26, 62), (-38, 66), (-50, 58) })
        {
            using var ring = Curve.Oval(0, y, r, r * .34f);
            c.Stroke(ring, hemp.Outline(), 22);
            c.Stroke(ring, hemp, 13);
            c.Stroke(ring, hemp.Shade(.8f), 3);
        }
        Rod(c, "M58 -20C100 -12 120 4 168 -6", hemp, 12);
    }

    static void Table(SKCanvas c)
    {
        // The legs begin at -104 and -96, behind the table top, which is drawn next and hides
        // their ends.
        Rod(c, "M-150 -96L-158 0M150 -96L158 0M-110 -104L-112 -24M110 -104L112 -24", Wood.Shade(.8f), 13);
        Solid(c, "M-186 -128L186 -128L204 -96L-204 -96Z", Wood, 0, -8);
        Solid(c, "M-60 -134L60 -134L64 -122L-64 -122Z", SKColor.Parse("#8E5A4A"), 0, -4);
        Rod(c, "M-28 -190C-28 -214 26 -214 26 -190", SKColor.Parse("#7A5B48"), 6);
        Solid(
            c,
            "M-40 -160C-70 -172 -66 -186 -76 -188L-64 -194C-52 -186 -46 -180 -36 -178C-30 -194 30 -194 36 -172C42 -140 24 -132 0 -132C-26 -132 -38 -142 -40 -160Z",
            SKColor.Parse("#5E9AA8")
        );
        // Cups and sweets come after the table top because they stand on it. The sweets are half
        // circles with their flat side at -134.
        foreach (float x in new[] { -130f, 104f, 146f })
            c.At(x, -140, 1, static cup => ItemArt.Cup(cup));
        foreach (var (x, colour) in new[] { (-104, "#F4A7B9"), (-88, "#F7F3E8"), (-72, "#A9CF7A") })
            Solid(c, $"M{x - 9} -134A9 9 0 1 1 {x + 9} -134Z", SKColor.Parse(colour), 3, -3);
        c.Stroke("M-84 -206C-92 -222 -76 -230 -84 -246M-62 -212C-70 -226 -54 -234 -62 -250", SKColors.White.Fade(.7f), 6);
    }

    static void Bicycle(SKCanvas c)
    {
        SKColor frame = SKColor.Parse("#2FA7A0");
        foreach (float x in new[] { -112f, 112f })
        {
            using var wheel = Curve.Oval(x, -74, 70, 70);
            c.Stroke(wheel, Rubber.Outline(), 22);
            c.Stroke(wheel, Rubber, 11);
            // Six lines through the hub, 30 degrees apart, make twelve spokes, so half a turn is
            // enough. At 64 they stop at the inner edge of the tyre, 70 less half its width of 11.
            for (int i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
                c.Stroke(
                    FormattableString.Invariant($"M{x - cos * 64:0.#} {-74 - sin * 64:0.#}L{x + cos * 64:0.#} {-74 + sin * 64:0.#}"),
                    Steel,
                    2.4f
                );
            }
        }
        // The whole frame is one path, so its tubes join cleanly. Its corners sit on the wheel
        // hubs at -112 and 112 and on the crank at (-6, -78), so these points have to move
        // together.
        Rod(c, "M-112 -74L-52 -170L84 -178L-6 -78ZM-6 -78L-58 -186M112 -74L78 -210M-112 -74L-6 -78", frame, 9);
        Rod(c, "M78 -210L60 -232L92 -238", Steel, 8);
        Solid(c, "M-92 -198C-80 -208 -40 -206 -26 -196C-30 -184 -84 -184 -92 -198Z", SKColor.Parse("#7A5138"));
        Solid(c, "M92 -222L168 -222L156 -162L104 -162Z", SKColor.Parse("#D8B06A"));
        c.Stroke("M100 -202L162 -202M102 -182L158 -182M116 -220L118 -164M142 -220L140 -164", SKColor.Parse("#A87F45"), 4);
        using var crank = Curve.Oval(-6, -78, 15, 15);
        c.Stroke(crank, Rubber.Outline(), 11);
        c.Fill(crank, Steel);
        Rod(c, "M-6 -78L10 -50L24 -50", Steel, 6);
    }

    static void Bench(SKCanvas c)
    {
        Rod(c, "M-180 -66L-186 0M180 -66L186 0M-140 -66L-142 -16M140 -66L142 -16", Steel, 10);
        // The seat follows the legs and covers their upper ends at -66.
        Solid(c, "M-214 -96L214 -96L224 -66L-224 -66Z", Wood, 0, -8);
        c.Stroke("M-206 -82L208 -82", Wood.Shade(.8f), 4);
    }

    static void BallCart(SKCanvas c)
    {
        // The balls go first, the lower row before the upper, so that the upper ones rest in front
        // and the bars drawn later close over the lower ones.
        foreach (var (x, y, turn) in new[] { (-50, -186, 20), (4, -196, 80), (54, -184, 150), (-24, -222, 50), (30, -226, 10) })
        {
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(turn);
            ItemArt.Ball(c, 28);
            c.Restore();
        }
        // Nine bars run from 84 either side at the top to 76 at the bottom, so the basket narrows
        // downwards. The rails drawn after them cover their ends.
        string bars = string.Concat(
            Enumerable.Range(0, 9).Select(i => FormattableString.Invariant($"M{-84 + i * 21} -172L{-76 + i * 19} -42"))
        );
        c.Stroke(bars, Steel.Outline(), 9);
        c.Stroke(bars, Steel, 4);
        Rod(c, "M-90 -172L90 -172M-78 -42L78 -42M-82 -108L82 -108", Steel, 8);
        foreach (int x in new[] { -64, 64 })
            Solid(c, $"M{x - 13} -14A13 13 0 1 1 {x + 13} -14A13 13 0 1 1 {x - 13} -14Z", Rubber, 3, -3);
    }
}
