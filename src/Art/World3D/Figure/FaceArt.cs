namespace Art.World3D;

public enum Eye
{
    Open,
    Half,
    Closed,
    Joy,
    Sharp,
    Wide,
}

public enum Mouth
{
    Calm,
    Smile,
    A,
    I,
    U,
    E,
    O,
    Grit,
    Laugh,
    Sad,
}

public enum Brow
{
    Calm,
    Firm,
    Sad,
    Up,
}

/// <summary>
/// One sheet for each head: eyes (drawn as its left eye, mirrored for the right), the iris, mouths, brows and a blush.
/// A face changes by naming other cells, so a blink or a vowel costs nothing.
/// </summary>
public static class FaceArt
{
    public const float Width = 512,
        Height = 512;

    public static Vector4 Cell(Eye e) => At((int)e % 4 * 128, (int)e / 4 * 128, 128, 128);

    public static Vector4 Cell(Mouth m) => At((int)m % 4 * 128, 256 + (int)m / 4 * 64, 128, 64);

    public static Vector4 Cell(Brow b) => At((int)b * 128, 448, 128, 64);

    /// <summary>The right eye is the left one mirrored; its iris is mirrored back, so that both shine on the same side.</summary>
    public static Vector4 Iris(bool right) => At(256, 128, 128, 128, right);

    public static readonly Vector4 Blush = At(256, 384, 256, 64),
        Nose = At(384, 128, 64, 64);

    static Vector4 At(float x, float y, float w, float h, bool flip = false)
    {
        x += 1;
        w -= 2;
        y += 1;
        h -= 2;
        return flip ? new((x + w) / Width, y / Height, -w / Width, h / Height) : new(x / Width, y / Height, w / Width, h / Height);
    }

    public static SKBitmap Draw(Player who)
    {
        var sheet = new SKBitmap(new SKImageInfo((int)Width, (int)Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var c = new SKCanvas(sheet);
        c.Clear(SKColors.Transparent);
        void In(Vector4 cell, Action<SKCanvas> draw)
        {
            c.Save();
            c.Translate(cell.X * Width, cell.Y * Height);
            c.ClipRect(new(0, 0, cell.Z * Width, cell.W * Height));
            draw(c);
            c.Restore();
        }
        foreach (var e in Enum.GetValues<Eye>())
            In(Cell(e), k => new EyeArt(who).Draw(k, e));
        foreach (var m in Enum.GetValues<Mouth>())
            In(Cell(m), k => MouthArt.Draw(k, m));
        foreach (var b in Enum.GetValues<Brow>())
            In(Cell(b), k => BrowOf(k, who, b));
        In(Iris(false), new EyeArt(who).DrawIris);
        In(Blush, Cheeks);
        In(Nose, k => Strokes.Fill(k, Shades.Times(who.Skin, 0xC88478), "M34 22 Q39 36 36 42 Q31 45 26 43 Q35 38 34 22Z"));
        return sheet;
    }

    static void Cheeks(SKCanvas c)
    {
        using var paint = new SKPaint { Color = Ink(0xFF6F7D, 120), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7) };
        foreach (int x in (int[])[46, 208])
            c.DrawOval(x, 31, 27, 13, paint);
    }

    static void BrowOf(SKCanvas c, Player who, Brow b)
    {
        (float In, float Mid, float Out) y = b switch
        {
            Brow.Firm => (45, 27, 20),
            Brow.Sad => (20, 25, 42),
            Brow.Up => (28, 12, 24),
            _ => (36, 23, 29),
        };
        float tilt = who.Look.BrowTilt * 0.5f,
            weight = who.Look.BrowWeight;
        y = (y.In + tilt, y.Mid + 3, y.Out - tilt);
        Strokes.Fill(
            c,
            Shades.Mix(Shades.Shadow(who.HairColor), 0x2A1E2E, 0.45f),
            $"M16 {y.In - 4 * weight} Q62 {y.Mid - 8 * weight} 116 {y.Out} Q66 {y.Mid + 5 * weight} 18 {y.In + 5 * weight}Z"
        );
    }

    public static SKColor Ink(uint rgb, byte alpha = 255) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, alpha);
}
