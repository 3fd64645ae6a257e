/*
 * Turns the name of a place and an hour into something that can be painted, together with the
 * light that falls on people there. At returns a drawn entry of the table or, failing that, wraps
 * the painter of the day in Tinted, which recolours its result. Nothing is painted until Picture,
 * or another holder of the Place, calls its Paint with a canvas. The painters draw in picture
 * coordinates and rely on their order: what comes later covers what is behind it.
 */
using Art.People;
using static Art.Cards.Light;

namespace Art.Cards;

/// <summary>The places of the story. Each is painted from back to front; the colour of its light is also used for the figures.</summary>
static partial class Scenery
{
    /// <param name="From">The side from which its light comes: -1 left, 1 right.</param>
    public sealed record Place(Action<SKCanvas> Paint, SKColor Light, SKColor Shade, float From = 1);

    /// <summary>The colours that a picture takes on at an hour, from its darkest to its brightest parts, and the light on people.</summary>
    static readonly Dictionary<string, (uint[] Ramp, uint Light, uint Shade)> hours = new()
    {
        ["dawn"] = ([0xFF283068, 0xFF5868B8, 0xFFA898D8, 0xFFFFC8CC, 0xFFFFFAE8], 0xFFFFE0DC, 0xFF7A78C0),
        ["dusk"] = ([0xFF140C34, 0xFF2C1C58, 0xFF68347C, 0xFFD06C64, 0xFFFFD898], 0xFFFFB070, 0xFF7A4A90),
        ["night"] = ([0xFF04061C, 0xFF0A1238, 0xFF16245C, 0xFF304C98, 0xFFB0D4FF], 0xFFC0D8FF, 0xFF4A50A8),
    };

    /// <summary>The places, each at the hour for which it is drawn. Those of the day can be recoloured for any hour.</summary>
    static readonly Dictionary<(string Place, string Hour), Place> places = new()
    {
        [("beach", "dusk")] = new(Beach, C(0xFFFFB070), C(0xFF6A4A9A)),
        [("beach", "dawn")] = new(static c => Tinted(c, Beach, hours["dawn"].Ramp), C(0xFFFFE2D0), C(0xFF7A6AB0)),
        [("gym", "day")] = new(Gym, C(0xFFFFE6B4), C(0xFF8A6A88), -1),
        [("stadium", "night")] = new(Stadium, C(0xFFDCEEFF), C(0xFF4A50A8)),
        [("classroom", "day")] = new(Classroom, C(0xFFFFF3D8), C(0xFF7A80B8), -1),
        [("ferry", "day")] = new(Ferry, C(0xFFFFFFFF), C(0xFF6A84C8)),
        [("grove", "day")] = new(Grove, C(0xFFFFFAD0), C(0xFF6A8C9C)),
        [("sky", "day")] = new(
            static c => Skywards(c, [0xFF1250C4, 0xFF3C96EE, 0xFFBCE8FF], 0xFFFFFFFF, 0xFF9CC0F0, 0xFF2C4C88),
            C(0xFFFFFBE8),
            C(0xFF5C74C8)
        ),
        [("sky", "dusk")] = new(
            static c => Skywards(c, [0xFF34287C, 0xFFB84C8C, 0xFFFF8C54, 0xFFFFD888], 0xFFFFD098, 0xFFB05484, 0xFF3A2050),
            C(0xFFFFB868),
            C(0xFF7A4494)
        ),
        [("sky", "night")] = new(
            static c => Skywards(c, [0xFF080C34, 0xFF1C2474, 0xFF5048B0], 0xFF8490E0, 0xFF30388C, 0xFF0A0E30),
            C(0xFFC8E4FF),
            C(0xFF4A48A8)
        ),
    };

    public static Place At(string name, string hour)
    {
        // A drawn entry wins over recolouring: the sky at dusk has its own colours, although dusk
        // has a ramp as well.
        if (places.TryGetValue((name, hour), out var drawn))
            return drawn;
        // Recolouring needs both a day entry and a known hour. The gym at dusk works; the stadium
        // at dusk throws, because it is drawn only for the night.
        if (!places.TryGetValue((name, "day"), out var day) || !hours.TryGetValue(hour, out var light))
            throw new FormatException($"There is no place '{name}' at '{hour}'");
        // The side of the light stays that of the day, since the windows and beams do not move.
        // The closure is new on each call, so two results for the same pair do not compare equal;
        // a cache should use name and hour as its key.
        return new(c => Tinted(c, day.Paint, light.Ramp), C(light.Light), C(light.Shade), day.From);
    }

