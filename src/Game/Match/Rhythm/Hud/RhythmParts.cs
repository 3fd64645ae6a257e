/*
 * Paints the rhythm game's sprites in code. The sprite members hand Parts.Whole a name, a drawing
 * callback and in some cases a size; the callback gets a pen and the rectangle to paint in. Later
 * strokes cover earlier ones, so the order of the pen calls is part of the picture: a wide ink
 * line under a narrower light one leaves a dark rim. Pair, Edge, StarPath and Sign supply shapes,
 * and Write does the lettering of grades and digits. Burst stands apart and makes particles
 * instead of a sprite. In these drawings y grows downward, so a point higher up has the smaller y.
 */
using Art.Interface;
using SkiaSharp;
using static Art.Interface.Look;

namespace QV.DorAzuv;

/// <summary>The painted parts of the rhythm game. All have an edge in ink, so that they read over any 3D picture.</summary>
public static class RhythmParts
{
    public static readonly SKColor GoodColor = new(0x6F, 0xE6, 0xF5);
    /// <summary>
    /// Shared by the notes of a hold, the line between them and the gauge's gradient, so a change
    /// here shows in all three.
    /// </summary>
    public static readonly SKColor HoldColor = new(0x4B, 0xE0, 0x9A);
    static readonly SKColor FlickColor = new(0xFF, 0x6F, 0xA8);
    static readonly SKColor Orange = new(0xFF, 0x9A, 0x2E);
    static readonly SKColor Violet = new(0xB9, 0x8B, 0xFF);

    /// <summary>The band on which the notes travel, as wide as they are large. Its ends fade, because a wide window shows them.</summary>
    public static Sprite Track =>
        Parts.Whole(
            "rhythm track",
            static (pen, r) =>
            {
                // The outline runs along one edge and back along the other. Without Reverse the
                // closing lines would cross the band.
                using var band = Shape.Lines(true, [.. Edge(r, 1).Concat(Edge(r, -1).Reverse()).SelectMany(Pair)]);
                pen.Fill(band, Colors.Ink.Fade(0.72f));
                foreach (int side in (int[])[1, -1])
                {
                    using var rail = Shape.Lines(false, [.. Edge(r, side).SelectMany(Pair)]);
                    pen.Line(rail, pen.Theme.Main.Fade(0.55f), 12);
                    pen.Line(rail, Colors.Paper, 4);
                }
                // DstIn keeps what is already painted in proportion to the alpha of this gradient,
                // so the outer 8% at each end fades out. It has to come after the band and the
                // rails, or they would keep hard ends.
                using var fade = new SKPaint { BlendMode = SKBlendMode.DstIn };
                fade.Shader = SKShader.CreateLinearGradient(
                    new(r.Left, 0),
                    new(r.Right, 0),
                    [SKColors.Transparent, SKColors.Black, SKColors.Black, SKColors.Transparent],
                    [0, 0.08f, 0.92f, 1],
                    SKShaderTileMode.Clamp
                );
                pen.Canvas.DrawRect(r, fade);
            },
            new(Lane.HalfWidth * 2, Lane.Height)
        );

    /// <summary>
    /// Shape.Lines takes its points as one flat run of x and y, so each point is unfolded into two
    /// numbers.
    /// </summary>
    static float[] Pair(Vector2 point) => [point.X, point.Y];

    /// <summary>
    /// Samples the lane at 65 points, which gives 64 equal steps from 0 to 1 with both ends
    /// included. The edge lies 14 + 60 * scale away from the lane's path, so 74 where the scale is
    /// 1 and 44 where it is 0.5. Side 1 is the upper edge, -1 the lower. Lane supplies both path
    /// and scale, so the band follows any change made there.
    /// </summary>
    static IEnumerable<Vector2> Edge(SKRect r, int side) =>
        from step in Enumerable.Range(0, 65)
        let place = Lane.PlaceAt(step / 64f, -1)
        select new Vector2(r.MidX + place.X, r.Bottom - place.Y - side * (14 + 60 * Lane.ScaleAt(step / 64f)));

