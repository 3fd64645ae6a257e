/*
 * Surrounds the face with light in two passes: Behind runs before the figure is drawn and Before
 * after it, so some signs lie in front of the person. CardStudio uses both from rarity 3 upwards.
 * Behind darkens the place, adds glow, rays and a motif chosen by the school's Id, then scatters
 * signs. The methods share the canvas field, which Soft exchanges for a while, and one random
 * sequence, so the order of calls decides the picture.
 */
using Art.People;
using static Art.Cards.Light;

namespace Art.Cards;

/// <summary>
/// The effects around an awakened card: light in the school's colours, a motif of the school, and its sign as many small shapes.
/// </summary>
sealed class Energy(SKCanvas canvas, Team school, SKPoint face, float size, float from, int seed)
{
    // the small shape of each school, about 20 high: drop, leaf, spark, star, feather
    static readonly string[] Signs =
    [
        "0,-12! 7,2 5,9 0,12 -5,9 -7,2",
        "0,-13! 8,-4 6,8 0,13! -6,8 -8,-4",
        "0,-14! 3,-2! 9,0! 3,3! 0,14! -3,3! -9,0! -3,-2!",
        "0,-12! 3,-4! 12,-3! 5,3! 8,12! 0,7! -8,12! -5,3! -12,-3! -3,-4!",
        "0,-16! 6,-6 6,6 1,15! -1,15! -6,6 -5,-6",
    ];

    readonly SKColor glow = Tone.Mix(school.Main, SKColors.White, 0.5f);
    /// <summary>
    /// Rays, Plan and Scatter draw from this one sequence. An additional draw in one of them
    /// changes everything painted after it for the same seed.
    /// </summary>
    readonly Random rnd = new(seed);
    /// <summary>
    /// Not readonly, because Soft points it at a smaller surface while its action paints.
    /// </summary>
    SKCanvas c = canvas;

    /// <param name="isNight">True darkens the background, so that the light stands out more.</param>
    public void Behind(bool isNight)
    {
        // Screen blending can only brighten, so the place is darkened first; on a pale place the
        // light would hardly show.
        using (
            var dark = new SKPaint
            {
                BlendMode = SKBlendMode.Multiply,
                Color = isNight ? Tone.Mix(school.Main, new(0xFF100830), 0.6f) : Tone.Mix(school.Main, SKColors.White, 0.2f),
            }
        )
            c.DrawRect(All, dark);
        Soft(() =>
        {
            Glow(c, face.X, face.Y + 40, 640, (isNight ? school.Main : glow).WithAlpha(235));
            Rays();
            if (school.Id != 5)
                Flow(Motif);
        });
        // Wings stay outside Soft, which would halve their resolution and blend them as light, and
        // outside Flow, because they already have a mirrored side.
        if (school.Id == 5)
            Wings();
        Scatter(70, 0.5f, 1.5f);
    }

    /// <summary>
    /// Id 4 reaches Spotlights through the default case; Behind keeps 5 away from here.
    /// </summary>
    void Motif() =>
        (
            school.Id switch
            {
                1 => Waves,
                2 => Plan,
                3 => Girders,
                _ => (Action)Spotlights,
            }
        )();