    static void Tinted(SKCanvas c, Action<SKCanvas> paint, uint[] ramp)
    {
        // Builds the new values of one channel for all 256 levels of grey. For the red of dawn,
        // shift 16, the ramp gives 40, 88, 168, 255 and 255 from dark to bright. The clamp keeps
        // the curve within a byte before the cast.
        byte[] Table(int shift) =>
            [
                .. Enumerable
                    .Range(0, 256)
                    .Select(i =>
                        (byte)Math.Clamp(Curve.Through([.. ramp.Select(color => (float)(color >> shift & 255))], i / 255f), 0, 255)
                    ),
            ];
        // The first three rows are alike, which makes the picture grey. Their weights add up to 1,
        // so white stays white; the last row keeps the alpha.
        using var grey = SKColorFilter.CreateColorMatrix([
            0.3f,
            0.5f,
            0.2f,
            0,
            0,
            0.3f,
            0.5f,
            0.2f,
            0,
            0,
            0.3f,
            0.5f,
            0.2f,
            0,
            0,
            0,
            0,
            0,
            1,
            0,
        ]);
        using var colors = SKColorFilter.CreateTable(Table(24), Table(16), Table(8), Table(0));
        // The second argument runs first. The tables must receive the grey; the other way round,
        // the picture would end up grey.
        using var both = SKColorFilter.CreateCompose(colors, grey);
        using var tint = new SKPaint { ColorFilter = both };
        // The layer is recoloured as a whole at Restore, after the painter has finished all its
        // blending.
        c.SaveLayer(All, tint);
        paint(c);
        c.Restore();
    }

    public static SKImage Picture(Place place)
    {
        using var surface = SKSurface.Create(new SKImageInfo(W, H, SKColorType.Rgba8888, SKAlphaType.Premul));
        place.Paint(surface.Canvas);
        // The image outlives the surface, which is disposed on return, and belongs to the caller.
        return surface.Snapshot();
    }

    /// <summary>
    /// The alpha comes first: 0x90FFFFFF is white at 144 of 255.
    /// </summary>
    static SKColor C(uint c) => new(c);

    static void Beach(SKCanvas c)
    {
        Far(
            c,
            2.2f,
            () =>
            {
                Sky(c, new(0, 0, W, 440), 0xFF3B3F94, 0xFF7A55AE, 0xFFE07A8C, 0xFFFFB47A, 0xFFFFE0A0);
                Cloud(c, 250, 330, 560, 150, 3, C(0xFFFFC79C), C(0xFFB0659E));
                Cloud(c, 1180, 300, 520, 120, 8, C(0xFFFFD0A4), C(0xFFC0709A));
                Cloud(c, 760, 180, 420, 60, 12, C(0xFFF59AA0), C(0xFF8A5AB0));
                Glow(c, 880, 410, 420, C(0xFFFFD890));
                Glow(c, 880, 410, 130, C(0xFFFFFFF0));
                Quad(c, "0,432 120,404 260,420 380,398 520,426 640,436 0,440", C(0xFF6E5492));
                Quad(c, "980,436 1120,412 1220,424 1334,396 1334,440", C(0xFF7A5890));
                // The sea starts at 436, above the foot of the hills at 440, and runs to 640,
                // below the edge of the sand, so no gap opens between them.
                Sky(c, new(0, 436, W, 640), 0xFFFFC08A, 0xFFC0709A, 0xFF5A4C9C);
                // Centred on x = 880 like the two glows above; move the sun and its reflection
                // together.
                Glitter(c, 880, 440, 640, 330, 420, 5, C(0xD0FFF0C0));
                Glitter(c, 500, 450, 640, 900, 220, 6, C(0x50FFD0B0));
            }
        );
        Far(
            c,
            1.2f,
            () =>
            {
                Quad(c, "0,600 300,616 700,606 1050,624 1334,604 1334,750 0,750", C(0xFFD89A80));
                Quad(c, "0,606 300,622 700,612 1050,630 1334,610 1334,622 1050,646 700,628 300,638 0,620", C(0xFFFFE6CC));
                Quad(c, "0,680 500,660 1000,690 1334,670 1334,750 0,750", C(0xFF8E5E80), 18);
                // the goal on the sand
                for (int i = 0; i < 9; i++)
                {
                    Stroke(c, $"{80 + i * 30},440 {60 + i * 30},640", 1.6f, C(0x90FFE8D0));
                    Stroke(c, $"80,{440 + i * 24} 330,{440 + i * 24}", 1.6f, C(0x70FFE8D0));
                }
                // Comes after the net, so that the posts and the bar cover the ends of its cords.
                Stroke(c, "70,650 80,436 336,436 350,650", 9, C(0xFFFFF0E0));
            }
        );
    }

