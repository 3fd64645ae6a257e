/*
 * Paints the flat pictures that Stadium puts on its boards, gym walls, ceiling and screen. Each
 * public method makes a new bitmap, draws it in layers with Rect, Text and Strokes, and hands it
 * to the caller. Boards and walls are laid out in panels, and Stadium turns lengths in metres into
 * parts of a picture with Panels and PanelWidth, so pictures and constants must change together.
 */
namespace Art.World3D;

/// <summary>Boards with the schools' names, and the gym's walls and ceiling.</summary>
public static class WallArt
{
    /// <summary>The number of panels after which the paintings of boards and walls repeat.</summary>
    public const int Panels = 6;

    /// <summary>
    /// In metres. Stadium rounds a wall to whole panels: a row of boards 33.4 m long shows 8 of
    /// them, slightly stretched, and one of 19.4 m shows 5, slightly squeezed.
    /// </summary>
    public const float PanelWidth = 4;

    static SKBitmap Sheet(int w, int h) => new(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul));

    /// <summary>
    /// x is the centre and y the baseline, in upright writing that of the first sign. Upright text
    /// goes down by 1.04 sizes for each char, so a sign made of two chars would be torn apart.
    /// </summary>
    static void Text(SKCanvas c, string text, float x, float y, float size, uint ink, bool isUpright = false)
    {
        using var font = new SKFont(KitArt.Bold, size);
        using var paint = new SKPaint { IsAntialias = true, Color = FaceArt.Ink(ink) };
        if (!isUpright)
            c.DrawText(text, x, y, SKTextAlign.Center, font, paint);
        else
            foreach (var (i, sign) in text.Index())
            {
                // in upright writing the long sound turns and the comma moves to its corner
                c.Save();
                c.Translate(x + (sign is '、' ? size * 0.55f : 0), y + i * size * 1.04f - (sign is '、' ? size * 0.55f : 0));
                // The turn is around a point 0.36 sizes above the baseline, about the middle of
                // the sign, so that it stays in its column.
                if (sign == 'ー')
                    c.RotateDegrees(90, 0, -size * 0.36f);
                c.DrawText(sign.ToString(), 0, 0, SKTextAlign.Center, font, paint);
                c.Restore();
            }
    }

    static void Rect(SKCanvas c, uint colour, float x, float y, float w, float h)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = FaceArt.Ink(colour) };
        c.DrawRect(x, y, w, h, paint);
    }

    /// <summary>Paints the screen without a movie.</summary>
    public static SKBitmap Screen()
    {
        var sheet = Sheet(512, 288);
        using var c = new SKCanvas(sheet);
        Rect(c, 0x1B2B55, 0, 0, 512, 288);
        // Slanted stripes 66 wide in steps of 78, which leaves gaps of 12. Five clubs reach x =
        // 444 of 512.
        foreach (var (i, club) in Players.Clubs.Values.Index())
            Strokes.Fill(c, club.Main, $"M{66 + i * 78} 190h66l-10 22h-66z");
        Text(c, "環湾リーグ", 256, 160, 76, 0xF7F9FF);
        return sheet;
    }

    /// <summary>Boards of 4 m in a row: each school's, and the league's between them.</summary>
    public static SKBitmap Boards(bool isDusk)
    {
        (string Text, uint Ground, uint Ink)[] boards =
        [
            .. Players.Clubs.Values.Select(static club => (club.Name, Shades.Mix(club.Main, 0x2B3158, 0.35f), 0xE9ECF8u)),
            ("環湾リーグ", 0x2B3F78, 0xE9ECF8),
        ];
        // Each board takes 512 pixels. Stadium divides by Panels, so there must be exactly six
        // boards, five clubs and the league; another number would cut the names at the corners.
        var sheet = Sheet(boards.Length * 512, 128);
        using var c = new SKCanvas(sheet);
        for (int i = 0; i < boards.Length; i++)
        {
            var b = boards[i];
            Rect(c, b.Ground, i * 512, 0, 512, 128);
            Strokes.Fill(c, Shades.Mix(b.Ground, b.Ink, 0.25f), $"M{i * 512} 0h54l-40 128h-14z M{i * 512 + 512} 128h-54l40 -128h14z");
            Text(c, b.Text, i * 512 + 256, 92, 70, b.Ink);
            Rect(c, Shades.Mix(b.Ground, 0xFFFFFF, 0.6f), i * 512, 0, 512, 7);
            Rect(c, Shades.Mix(b.Ground, 0x201848, 0.5f), i * 512, 120, 512, 8);
        }
        // The veil comes last so that it tones ground, names and edges alike.
        if (isDusk)
            using (var shade = new SKPaint { Color = new(0x38, 0x2C, 0x7A, 46) })
                c.DrawRect(0, 0, sheet.Width, 128, shade);
        return sheet;
    }

    /// <summary>A wall 24 m long and 10 m high: wood below, tall windows above, a banner between them.</summary>
    public static SKBitmap GymWall()
    {
        const float M = 2048 / (Panels * PanelWidth); // pixels a metre
        var sheet = Sheet(2048, (int)(10 * M));
        using var c = new SKCanvas(sheet);
        Rect(c, 0xFBF2E2, 0, 0, 2048, 10 * M);
        Rect(c, 0xF1E2C8, 0, 6.2f * M, 2048, M * 0.3f);
        // Planks half a metre wide, 48 for 24 m. The extra pixel of width overlaps the next plank
        // and hides the seam that smoothed edges would leave.
        for (int i = 0; i < 48; i++)
            Rect(c, i % 2 == 0 ? 0xD9A56Eu : 0xD19B63u, i * M / 2, 7 * M, M / 2 + 1, 3 * M);
        Rect(c, 0xB97F4B, 0, 7 * M, 2048, 9);
        for (int i = 0; i < Panels; i++)
        {
            // Within its panel a window spans 0.55 m to 2.65 m. Stadium starts its walls a quarter
            // panel early, so corners fall at 3 m, between the window and the next banner, which
            // begins at 3.28 m. Keep that gap free.
            float x = (i * PanelWidth + 0.55f) * M;
            float w = 2.1f * M;
            using var sky = new SKPaint();
            sky.Shader = SKShader.CreateLinearGradient(
                new(0, 0.8f * M),
                new(0, 5.6f * M),
                [new(0x8F, 0xD0, 0xFF), new(0xF2, 0xFC, 0xFF)],
                SKShaderTileMode.Clamp
            );
            Rect(c, 0xC7B79C, x - 8, 0.8f * M - 8, w + 16, 4.8f * M + 16);
            c.DrawRect(x, 0.8f * M, w, 4.8f * M, sky);
            // The cloud's edge ends at 3.9 - 0.35 + 0.1 = 3.65 m, and 1.95 m further down is 5.6
            // m, the window's lower edge. The widths 0.45 and 0.55 add up to the whole window, so
            // nothing spills over the frame.
            Strokes.Fill(
                c,
                0xFFFFFF,
                $"M{x} {3.9f * M} q{w * 0.2f} {-0.7f * M} {w * 0.45f} {-0.35f * M} q{w * 0.3f} {-0.55f * M} {w * 0.55f} {0.1f * M} v{1.95f * M} h{-w}z"
            );
            Strokes.Fill(c, 0xBDE4C9, $"M{x} {5.2f * M} q{w * 0.5f} {-0.5f * M} {w} 0 v{0.4f * M} h{-w}z");
            // Bars at 2.0, 3.2 and 4.4 m divide the 4.8 m of glass into four equal rows.
            for (int k = 1; k < 4; k++)
                Rect(c, 0xE8DCC6, x, (0.8f + k * 1.2f) * M - 3, w, 7);
            Rect(c, 0xE8DCC6, x + w / 2 - 4, 0.8f * M, 8, 4.8f * M);
            // A panel whose number has no club stays without a banner.
            if (Players.Clubs.TryGetValue(i, out var club))
                Banner(c, club, (i * PanelWidth - 0.72f) * M, 0.7f * M, 1.02f * M, 5.7f * M);
        }
        return sheet;
    }

    static void Banner(SKCanvas c, Club s, float x, float y, float w, float h)
    {
        // The shadow is the same shape, 7 right and 9 down, and must come first. The two slanted
        // lines cut a notch of 0.3 widths into the lower edge.
        Strokes.Fill(c, Shades.Shadow(s.Main), $"M{x + 7} {y + 9} h{w} v{h} l{-w / 2} {-w * 0.3f} l{-w / 2} {w * 0.3f}z");
        Strokes.Fill(c, s.Main, $"M{x} {y} h{w} v{h} l{-w / 2} {-w * 0.3f} l{-w / 2} {w * 0.3f}z");
        Rect(c, s.Second, x + w * 0.08f, y, w * 0.05f, h * 0.9f);
        Rect(c, s.Second, x + w * 0.87f, y, w * 0.05f, h * 0.9f);
        // The width limits short mottos and the height long ones. With w = 87 and h = 486 the size
        // is 54 up to 7 signs, and 8 signs get 389 / 8 = 48.6.
        float size = MathF.Min(w * 0.62f, h * 0.80f / s.Motto.Length);
        Text(c, s.Motto, x + w / 2, y + size * 1.25f, size, s.Second, true);
    }

    /// <summary>Paints a ceiling of 24 x 24 m: beams and rows of lamps.</summary>
    public static SKBitmap Ceiling()
    {
        var sheet = Sheet(1024, 1024);
        using var c = new SKCanvas(sheet);
        Rect(c, 0xD8D3CE, 0, 0, 1024, 1024);
        // Six steps of 171 pixels fill the 1024, about 4 m each. The beams run between the columns
        // of lamps, which stand at the multiples of 171.
        for (int i = 0; i < 6; i++)
        {
            Rect(c, 0xB9B6BC, i * 171 + 70, 0, 22, 1024);
            Rect(c, 0xEDE9E2, i * 171 + 70, 0, 6, 1024);
            for (int k = 0; k < 5; k++)
            {
                using var glow = new SKPaint();
                float x = i * 171 + 0;
                float y = k * 205 + 100;
                glow.Shader = SKShader.CreateRadialGradient(
                    new(x, y),
                    86,
                    [new(255, 255, 245, 235), new(255, 255, 245, 0)],
                    SKShaderTileMode.Clamp
                );
                c.DrawCircle(x, y, 86, glow);
                // The lamp is drawn after its glow, so it stays pure white with hard edges.
                Rect(c, 0xFFFFFF, x - 20, y - 32, 40, 64);
            }
        }
        return sheet;
    }
}
