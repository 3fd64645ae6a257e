/*
 * Paints a fixed 1920 by 1080 scene from back to front: the gallery down to the rail at 300, the
 * wall below it, then the seats. The order matters, because the wall hides the lower ends of the
 * spectators and the seats stand before the wall. Variety comes from remainders of the loop
 * counters, not from chance, so the layout is the same on each call.
 */
using Art.Interface;

namespace Art.Stories;

/// <summary>The team's bench seen from the court: a row of seats before the wall, and the gallery above it.</summary>
public static class BenchArt
{
    const int Rail = 300;
    public static readonly Vector2 Size = new(1920, 1080);

    public static void Paint(SKCanvas canvas)
    {
        var pen = new Pen(canvas, Look.Schools[0]);
        Gallery(pen);
        Wall(pen);
        Seats(pen);
    }

    static (SKColor, SKColor) Shades(string top, string bottom) => (SKColor.Parse(top), SKColor.Parse(bottom));

    static void Box(Pen pen, float x, float y, float w, float h, Coat coat, float radius = 0)
    {
        using var box = Shape.Round(Shape.Box(x, y, w, h), radius);
        pen.Fill(box, coat);
    }

    /// <summary>The spectators are out of focus, and paler the further back they sit.</summary>
    static void Gallery(Pen pen)
    {
        // Serves as the top of the backdrop and as the colour into which distant people fade.
        SKColor haze = SKColor.Parse("#27375E");
        Box(pen, 0, 0, Size.X, Rail, (haze, SKColor.Parse("#5A6C96")));
        using var blur = SKImageFilter.CreateBlur(4, 4);
        using var soft = new SKPaint { ImageFilter = blur };
        // The layer reaches 40 below the rail so that its blurred lower edge ends up behind the
        // wall, which is painted later.
        pen.Canvas.SaveLayer(Shape.Box(0, 0, Size.X, Rail + 40), soft);
        for (int row = 0; row < 3; row++)
        for (int i = 0; i < 22; i++)
        {
            // Scatters values from 0 to 22; multiples of 7 leave a seat empty. In row 0, seats 0
            // and 1 give 0 and 14 and stay empty, while seat 2 gives 74 % 23 = 5 and is drawn at x
            // = 149, y = 30.
            int dice = (i * 37 + row * 53) % 23;
            if (dice % 7 == 0)
                continue;
            float x = i * 92 + row * 41 % 92 + dice - 40;
            float y = 30 + row * 78 + dice % 5 * 4;
            // Row 0 is the furthest and is drawn first, so nearer rows overlap it; the share of
            // haze falls from 0.72 to 0.56 and 0.4.
            float far = 0.72f - row * 0.16f;
            var school = Look.Schools[dice % Look.Schools.Count];
            Box(pen, x - 36, y + 24, 72, 130, (dice % 3 == 0 ? school.Second : school.Main).Mix(haze, far), 30);
            Box(pen, x - 23, y - 28, 46, 44, school.Deep.Mix(SKColor.Parse("#33241F"), 0.7f).Mix(haze, far), 22);
            Box(pen, x - 19, y - 12, 38, 40, SKColor.Parse("#F6CDAE").Mix(haze, far), 19);
        }
        // Closes the blurred layer first, so the railing stays sharp.
        pen.Canvas.Restore();
        for (int x = 24; x < Size.X; x += 78)
            Box(pen, x, Rail - 84, 7, 84, SKColor.Parse("#B9C6DA"));
        Box(pen, 0, Rail - 96, Size.X, 16, Shades("#F2F6FC", "#9AA9C2"));
    }

    static void Wall(Pen pen)
    {
        Box(pen, 0, Rail, Size.X, Size.Y - Rail, Shades("#EBC995", "#B98450"));
        for (int x = 0; x < Size.X; x += 96)
        {
            // The remainder gives neighbouring boards different tints: the strengths run 0, 0.05,
            // 0.1, 0.025, 0.075 and then repeat.
            Box(pen, x, Rail, 96, Size.Y, SKColors.White.Fade(x * 7 % 5 * 0.025f));
            Box(pen, x, Rail, 3, Size.Y, SKColor.Parse("#8A5A30").Fade(0.3f));
        }
        Box(pen, 0, Rail + 36, Size.X, 70, (Look.Colors.Ink.Fade(0.3f), Look.Colors.Ink.Fade(0)));
        Box(pen, 0, Rail, Size.X, 36, Shades("#FBF7EE", "#D9D2C4"));
        for (int i = 0; i < 20; i++)
        {
            // With a step of 96 and a width of 84, the pennants hang 12 apart, and the last one
            // ends at 1914, just inside the picture.
            float x = 6 + i * 96;
            using var pennant = Shape.Lines(true, x, Rail + 36, x + 84, Rail + 36, x + 42, Rail + 126);
            pen.Shadow(pennant);
            pen.Fill(pennant, Look.Schools[i % Look.Schools.Count].Main.Mix(SKColors.White, 0.2f));
        }
    }

    static void Seats(Pen pen)
    {
        const float width = 300;
        const float top = 600;
        Box(pen, 0, 1010, Size.X, 70, Shades("#7A5230", "#A9763F"));
        Box(pen, 0, top + 150, Size.X, 26, Shades("#8794AB", "#48546C"));
        for (int i = 0; i < 7; i++)
        {
            // Seat 3 is centred at x = 810 and the others follow at steps of 314. Seat 0 starts at
            // -132 and seat 6 ends at 2052, so the row runs off both sides.
            float x = (Size.X - width) / 2 + (i - 3) * (width + 14);
            using var back = Shape.Round(Shape.Box(x + 10, top, width - 20, 380), 64);
            pen.Shadow(back, 2);
            pen.Fill(back, Shades("#F4F7FB", "#AEBBD0"));
            Box(pen, x + 36, top + 28, width - 72, 330, Shades("#C5D1E3", "#8E9EBA"), 44);
            Box(pen, x + 110, top + 54, 80, 18, SKColor.Parse("#6B7A97"), 9);
            // Drawn after the back, whose lower end it covers from 940 to 980.
            Box(pen, x, top + 340, width, 70, Shades("#F4F7FB", "#8E9EBA"), 30);
            if (i is not (2 or 5))
                continue;
            Box(pen, x + 160, top - 6, 92, 190, Shades("#FFF3B0", "#F2CE55"), 12);
            Box(pen, x + 160, top + 138, 92, 14, Look.Colors.Coral);
        }
    }
}