    /// <summary>Where the halves of a note meet.</summary>
    public static Sprite JudgeRing =>
        Parts.Whole(
            "rhythm ring",
            static (pen, r) =>
            {
                using SKPath ring = Shape.Circle(r.MidX, r.MidY, r.Width / 2 - 12);
                using SKPath line = Shape.Lines(false, r.MidX, r.Top + 6, r.MidX, r.Bottom - 6);
                using SKPath star = StarPath(r.MidX, r.MidY, r.Width * 0.25f);
                // At 168 by 228 the ring's radius is 72, and the line reaches 36 beyond it above
                // and below. The ink goes under the line to keep it visible inside the ring, and
                // the ring's strokes come last to cover the places where the line crosses them.
                pen.Glow(ring, Colors.Lemon, 10);
                pen.Fill(ring, Colors.Ink);
                pen.Line(line, Colors.Paper, 6);
                pen.Fill(star, Colors.Muted);
                pen.Line(ring, Colors.Lemon, 16);
                pen.Line(ring, Colors.Paper, 7);
            },
            new(168, 228)
        );

    /// <summary>A ball with the sign of its kind, or the left half of one.</summary>
    public static Sprite Note(NotesType type, NotesCategory category, bool isHalf) =>
        Parts.Whole(
            $"rhythm note {type}",
            (pen, r) =>
            {
                // The first matching arm wins: a Free note is violet whatever its category, and
                // the category decides before isHalf does. Lemon for halves and GoodColor for
                // whole notes are therefore left to the remaining categories.
                var color = (category, type) switch
                {
                    (_, NotesType.Free) => Violet,
                    (NotesCategory.Flick, _) => FlickColor,
                    (NotesCategory.Tapping, _) => HoldColor,
                    (NotesCategory.Repeat, _) => Orange,
                    _ => isHalf ? Colors.Lemon : GoodColor,
                };
                using SKPath ball = Shape.Circle(r.MidX, r.MidY, r.Height / 2 - 6);
                using SKPath shown = SKRect.Create(r.Left, r.Top, isHalf ? r.Width / 2 : r.Width, r.Height).Path();
                using SKPath body = ball.Op(shown, SKPathOp.Intersect);
                using SKPath sign = Sign(category, r.MidX, r.MidY);
                // A DoubleTapDown differs from other types by its second colour, which is mixed
                // 60% towards orange; for the rest the share is 0 and the colour stays as it is.
                pen.Fill(body, (color.Mix(Colors.Paper, 0.35f), color.Mix(Orange, type == NotesType.DoubleTapDown ? 0.6f : 0)));
                // The sign is centred on the whole ball and kept inside the body, so a half note
                // shows the left half of its sign.
                pen.Inside(body, () => pen.Fill(sign, Colors.Ink));
                pen.Line(body, Colors.Ink, 11);
                pen.Line(body, Colors.Paper, 5);
            },
            new(126)
        );

    /// <summary>
    /// The flick's sign is an arrow with its tip 36 above the centre. Categories without an arm of
    /// their own get the star.
    /// </summary>
    static SKPath Sign(NotesCategory category, float x, float y) =>
        category switch
        {
            NotesCategory.Flick => Shape.Lines(
                true,
                x,
                y - 36,
                x + 32,
                y + 4,
                x + 12,
                y + 4,
                x + 12,
                y + 32,
                x - 12,
                y + 32,
                x - 12,
                y + 4,
                x - 32,
                y + 4
            ),
            NotesCategory.Tapping => Shape.Circle(x, y, 24),
            _ => StarPath(x, y, 40),
        };

    /// <summary>
    /// Ten corners, 36 degrees apart, alternate between the full radius and half of it. With radius
    /// 40, corner 0 is the upper tip at (x, y - 40) and corner 1 is a notch at about (x + 11.8, y -
    /// 16.2).
    /// </summary>
    static SKPath StarPath(float x, float y, float radius) =>
        Shape.Lines(
            true,
            [
                .. Enumerable
                    .Range(0, 10)
                    .Select(i => (Turn: MathF.SinCos(i * MathF.PI / 5), Reach: radius * (i % 2 == 0 ? 1 : 0.5f)))
                    .SelectMany(tip => Pair(new(x + tip.Turn.Sin * tip.Reach, y - tip.Turn.Cos * tip.Reach))),
            ]
        );

    /// <summary>White, to be tinted.</summary>
    public static Sprite Star =>
        Parts.Whole(
            "rhythm star",
            static (pen, r) =>
            {
                using var star = StarPath(r.MidX, r.MidY, r.Height * 0.46f);
                // The strokes are centred on the outline, so the fill that follows covers their
                // inner halves and the ink remains as a rim outside.
                pen.Line(star, Colors.Ink, r.Height * 0.2f);
                pen.Line(star, Colors.Paper, r.Height * 0.06f);
                pen.Fill(star, Colors.Paper);
            }
        );

