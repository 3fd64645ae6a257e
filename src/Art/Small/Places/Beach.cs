/*
 * Paints the evening beach as five layers that Make lists from back to front, each drawn by one
 * method on its own canvas. The layers overlap at their edges so that no gap opens when they move
 * by different amounts. The sun's x of 850 is repeated in Sky, Sea and Sand, where it places the
 * disc, the glitter and the shine, so these have to move together. The random generators have
 * fixed seeds, and an added or reordered draw changes what comes after it.
 */
using Art.Interface;
using Art.People;
using static Art.Small.Scenery;

namespace Art.Small.Places;

/// <summary>Evening on the beach: the sun stands behind the players, so their shadows come towards the viewer.</summary>
static class Beach
{
    /// <summary>
    /// The sky must stay first, because PaintedPlace.Paint makes only the picture of the first
    /// layer opaque. The others need their clear parts to show what lies behind. The positive y of
    /// the throw sends the shadows down the picture.
    /// </summary>
    public static PaintedPlace Make() =>
        new(
            "beach",
            new(500, 725),
            SKColor.Parse("#FFE9D2"),
            SKColor.Parse("#8A4A72"),
            new(.22f, .3f),
            [new("sky", 0, Sky), new("islands", .1f, Islands), new("sea", .3f, Sea), new("sand", 1, Sand), new("pine", 1.5f, Pine)]
        );

    static void Sky(SKCanvas c)
    {
        Band(c, 0, 320, SKColor.Parse("#6C6BC4"), SKColor.Parse("#C47BC0"), SKColor.Parse("#FF9E86"), SKColor.Parse("#FFD98E"));
        // The glow goes under the disc of the sun, which would otherwise lose its clear edge.
        Glow(c, 850, 300, 560, 290, SKColor.Parse("#FFF2B0").Fade(.8f));
        using var sun = Curve.Oval(850, 282, 54, 54);
        c.Fill(sun, SKColor.Parse("#FFFBE2"));
        // Each cloud takes the next number of this sequence, so a cloud inserted in the middle
        // changes the ones after it.
        var random = new Random(3);
        foreach (
            var (x, y, size) in new[]
            {
                // None touches the upper edge, which a tall window continues upwards.
                (200f, 172f, 190f),
                (520f, 112f, 120f),
                (1120f, 154f, 170f),
                (360f, 240f, 120f),
                (1280f, 232f, 110f),
            }
        )
            Cloud(c, x, y, size, SKColor.Parse("#FFC3A6"), SKColor.Parse("#C98BC0"), random.Next(99));
    }

    static void Islands(SKCanvas c)
    {
        // The islands end flat at 320. The sea starts at 318 and is drawn later, so it hides this
        // lower edge.
        c.Fill("M-100 320L-100 262C-20 238 60 236 130 268C190 250 250 262 330 320Z", SKColor.Parse("#8E6FB4"));
        c.Fill("M980 320C1040 286 1090 268 1150 272C1220 250 1330 262 1440 300L1440 320Z", SKColor.Parse("#9C78B8"));
        // lighthouse
        c.Fill("M88 250L108 250L104 196L92 196Z", SKColor.Parse("#F7E3DA"));
        Box(c, 90, 214, 16, 10, SKColor.Parse("#E0657A"));
        Box(c, 90, 184, 16, 12, SKColor.Parse("#FFF3B0"));
        c.Fill("M86 184L98 172L110 184Z", SKColor.Parse("#C9506E"));
        // Centred on the lamp room: 90 + 16 / 2 = 98 and 184 + 12 / 2 = 190. Move both together.
        Glow(c, 98, 190, 60, 40, SKColor.Parse("#FFF3B0").Fade(.7f));
    }

    static void Sea(SKCanvas c)
    {
        // Reaches down to 470, below the wavy shore line near 450, so that sand covers the lower
        // edge.
        Band(c, 318, 470, SKColor.Parse("#FFBE8C"), SKColor.Parse("#C98AC0"), SKColor.Parse("#5C8FC9"), SKColor.Parse("#57B6C8"));
        var random = new Random(11);
        for (int i = 0; i < 130; i++)
        {
            float v = random.NextSingle();
            // Squaring v crowds the glitter towards the horizon, and strokes grow as they come
            // nearer. For v = .5 a stroke lies at y = 352, up to 150 from the sun's x, 41 long and
            // 4 wide; as v nears 1 it comes close to y = 442, 68 long and 6 wide.
            float y = 322 + v * v * 120;
            float spread = 40 + v * 220;
            float x = 850 + (random.NextSingle() - .5f) * 2 * spread;
            // The numbers have fractions, and a decimal comma from the current culture would break
            // the path text.
            c.Stroke(FormattableString.Invariant($"M{x} {y}l{14 + v * 54} 0"), SKColor.Parse("#FFF6C8").Fade(.75f), 2 + v * 4);
        }
        for (int i = 0; i < 60; i++)
            Box(c, random.Next(-90, 1400), 330 + random.Next(110), 20 + random.Next(50), 2, SKColor.Parse("#FFE0D0").Fade(.4f));
    }

