namespace Art.People;

/// <summary>The five shades of one material.</summary>
readonly record struct Tone(SKColor Base, SKColor Shade, SKColor Deep, SKColor Light, SKColor Line)
{
    /// <summary>The shades of cloth and hair. Shadows of cool colours are shifted towards violet, those of yellow towards brown.</summary>
    public static Tone Of(SKColor c)
    {
        var (l, a, b) = Lab(c);
        float drop = 0.10f + 0.09f * l;
        float warm = Math.Clamp(b / 0.1f, 0, 1) * Math.Clamp(1 + a * 14, 0, 1);
        SKColor Down(float steps) => Shift(c, -drop * steps, 0.01f + 0.026f * warm * Math.Min(steps, 1.6f), 0.014f * steps * (1 - warm));
        return new(
            c,
            Down(1),
            Down(1.9f),
            Shift(c, 0.09f + 0.1f * (1 - l), 0f, 0.004f),
            Mix(Down(2.5f), new SKColor(0xFF241B33), 0.45f - 0.15f * warm)
        );
    }

    /// <summary>The shades of skin. The palest one is made warmer, and shadows stay warm.</summary>
    public static Tone Skin(SKColor color)
    {
        var c = Mix(color, new(0xFFFCCFAC), 0.3f);
        return new(
            c,
            Shift(c, -0.095f, 0.034f, -0.004f),
            Shift(c, -0.22f, 0.062f, -0.004f),
            Shift(c, 0.045f, -0.008f, 0.006f),
            Mix(Shift(c, -0.44f, 0.05f, 0f), new SKColor(0xFF5E2630), 0.45f)
        );
    }

    /// <summary>The colour that a shadow on cloth of this colour is multiplied by, including the print on it.</summary>
    public SKColor Dusk => Mix(new(0xFFB8B4DE), new(0xFFD0AEB8), Math.Clamp(Lab(Base).B * 12, 0, 1));

    public static SKColor Mix(SKColor a, SKColor b, float t)
    {
        var (l1, a1, b1) = Lab(a);
        var (l2, a2, b2) = Lab(b);
        return FromLab(l1 + (l2 - l1) * t, a1 + (a2 - a1) * t, b1 + (b2 - b1) * t).WithAlpha((byte)(a.Alpha + (b.Alpha - a.Alpha) * t));
    }

    /// <summary>Changes the lightness, and shifts the colour towards red and blue.</summary>
    public static SKColor Shift(SKColor c, float light, float red, float blue)
    {
        var (l, a, b) = Lab(c);
        return FromLab(Math.Clamp(l + light, 0, 1), a + red, b - blue).WithAlpha(c.Alpha);
    }

    static float Lin(byte v) => MathF.Pow(v / 255f, 2.2f);

    static byte Srgb(float v) => (byte)Math.Clamp(MathF.Pow(Math.Max(v, 0), 1 / 2.2f) * 255 + 0.5f, 0, 255);

    public static (float L, float A, float B) Lab(SKColor c)
    {
        float r = Lin(c.Red);
        float g = Lin(c.Green);
        float b = Lin(c.Blue);
        float l = MathF.Cbrt(0.4122f * r + 0.5363f * g + 0.0514f * b);
        float m = MathF.Cbrt(0.2119f * r + 0.6807f * g + 0.1074f * b);
        float s = MathF.Cbrt(0.0883f * r + 0.2817f * g + 0.6300f * b);
        return (0.2105f * l + 0.7936f * m - 0.0041f * s, 1.9780f * l - 2.4286f * m + 0.4506f * s, 0.0259f * l + 0.7828f * m - 0.8087f * s);
    }

    public static SKColor FromLab(float L, float A, float B)
    {
        float l = L + 0.3963f * A + 0.2158f * B;
        float m = L - 0.1056f * A - 0.0639f * B;
        float s = L - 0.0895f * A - 1.2915f * B;
        l = l * l * l;
        m = m * m * m;
        s = s * s * s;
        return new(
            Srgb(4.0767f * l - 3.3077f * m + 0.2310f * s),
            Srgb(-1.2684f * l + 2.6098f * m - 0.3413f * s),
            Srgb(-0.0042f * l - 0.7034f * m + 1.7076f * s)
        );
    }
}
