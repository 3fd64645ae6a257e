/*
 * Holds the colours, painted sprites and drawing helpers that the shots of the draw share. Sprites
 * made with Painted belong to the one Shared instance, while Star, CardBack and Code come from
 * Parts under a name. Rainbow and Sweep both close the Spectrum into a circle, one for a single
 * colour and one for a shader. Quads adds coloured quads and soft beams to a Painter, and Beam
 * takes its soft profile from the Streak sprite.
 */
using Art.Interface;
using SkiaSharp;

namespace Performances;

/// <summary>The colours and the painted lights of the staged draw.</summary>
sealed class GachaLights
{
    public static readonly Color Gold = Color.Parse("#FFC93A");
    public static readonly Color Ice = Color.Parse("#A9D8FF");
    public static readonly Color[] Spectrum =
    [
        .. new[] { "#FF5C8A", "#FFB23A", "#FFF35C", "#4CF0A8", "#4CB8FF", "#B77BFF" }.Select(Color.Parse),
    ];

    public static readonly RayFan RainbowRays = new(24, 8, 4);

    public static GachaLights Shared => App.Current.Single<GachaLights>();

    public Sprite RainbowGlow { get; } = Painted(new(96), static (canvas, paint) => Rays(canvas, paint, 48, new(1, 360, 360)));
    public Sprite RainbowBurst { get; } = Painted(new(720), static (canvas, paint) => Rays(canvas, paint, 360, RainbowRays));
    public Sprite Aura { get; } = Painted(new(94, 118), Halo);

    public Sprite RainbowAura { get; } =
        Painted(
            new(94, 118),
            static (canvas, paint) =>
            {
                // The shader has to be set before Halo draws with the same paint. Its middle is
                // half of 94 by 118.
                paint.Shader = Sweep(new(47, 59));
                Halo(canvas, paint);
            }
        );

    /// <summary>A band of light that is soft at both sides.</summary>
    public Sprite Streak { get; } =
        Painted(
            new(64, 8),
            static (canvas, paint) =>
            {
                // White with no alpha, not transparent black: the gradient mixes colours before
                // alpha is applied, so black would turn the soft sides grey.
                SKColor clear = SKColors.White.WithAlpha(0);
                paint.Shader = SKShader.CreateLinearGradient(default, new(64, 0), [clear, SKColors.White, clear], SKShaderTileMode.Clamp);
                canvas.DrawPaint(paint);
            }
        );

    public static Sprite Star =>
        Parts.Whole(
            "scout star",
            static (pen, r) =>
            {
                // Ten points go clockwise from the top, 36 degrees apart. Even ones reach .48 of
                // the height and odd ones .24, which gives five tips with notches between them.
                float[] points =
                [
                    .. from i in Enumerable.Range(0, 10)
                    let reach = r.Height * (i % 2 == 0 ? 0.48f : 0.24f)
                    from value in new[] { r.MidX + reach * MathF.Sin(i * MathF.PI / 5), r.MidY - reach * MathF.Cos(i * MathF.PI / 5) }
                    select value,
                ];
                // The wide line comes first, then the narrow one, then the fill; each covers the
                // middle of the one before and leaves a rim of it.
                using var star = Shape.Lines(true, points);
                pen.Line(star, Look.Rarities[2].Edge, r.Height * 0.14f);
                pen.Line(star, Look.Colors.Paper, r.Height * 0.07f);
                pen.Fill(star, Look.Rarities[2].Foil);
            }
        );

    public static Sprite CardBack =>
        Parts.Whole(
            "scout card back",
            static (pen, r) =>
            {
                pen.Panel(r, Look.Colors.Paper, r.Width * 0.13f, 0);
                pen.Panel(r.Grow(-9), (new SKColor(0x24, 0x3C, 0x86), Look.Colors.Ink), r.Width * 0.11f, 0);
                using var circle = Shape.Circle(r.MidX, r.MidY, r.Width * 0.34f);
                using var court = r.Grow(-30).Path();
                using var halfway = Shape.Lines(false, [r.Left + 30, r.MidY, r.Right - 30, r.MidY]);
                foreach (var line in new[] { circle, court, halfway })
                    pen.Line(line, Look.Colors.Paper.Fade(0.55f), 4);
                pen.Ball(r.MidX, r.MidY, r.Width * 0.24f);
            }
        );

    /// <summary>A rarity's letters in its foil.</summary>
    public static Sprite Code(int rarity) =>
        Parts.Whole(
            $"scout code {rarity}",
            (pen, r) =>
            {
                // Rarities count from 1 and the table from 0, so rarity 4 reads entry 3.
                var look = Look.Rarities[rarity - 1];
                var letters = Letters.Shout(r.Height * 0.9f, new(look.Foil, Across: true));
                // The wider paper edge must be drawn first, or it would cover the coloured edge.
                pen.Text(look.Code, r.MidX, r.MidY, letters.Edged(Look.Colors.Paper, r.Height * 0.085f), 0.5f);
                pen.Text(look.Code, r.MidX, r.MidY, letters.Edged(look.Edge, r.Height * 0.05f), 0.5f);
            }
        );

