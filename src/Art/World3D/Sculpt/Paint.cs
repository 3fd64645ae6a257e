namespace Art.World3D;

/// <summary>The two shades of one colour.</summary>
public readonly record struct Paint(uint Lit, uint Shade, float Gloss = 0, float Line = 1)
{
    public static Paint Skin(uint c) => new(c, Shades.Mix(Shades.Times(c, 0xF2B5B4), 0xB4689A, 0.12f), 0.05f);

    public static Paint Cloth(uint c, float gloss = 0) => new(c, Shades.Shadow(c), gloss);
}

public static class Shades
{
    public static (float R, float G, float B) Split(uint c) => ((c >> 16 & 255) / 255f, (c >> 8 & 255) / 255f, (c & 255) / 255f);

    public static uint Join(float r, float g, float b)
    {
        static uint B(float f) => (uint)(Math.Clamp(f, 0, 1) * 255 + 0.5f);
        return B(r) << 16 | B(g) << 8 | B(b);
    }

    public static uint Mix(uint a, uint b, float t)
    {
        var (r, g, l) = Split(a);
        var (x, y, z) = Split(b);
        return Join(r + (x - r) * t, g + (y - g) * t, l + (z - l) * t);
    }

    public static uint Times(uint a, uint b)
    {
        var (r, g, l) = Split(a);
        var (x, y, z) = Split(b);
        return Join(r * x, g * y, l * z);
    }

    /// <summary>The darker shade: a little more saturated and shifted towards violet, never towards grey.</summary>
    public static uint Shadow(uint c)
    {
        var (r, g, b) = Split(c);
        float grey = r * 0.3f + g * 0.55f + b * 0.15f;
        float Deep(float x) => (x + (x - grey) * 0.18f) * 0.74f;
        // White turns a clear blue-violet, which a darkened white does not.
        return Mix(
            Mix(Join(Deep(r), Deep(g), Deep(b)), 0x4A3C8C, 0.16f),
            0xAEB4EA,
            Clay.Smooth((Math.Min(r, Math.Min(g, b)) - 0.6f) / 0.4f) * 0.8f
        );
    }

    public static Vector4 Vector(uint c) => Split(c) is var (r, g, b) ? new(r, g, b, 1) : default;

    /// <summary>The colour as bytes in the order of the vertex format.</summary>
    public static uint Bytes(uint rgb, float alpha) =>
        (rgb >> 16 & 255) | (rgb & 0xFF00) | (rgb & 255) << 16 | (uint)(Math.Clamp(alpha, 0, 1) * 255 + 0.5f) << 24;
}
