namespace Art.World3D;

/// <summary>The clothes of a school. The patterns are lines in space, along which the surface of the shirt is cut.</summary>
public sealed class Kit(Club school, bool isKeeper)
{
    readonly uint main = isKeeper ? school.Keeper : school.Main;
    readonly uint second = school.Second;

    /// <summary>The colours of the shirt: 0 main, 1 pattern, 2 second pattern, 3 edges.</summary>
    public Paint[] Paints =>
        [
            Paint.Cloth(main),
            Paint.Cloth(isKeeper ? Shades.Mix(main, 0x000000, 0.25f) : Pattern.Colour),
            Paint.Cloth(isKeeper ? second : Pattern.Extra),
            Paint.Cloth(isKeeper ? Shades.Mix(main, 0x000000, 0.45f) : Pattern.Edge),
        ];

    /// <summary>The line where the collar ends.</summary>
    public Paint Seam =>
        Paints[3] with
        {
            Lit = Shades.Mix(Paints[3].Shade, 0x241B33, 0.5f),
            Shade = Shades.Mix(Paints[3].Shade, 0x241B33, 0.6f),
        };

    (uint Colour, uint Extra, uint Edge) Pattern =>
        school.Pattern switch
        {
            _ when school.IsAway => (second, Shades.Mix(second, main, 0.5f), second),
            "wave" => (second, 0x55B4F2, second),
            "birch" => (second, Shades.Mix(main, 0x000000, 0.25f), second),
            "truss" => (second, 0xFFB25E, second),
            "stars" => (second, 0xB57BE8, second),
            _ => (second, 0x8E1C28, second),
        };

    public void PaintJersey(Skin skin)
    {
        static float Side(Vector3 p) => MathF.Abs(p.X);
        if (isKeeper)
        {
            skin.Paint(1, p => 1.24f + Side(p) * 0.5f - p.Y);
            return;
        }
        switch (school.Pattern)
        {
            case "wave": // two waves roll round the waist
                skin.Paint(2, p => p.Y - 1.075f - 0.020f * MathF.Sin(p.X * 27 + 1.2f));
                skin.Paint(1, p => p.Y - 1.030f - 0.020f * MathF.Sin(p.X * 27));
                skin.Paint(0, p => p.Y - 0.990f - 0.020f * MathF.Sin(p.X * 27));
                break;
            case "birch": // a birch: pale trunk down the right side with dark bark marks
                skin.Paint(1, p => Trunk(p, MathF.Abs(p.X + 0.075f) - 0.032f));
                skin.Paint(2, p => MathF.Max(MathF.Abs(p.X + 0.062f) - 0.019f, MathF.Abs(p.Y % 0.1f - 0.05f) - 0.007f), 1);
                break;
            case "truss": // dark girder over the shoulders, bright edge below
                skin.Paint(2, p => 1.268f + Side(p) * 0.22f - p.Y);
                skin.Paint(1, p => 1.290f + Side(p) * 0.22f - p.Y);
                break;
            case "stars": // a comet's sash
                skin.Paint(2, p => Trunk(p, MathF.Abs(p.Y - 1.15f + p.X * 0.95f) - 0.060f - p.X * 0.12f));
                skin.Paint(1, p => Trunk(p, MathF.Abs(p.Y - 1.15f + p.X * 0.95f) - 0.034f - p.X * 0.10f));
                break;
            default: // folded wings: a V on the chest, dark sleeves
                skin.Paint(2, p => 0.262f - Side(p));
                skin.Paint(1, p => Trunk(p, MathF.Abs(p.Y - 1.19f - Side(p) * 0.95f) - 0.017f));
                break;
        }
    }

    /// <summary>The position of the number on the chest, where it does not cover the print.</summary>
    public Vector2 NumberPlace =>
        (isKeeper ? "" : school.Pattern) switch
        {
            "birch" => new(0.025f, 1.215f),
            "stars" => new(0.072f, 1.228f),
            "wing" => new(0, 1.10f),
            "truss" => new(0, 1.19f),
            _ => new(0, 1.235f),
        };

    /// <summary>Limits a line to the trunk, so that it does not continue on the sleeves.</summary>
    static float Trunk(Vector3 p, float line) => MathF.Max(line, MathF.Abs(p.X) - 0.21f);

    /// <summary>The colours of the shorts: 0 main, 1 the stripe at the side.</summary>
    public Paint[] ShortsPaints => [Paint.Cloth(isKeeper ? Shades.Mix(main, 0x000000, 0.35f) : school.Pants), Paint.Cloth(main)];

    public static void PaintShorts(Skin skin) =>
        skin.Paint(1, static p => MathF.Max(MathF.Abs(p.Z + 0.004f) - 0.022f, 0.08f - MathF.Abs(p.X)));

    public (uint Sock, uint Band, uint Shoe, uint Sole, uint Flash) Boot(int number)
    {
        uint[] shoes = [0xF7F8FB, 0x2B2E3A, 0xF25C54, 0x2EC4B6, 0xFFD23F];
        uint shoe = shoes[number % shoes.Length];
        return (
            main,
            isKeeper ? 0xF4F6FA : second,
            shoe,
            shoe == 0xF7F8FB ? 0x3A4050u : 0xF4F6FAu,
            shoe == 0xFFD23F ? 0xE24B4Bu : 0xFFC93Cu
        );
    }
}