    /// <summary>The spectrum as a circle: 0 and 1 are the same colour.</summary>
    public static Color Rainbow(float part)
    {
        // Taking off the floor also wraps negative parts, which GachaFoil passes as its age grows:
        // -.25 becomes .75, then 4.5, halfway between colours 4 and 5. For a tiny negative part,
        // rounding can give exactly 6, and the remainder in the next line turns that into 0.
        float at = (part - MathF.Floor(part)) * Spectrum.Length;
        return Color.Mix(Spectrum[(int)at % Spectrum.Length], Spectrum[((int)at + 1) % Spectrum.Length], at - (int)at);
    }

    /// <summary>
    /// The first colour is added again at the end, so the sweep closes without a seam.
    /// </summary>
    static SKShader Sweep(SKPoint middle) =>
        SKShader.CreateSweepGradient(middle, [.. Spectrum.Append(Spectrum[0]).Select(static c => (SKColor)new SKColorF(c.R, c.G, c.B))]);

    static void Rays(SKCanvas canvas, SKPaint paint, float radius, RayFan rays)
    {
        SKPoint middle = new(radius, radius);
        using var hues = Sweep(middle);
        using var fade = SKShader.CreateRadialGradient(
            middle,
            radius,
            [SKColors.White, SKColors.White.WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        // DstIn keeps the hues and multiplies them by the alpha of the fade, so the colours run
        // out towards the radius.
        paint.Shader = SKShader.CreateCompose(hues, fade, SKBlendMode.DstIn);
        rays.Paint(canvas, paint, radius);
    }

    /// <summary>
    /// The 13 units left free on each side (13 + 68 + 13 = 94, 13 + 92 + 13 = 118) give the blur
    /// room to fade out before the sprite ends.
    /// </summary>
    static void Halo(SKCanvas canvas, SKPaint paint)
    {
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
        canvas.DrawRoundRect(13, 13, 68, 92, 8, 8, paint);
    }

    /// <summary>
    /// Each drawing gets a new white paint, so a shader or blur set by one sprite never reaches
    /// another.
    /// </summary>
    static DrawnSprite Painted(Vector2 size, Action<SKCanvas, SKPaint> draw) =>
        new(
            size,
            canvas =>
            {
                using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
                draw(canvas, paint);
            }
        );
}

/// <summary>Four-cornered areas whose colour runs from the first two corners to the last two.</summary>
static class Quads
{
    /// <summary>
    /// Two triangles that share the diagonal from the first to the third corner, so corners must be
    /// given in order around the edge.
    /// </summary>
    static readonly int[] Indices = [0, 1, 2, 0, 2, 3];

    /// <summary>
    /// Clears the top byte of the premultiplied colour. With alpha in that byte, a premultiplied
    /// blend adds the colour to what lies behind and does not cover it.
    /// </summary>
    public static uint Light(Color color, float strength = 1) => color.Premultiplied(strength) & 0xFFFFFF;

    public static void Quad(this Painter painter, Vector2 a, Vector2 b, Vector2 c, Vector2 d, uint near, uint far)
    {
        // All four corners read the same white spot, so only their own colours show.
        var white = painter.Pages.White;
        Corner At(Vector2 position, uint color) =>
            new()
            {
                Position = position,
                Uv = white.Uv.Center,
                Color = color,
            };
        painter.Draw(white.Texture, [At(a, near), At(b, near), At(c, far), At(d, far)], Indices);
    }

    /// <summary>A beam that is soft at its sides and fades along its length.</summary>
    /// <param name="widths">At its start and at its end.</param>
    public static void Beam(this Painter painter, Vector2 from, Vector2 to, Vector2 widths, uint start, uint end)
    {
        var picture = GachaLights.Shared.Streak.Take(painter.Scale);
        // The two ends must differ, because normalizing a zero vector gives NaN.
        var way = Vector2.Normalize(to - from);
        // Turned by a right angle and halved, since widths are full widths: 70 reaches 35 to each
        // side.
        var side = new Vector2(way.Y, -way.X) / 2;
        Corner At(Vector2 position, float across, uint color) =>
            new()
            {
                Position = position,
                Uv = picture.Uv.Min + picture.Uv.Size * new Vector2(across, 0.5f),
                Color = color,
            };
        // Two halves: one widening quad would bend the bright middle along its diagonal.
        for (int half = -1; half <= 1; half += 2)
        {
            // Gives .02 and .98, just inside the sprite's clear borders, while the middle line
            // reads its brightest point at .5.
            float edge = 0.5f + half * 0.48f;
            painter.Draw(
                picture.Texture,
                [
                    At(from, 0.5f, start),
                    At(from + side * widths.X * half, edge, start),
                    At(to + side * widths.Y * half, edge, end),
                    At(to, 0.5f, end),
                ],
                Indices
            );
        }
    }
}
