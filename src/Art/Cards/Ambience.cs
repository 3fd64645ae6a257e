using Art.People;
using static Art.Cards.Light;

namespace Art.Cards;

/// <summary>
/// The lighting of a card before its awakening, which differs by rarity: a faded print, sunbeams, or two lamps in the dark.
/// </summary>
sealed class Ambience(SKCanvas c, Shot shot, SKPoint face, Scenery.Place place, Team school, int seed)
{
    /// <summary>The factor by which light is painted smaller, because it has no sharp edges.</summary>
    const int Less = 6;

    readonly Random random = new(seed);

    /// <summary>Fades the background like a print on paper, in the colour of the school.</summary>
    public void Print()
    {
        c.DrawColor(Tone.Mix(school.Main, SKColors.White, 0.35f).WithAlpha(205), SKBlendMode.Color);
        c.DrawColor(SKColors.White.WithAlpha(110), SKBlendMode.SrcOver);
    }

    public void Sunbeams() =>
        Lay(
            SKBlendMode.Screen,
            SKColors.Black,
            light =>
            {
                var sun = new SKPoint(W / 2f + shot.From * 900, -260);
                for (int i = 0; i < 6; i++)
                    Cone(
                        light,
                        sun,
                        -shot.From * (22 + i * 8 + random.Next(4)),
                        1 + random.NextSingle() * 2.2f,
                        place.Light.WithAlpha(130)
                    );
            }
        );

    /// <summary>Darkens the background except around a white lamp and one in the school's colour.</summary>
    public void Lamps()
    {
        var own = Tone.Mix(school.Main, SKColors.White, 0.3f);
        void Shine(SKCanvas light, byte alpha)
        {
            foreach (var (side, width, color) in ((float, float, SKColor)[])[(-shot.From, 7, own), (shot.From, 8, place.Light)])
            {
                var lamp = new SKPoint(face.X + side * (side > 0 ? 300 + seed % 5 * 110 : 740 - seed % 4 * 130), -200);
                var way = face + new SKPoint(0, 130) - lamp;
                Cone(light, lamp, MathF.Atan2(way.X, way.Y) * 180 / MathF.PI, width, color.WithAlpha(alpha));
            }
        }
        Lay(
            SKBlendMode.Multiply,
            Tone.Mix(place.Shade, new(0xFF0C0A30), 0.68f),
            light =>
            {
                light.Haze(face, 270, 270, SKColors.White.WithAlpha(110), SKBlendMode.Screen);
                Shine(light, 235);
            }
        );
        Lay(SKBlendMode.Screen, SKColors.Black, light => Shine(light, 70));
    }

    /// <summary>Draws out-of-focus lights at both sides of the person.</summary>
    public void Bokeh()
    {
        uint[] colors = [(uint)place.Light.WithAlpha(130), (uint)Tone.Mix(school.Main, SKColors.White, 0.4f).WithAlpha(170)];
        float aside = 150 * shot.Size;
        foreach (float left in (float[])[face.X - aside - 400, face.X + aside])
            Light.Bokeh(c, new(left, face.Y - 60, left + 400, H), 12, seed + (int)left, 40, colors);
    }

    static void Cone(SKCanvas light, SKPoint lamp, float degrees, float half, SKColor color)
    {
        using var paint = Strokes.Paint(color, 0, SKBlendMode.Screen);
        using var cone = Curve.Polygon([
            lamp,
            lamp + Curve.Heading(degrees - half).Times(2200),
            lamp + Curve.Heading(degrees + half).Times(2200),
        ]);
        light.DrawPath(cone, paint);
    }

    void Lay(SKBlendMode mode, SKColor ground, Action<SKCanvas> shine)
    {
        using var surface = SKSurface.Create(new SKImageInfo(W / Less, H / Less, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(1.6f, 1.6f, SKShaderTileMode.Clamp) })
        {
            surface.Canvas.SaveLayer(soft);
            surface.Canvas.Clear(ground);
            surface.Canvas.Scale(1f / Less);
            shine(surface.Canvas);
            surface.Canvas.Restore();
        }
        using var map = surface.Snapshot();
        using var paint = new SKPaint { BlendMode = mode };
        c.DrawImage(map, All, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