    static void Ferry(SKCanvas c)
    {
        FerryView(c);
        Gulls(c);
        Far(c, 1, () => Railing(c));
        // Drawn last and centred above the picture, so its light also falls on the railing and the
        // gulls.
        Glow(c, 1100, -40, 700, C(0x90FFFFFF));
    }

    static void FerryView(SKCanvas c) =>
        Far(
            c,
            1.8f,
            () =>
            {
                Sky(c, new(0, 0, W, 400), 0xFF2F7FDC, 0xFF67B4F2, 0xFFCDEEFF);
                Cloud(c, 1050, 386, 620, 250, 21, C(0xFFFFFFFF), C(0xFFA4C6EC));
                Cloud(c, 260, 390, 520, 130, 23, C(0xFFFFFFFF), C(0xFFB4D2F0));
                Quad(c, "0,396 90,370 210,382 300,360 430,392 520,398 0,402", C(0xFF6C9CC4));
                // the iron bridge over the mouth of the bay
                Stroke(c, "560,396 1334,372", 5, C(0xFF5C86B0));
                foreach (int x in (int[])[700, 960, 1230])
                    Stroke(c, $"{x},400 {x},300", 6, C(0xFF5C86B0));
                // A rope hangs between two piers, so the last pier starts none: from 700 it dips
                // at 830 and ends at 965, beside the pier at 960.
                foreach (int x in (int[])[700, 960])
                    using (var rope = Curve.Line($"{x},302 {x + 130},374 {x + 265},302"))
                        c.Edge(rope, 3, C(0xFF5C86B0));
                // The water begins at 398 and hides the feet of the piers, which end at 400.
                Sky(c, new(0, 398, W, H), 0xFF3F96D8, 0xFF2570BE, 0xFF1B559E);
                Glitter(c, 700, 404, 740, 1300, 520, 7, C(0x90FFFFFF));
                Quad(c, "500,402 560,402 1334,640 1334,750 900,750", C(0x70FFFFFF), 16);
            }
        );

    static void Gulls(SKCanvas c)
    {
        // The point x, y is the dip between the wings, and s scales both the span and the
        // thickness of the line.
        foreach (var (x, y, s) in ((float, float, float)[])[(180, 130, 1.3f), (330, 210, 0.8f), (1180, 150, 1), (470, 90, 0.6f)])
            using (
                var gull = Curve.Line(
                    $"{x - 44 * s},{y - 4 * s} {x - 22 * s},{y - 18 * s} {x},{y}! {x + 24 * s},{y - 20 * s} {x + 48 * s},{y - 8 * s}"
                )
            )
                c.Ink(gull, 9 * s, C(0xFFFFFFFF), 0.6f, 0.6f);
    }

    static void Railing(SKCanvas c)
    {
        Quad(c, "0,690 1334,660 1334,750 0,750", C(0xFFE8EEF4));
        foreach (var (y, w) in ((int, float)[])[(470, 17), (545, 8), (615, 8)])
        {
            Stroke(c, $"0,{y + 26} 1334,{y}", w, C(0xFFB4C6DC));
            // Narrower and 3 higher than the stroke before it, which stays visible as shade along
            // the lower side.
            Stroke(c, $"0,{y + 23} 1334,{y - 3}", w * 0.6f, C(0xFFFFFFFF));
        }
        for (int x = 70; x < W; x += 250)
        {
            // The top of a post follows the slope of the upper rail, from 496 at the left edge to
            // 470 at the right: the post at 320 starts at 490. Change the two together.
            Stroke(c, $"{x},{496 - x / 50} {x},720", 13, C(0xFFB4C6DC));
            Stroke(c, $"{x - 2},{496 - x / 50} {x - 2},720", 7, C(0xFFFFFFFF));
        }
        using var buoy = Curve.Oval(196, 596, 62, 62);
        c.Edge(buoy, 32, C(0xFFB8482C));
        // The wider, darker ring beneath shows as an outline of 2 on either side.
        c.Edge(buoy, 28, C(0xFFF4683C));
        foreach (int a in (int[])[0, 90, 180, 270])
            using (var b = new SKPathBuilder())
            {
                // Four bands of 24 degrees, starting at 30, 120, 210 and 300. Their width of 28
                // matches the upper ring, so the outline stays free.
                b.AddArc(buoy.Bounds, a + 30, 24);
                using var arc = b.Detach();
                using var white = new SKPaint
                {
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 28,
                    Color = SKColors.White,
                    IsAntialias = true,
                };
                c.DrawPath(arc, white);
            }
    }
}