    static void Sand(SKCanvas c)
    {
        const string Shore = "M-120 452C60 430 220 470 420 452C640 434 800 474 1000 454C1180 438 1320 460 1460 446L1460 760L-120 760Z";
        c.Save();
        // The two moves add up: the faint foam lies 12 above the shore and the white foam 5 above
        // it. The sand, drawn after Restore, covers the rest and leaves two narrow seams.
        c.Translate(0, -12);
        c.Fill(Shore, SKColors.White.Fade(.5f));
        c.Translate(0, 7);
        c.Fill(Shore, SKColors.White);
        c.Restore();
        using (var sand = Shape.Svg(Shore))
            c.Fade(sand, new(0, 450), new(0, 750), SKColor.Parse("#D9A98E"), SKColor.Parse("#F6CF9E"), SKColor.Parse("#EDBE8E"));
        // Wet sand: the tint fades out at 520, and Clamp carries the clear end on downwards, so
        // the dry sand keeps its colours.
        using (
            var wet = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(
                    new(0, 450),
                    new(0, 520),
                    [SKColor.Parse("#9C7FB0").Fade(.6f), SKColor.Parse("#9C7FB0").Fade(0)],
                    SKShaderTileMode.Clamp
                ),
            }
        )
        using (var sand = Shape.Svg(Shore))
            c.DrawPath(sand, wet);
        Glow(c, 850, 470, 380, 60, SKColor.Parse("#FFF0BE").Fade(.8f));
        var random = new Random(5);
        for (int i = 0; i < 150; i++)
        {
            // Ripples start where the wet tint ends. They widen towards the viewer: at y = 520
            // near is about .23 and the size about 32 by 4, at y = 734 it is about .95 and 67 by
            // 7.
            float y = 520 + random.Next(215);
            float near = (y - 450) / 300;
            Glow(
                c,
                random.Next(-90, 1430),
                y,
                20 + near * 50,
                3 + near * 4,
                (i % 3 == 0 ? SKColor.Parse("#FFE9C4") : SKColor.Parse("#C98F78")).Fade(.35f)
            );
        }
        // The sizes rise with y, so that shells further down the picture look nearer.
        foreach (var (x, y, size) in new[] { (120f, 560f, 1f), (980f, 520f, .8f), (1240f, 640f, 1.3f) })
            c.At(x, y, size * .5f, Shell);
        // a castle with a flag that somebody left behind
        c.At(1130, 540, .8f, Castle);
    }

    static void Shell(SKCanvas c)
    {
        c.Fill("M0 10L-24 -8C-26 -34 26 -34 24 -8Z", SKColor.Parse("#FFD9CF"));
        c.Stroke("M0 8L-14 -18M0 8L0 -24M0 8L14 -18", SKColor.Parse("#D98F92"), 3);
    }

    static void Castle(SKCanvas c)
    {
        SKColor sand = SKColor.Parse("#E2AE80");
        // The shadow at the foot is multiplied into the sand and must come before the walls. It
        // repeats the shadow colour given in Make.
        Glow(c, 0, 2, 80, 12, SKColor.Parse("#8A4A72").Fade(.4f), SKBlendMode.Multiply);
        c.Fill("M-52 2L-44 -46L-20 -46L-18 -26L18 -26L20 -46L44 -46L52 2Z", sand);
        c.Fill("M-20 -26L-16 -70L16 -70L20 -26Z", sand.Lit(.2f));
        c.Fill("M-50 -46L-32 -66L-14 -46ZM14 -46L32 -66L50 -46Z", sand.Shade(.6f));
        c.Fill("M-8 2L-8 -14C-8 -24 8 -24 8 -14L8 2Z", sand.Shade(1.6f));
        c.Stroke("M0 -70L0 -106", SKColor.Parse("#7A5A6A"), 3);
        c.Fill("M0 -106L28 -97L0 -88Z", SKColor.Parse("#F0517A"));
    }

    /// <summary>A twig against the light: fans of needles.</summary>
    static void Pine(SKCanvas c) =>
        Blurred(
            c,
            1.5f,
            () =>
            {
                var dark = SKColor.Parse("#53345F");
                // The fans below are centred along these two strokes, so a change to the twig
                // needs new centres too.
                c.Stroke("M-120 30C-40 24 60 34 150 62M40 34C80 20 120 18 156 22", dark, 9);
                var random = new Random(5);
                foreach (
                    var (x, y, length) in new[] { (-60f, 28f, 66f), (10f, 30f, 70f), (76f, 40f, 66f), (148f, 62f, 60f), (156f, 22f, 56f) }
                )
                    for (int i = 0; i < 34; i++)
                    {
                        // Spreads 34 needles evenly round a full turn, about 10.6 degrees apart.
                        // Each reaches 75 to 100 per cent of the length, so 49.5 to 66 for a
                        // length of 66, and the factor .55 on the sine flattens the fan.
                        float turn = MathF.Tau * i / 34;
                        float reach = length * (.75f + .25f * random.NextSingle());
                        var tone = i % 3 == 0 ? dark.Mix(SKColor.Parse("#C4708A"), .4f) : dark;
                        c.Stroke(
                            FormattableString.Invariant($"M{x} {y}l{MathF.Cos(turn) * reach} {MathF.Sin(turn) * reach * .55f}"),
                            tone,
                            4
                        );
                    }
            }
        );
}