    /// <summary>
    /// Paints at half the size, which takes a quarter of the time. Light has no sharp edges, so there is no visible difference.
    /// </summary>
    void Soft(Action paint)
    {
        // The painting methods read the field c when they run, so exchanging it redirects them
        // without a parameter. The scale of one half lets them go on using card units.
        var whole = c;
        using var surface = SKSurface.Create(new SKImageInfo(W / 2, H / 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        c = surface.Canvas;
        c.Scale(0.5f);
        paint();
        // The card's canvas must be back before the light is drawn, or the image would land on the
        // small surface.
        c = whole;
        using var light = surface.Snapshot();
        using var screen = new SKPaint { BlendMode = SKBlendMode.Screen };
        c.DrawImage(light, All, new SKSamplingOptions(SKFilterMode.Linear), screen);
    }

    /// <summary>
    /// Fewer and larger signs than those in Behind, so they seem nearer to the viewer.
    /// </summary>
    public void Before() => Scatter(20, 1, 2.4f);

    /// <summary>Draws streams that all run towards the light.</summary>
    void Flow(Action paint)
    {
        // The motifs are laid out for light from the right. For light from the left they are
        // mirrored about the face: a point 100 to its right lands 100 to its left.
        c.Save();
        if (from < 0)
            c.Scale(-1, 1, face.X, 0);
        paint();
        c.Restore();
    }

    void Rays()
    {
        using var ray = Strokes.Paint(SKColors.White.WithAlpha(36), 0, SKBlendMode.Screen);
        for (int i = 0; i < 46; i++)
        {
            float a = rnd.NextSingle() * 6.283f;
            float w = 0.006f + 0.02f * rnd.NextSingle();
            // The tip of each ray stays 260 to 440 units away from the face, and the ray widens
            // outwards, so the face itself is not streaked.
            float r = 260 + 180 * rnd.NextSingle();
            SKPoint At(float angle, float far) => new(face.X + MathF.Cos(angle) * far, face.Y + MathF.Sin(angle) * far);
            using var b = new SKPathBuilder();
            b.AddPoly([At(a, r), At(a - w, 1600), At(a + w, 1600)], true);
            using var path = b.Detach();
            c.DrawPath(path, ray);
        }
    }

    /// <summary>A stream of light: coloured outside, white inside.</summary>
    void Ribbon(string points, float width, float blur = 0)
    {
        // Three strokes on one path, widest first, so that the white core ends up on top. A width
        // of 20 gives 34, 16 and 5.6.
        using var path = Curve.Line(points);
        c.Ink(path, width * 1.7f, school.Main.WithAlpha(170), 0.6f, 0.6f, blur + 3, SKBlendMode.Screen);
        c.Ink(path, width * 0.8f, glow.WithAlpha(200), 0.6f, 0.5f, blur, SKBlendMode.Screen);
        c.Ink(path, width * 0.28f, SKColors.White, 0.7f, 0.4f, blur, SKBlendMode.Screen);
    }

    void Waves()
    {
        for (int i = 0; i < 9; i++)
        {
            // Each stream starts higher on the left but ends lower on the right, so they cross:
            // the first runs from 660 to -80, the last from 388 to 464. Every third one is broad
            // and blurred.
            float lift = i * 34;
            float swing = 60 * MathF.Sin(i * 2.1f);
            Ribbon(
                $"-120,{660 - lift} 180,{700 - lift * 1.8f + swing} 520,{480 - lift} 900,{330 + lift * 0.9f - swing} 1180,{150 + lift} 1460,{-80 + lift * 2}",
                i % 3 == 0 ? 84 : 30 - i * 2,
                i % 3 == 0 ? 7 : 0
            );
        }
    }

    void Plan()
    {
        // Two rows of six nodes, each moved a little at random. The array fixes the positions; a
        // lazy query would draw new random numbers whenever it is read.
        var nodes = Enumerable
            .Range(0, 12)
            .Select(i => new SKPoint(60 + i % 6 * 245 + rnd.Next(-50, 50), 90 + i / 6 * 330 + rnd.Next(-60, 60)))
            .ToArray();
        for (int i = 0; i < nodes.Length; i++)
        {
            var a = nodes[i];
            // With 12 nodes this step never links a node to itself, and each is the target exactly
            // once: 0 leads to 7, 7 to 6. Another number of nodes needs a new check.
            var b = nodes[(i * 5 + 7) % nodes.Length];
            Ribbon($"{a.X},{a.Y}! {(a.X + b.X) / 2},{a.Y}! {b.X},{b.Y}!", 9);
            using var ring = Curve.Oval(a.X, a.Y, 22, 22);
            c.Edge(ring, 7, glow);
            c.Edge(ring, 3, SKColors.White);
        }
    }

    void Girders()
    {
        // One girder climbs from 560 to 140 and the other falls from 200 to 500, so their top
        // lines cross at 350 in the middle. Both run past the sides of the card.
        foreach (var (y, tilt) in ((int, int)[])[(560, -420), (200, 300)])
        {
            string top = "";
            string low = "";
            string cross = "";
            for (int i = 0; i <= 8; i++)
            {
                float x = -60 + i * 182;
                float h = y + tilt * i / 8f;
                top += $"{x},{h}! ";
                low += $"{x},{h + 130}! ";
                // Alternates between the upper and lower line, which makes the zigzag of struts.
                cross += $"{x},{h + (i % 2 == 0 ? 0 : 130)}! ";
            }
            foreach (var line in (string[])[top, low, cross])
                Ribbon(line, 20);
        }
    }

    void Spotlights()
    {
        // Starting points move right while end points move left, so the beams cross on their way
        // down.
        for (int i = 0; i < 6; i++)
            Beam(
                c,
                $"{120 + i * 210},-20 {180 + i * 210},-20 {face.X + 320 - i * 60},800 {face.X - 40 - i * 60},800",
                (i % 2 == 0 ? glow : school.Trim).WithAlpha(120),
                10
            );
        for (int i = 0; i < 3; i++)
            Ribbon(
                $"{face.X - 640},{face.Y + 250 - i * 50} {face.X - 260},{face.Y - 160 - i * 40} {face.X + 200},{face.Y - 60 - i * 70} {face.X + 360},{face.Y + 160} {face.X + 720},{face.Y - 120 - i * 90}",
                34 - i * 10
            );
    }

    void Wings()
    {
        using var feather = Curve.Shape("0,0! 30,-50 44,-150 40,-260 14,-320! -14,-250 -22,-140 -14,-50");
        using var spine = Curve.Line("0,0 14,-150 16,-300");
        // The long row comes first and the short one covers its base. Within a row the outermost
        // feather is drawn first, so inner feathers overlap outer ones.
        foreach (int side in (int[])[-1, 1])
        foreach (var (count, reach, step, start) in ((int, float, float, float)[])[(9, 2.3f, 10.5f, 24), (7, 1.5f, 12, 34)])
            for (int i = count - 1; i >= 0; i--)
            {
                c.Save();
                c.Translate(face.X + side * 70 * size, face.Y + 170 * size);
                // Applied to the feather after its rotation, so the negative side mirrors the
                // angle too, and reach stretches the height of the wing rather than the length of
                // each feather.
                c.Scale(side * 1.7f, reach * (1 - i * 0.055f));
                c.RotateDegrees(start + i * step);
                c.Edge(feather, 5, school.Main.WithAlpha(150));
                c.Fade(
                    feather,
                    new(0, 0),
                    new(0, -320),
                    Tone.Mix(school.Main, school.Trim, 0.3f),
                    school.Trim,
                    Tone.Mix(school.Trim, SKColors.White, 0.75f)
                );
                c.Ink(spine, 4, SKColors.White.WithAlpha(150));
                c.Restore();
            }
    }

    /// <summary>Scatters the school's sign everywhere except on the face.</summary>
    void Scatter(int count, float small, float large)
    {
        // Needs a school Id from 1 to 5.
        using var sign = Curve.Shape(Signs[school.Id - 1]);
        // Dark signs would look like stains.
        SKColor[] colors = [SKColors.White, Tone.Lab(school.Trim).L < 0.5f ? school.Alt : school.Trim, glow];
        for (int i = 0; i < count; i++)
        {
            var at = new SKPoint(rnd.NextSingle() * W, rnd.NextSingle() * H);
            float scale = small + (large - small) * rnd.NextSingle();
            float turn = rnd.NextSingle() * 360;
            var color = colors[rnd.Next(3)].WithAlpha((byte)(140 + rnd.Next(110)));
            // Tested only after all random values are drawn, so a skipped sign does not shift the
            // later ones. Skipped signs are not replaced, so count is an upper limit. At size 1, a
            // sign of scale 1.5 keeps 171 units away.
            if (SKPoint.Distance(at, face) < 150 * size + 14 * scale)
                continue;
            c.Save();
            c.Translate(at);
            c.RotateDegrees(turn);
            c.Scale(scale);
            c.Fill(sign, color);
            c.Restore();
        }
    }
}