    public static Sprite GaugeFill(bool isFull) =>
        Parts.Whole(
            $"rhythm gauge {isFull}",
            (pen, r) =>
            {
                using SKPath bar = Shape.Sail(r);
                using SKPath shine = SKRect.Create(r.Left, r.Top + 5, r.Width, r.Height * 0.25f).Path();
                // A full gauge takes the foil of the last rarity; until then four colours run
                // across the bar.
                pen.Fill(bar, new(isFull ? Rarities[^1].Foil : [GoodColor, HoldColor, Colors.Lemon, Orange], Across: true));
                pen.Inside(bar, () => pen.Fill(shine, Colors.Paper.Fade(0.4f)));
            }
        );

    public static Sprite Grade(Judge result) =>
        Parts.Whole(
            $"rhythm grade {result}",
            (pen, r) =>
            {
                // Any result other than Perfect or Good, Bad included, is written as MISS.
                var (word, color) = result switch
                {
                    Judge.Perfect => ("PERFECT", Colors.Lemon),
                    Judge.Good => ("GOOD", GoodColor),
                    _ => ("MISS", Colors.Line),
                };
                Write(pen, r, word, color);
            }
        );

    public static Sprite Digit(char digit) => Parts.Whole($"rhythm digit {digit}", (pen, r) => Write(pen, r, $"{digit}", Colors.Lemon));

    static void Write(Pen pen, SKRect r, string text, SKColor color)
    {
        // Letter size and edge are shares of the sprite's height, so words and digits keep their
        // proportions at any size.
        var letters = Letters.Shout(r.Height * 0.9f, new([Colors.Paper, color, color]));
        pen.Text(text, r.MidX, r.MidY, letters.Edged(Colors.Ink, r.Height * 0.09f), 0.5f);
    }

    /// <summary>The round button that marks a tap zone.</summary>
    public static Sprite Pad =>
        Parts.Whole(
            "rhythm pad",
            static (pen, r) =>
            {
                using SKPath rim = Shape.Circle(r.MidX, r.MidY, r.Height / 2);
                using SKPath face = Shape.Circle(r.MidX, r.MidY, r.Height / 2 - 15);
                pen.Shadow(rim);
                pen.Fill(rim, Colors.Ink.Fade(0.85f));
                // The face's radius is 15 less than the rim's, which leaves the dark rim showing
                // as a ring around it.
                pen.Fill(face, (pen.Theme.Second.Mix(pen.Theme.Main, 0.6f), pen.Theme.Deep));
                pen.Line(face, Colors.Paper, 8);
            }
        );

    /// <summary>It points to the right.</summary>
    public static Sprite Megaphone =>
        Parts.Whole(
            "rhythm megaphone",
            static (pen, _) =>
            {
                using SKPath grip = Shape.Svg("M30 74L50 80L44 108L28 104Z");
                using SKPath cone = Shape.Svg("M10 50L30 48L96 16L96 104L30 74L10 72Z");
                using SKPath stripe = Shape.Svg("M56 0H72V120H56Z");
                using SKPath mouth = Shape.Svg("M96 16C116 16 116 104 96 104C80 104 80 16 96 16Z");
                using SKPath waves = Shape.Svg("M122 38L134 30M125 60H139M122 82L134 90");
                // The order matters: the cone covers the end of the grip, and the mouth covers the
                // end of the cone. The stripe is taller than the cone, so it is painted inside it,
                // right after the cone's own fill and before the mouth.
                foreach (var (path, color) in new[] { (grip, Colors.Coral), (cone, Colors.Lemon), (mouth, Colors.Paper) })
                {
                    pen.Line(path, Colors.Ink, 9);
                    pen.Fill(path, color);
                    if (path == cone)
                        pen.Inside(cone, () => pen.Fill(stripe, Colors.Coral));
                }
                pen.Line(waves, Colors.Paper, 6);
            },
            new(141, 120)
        );

    /// <summary>Stars that fly apart once, when it is played.</summary>
    public static CanvasParticles Burst(string name, int count, float speed, float size, params Color[] colors) =>
        Make(
            name,
            new CanvasParticles(
                new(SparkShape.Star, count, 0.45f, colors)
                {
                    Spread = speed,
                    Size = size,
                    LastSize = size / 3,
                }
            )
            {
                // The burst stays still until its owner calls Play; otherwise it would go off as
                // soon as it was made.
                IsPlaying = false,
                Drag = 4,
            }
        );
}
