namespace Art.World3D;

/// <summary>The clothes of a school. The patterns are lines in space, along which the surface of the shirt is cut.</summary>
public sealed class Kit(Club school, bool isKeeper)
{
    readonly Club colours = isKeeper ? school.InGoal : school;

    /// <summary>The colours of the shirt: 0 main, 1 pattern and edges, 2 second pattern and the line on the collar.</summary>
    public Paint[] Paints => [Paint.Cloth(colours.Main), Paint.Cloth(colours.Second), Paint.Cloth(colours.Lines)];

    /// <summary>The line where the collar ends.</summary>
    public Paint Seam =>
        Paints[1] with
        {
            Lit = Shades.Mix(Paints[1].Shade, 0x241B33, 0.5f),
            Shade = Shades.Mix(Paints[1].Shade, 0x241B33, 0.6f),
        };

    public void PaintJersey(Skin skin, Detail detail)
    {
        switch (school.Pattern)
        {
            case "wave": // the sea up to the waist, with two lines of foam
                static float Sea(Vector3 p) => p.Y - 1.05f - 0.02f * MathF.Sin(p.X * 27);
                skin.Paint(2, Sea);
                skin.Paint(1, static p => MathF.Abs(Sea(p) - 0.002f) - 0.008f);
                skin.Paint(1, static p => MathF.Abs(Sea(p) + 0.03f) - 0.006f);
                break;
            case "birch": // a birch: pale trunk down the right side with dark bark marks
                skin.Paint(1, p => MathF.Max(Front(p), MathF.Abs(p.X + 0.075f) - 0.032f));
                skin.Paint(2, p => MathF.Max(MathF.Abs(p.X + 0.062f) - 0.019f, MathF.Abs(p.Y % 0.1f - 0.05f) - 0.007f), 1);
                break;
            case "truss": // a girder over the shoulders, with its struts in front
                skin.Paint(1, static p => 1.33f - p.Z * 0.3f - p.Y);
                if (detail == Detail.Far)
                    break;
                skin.Line(1, static p => p.Y - 1.264f - 0.022f * (MathF.Abs(MathF.Abs(p.X) / 0.0375f % 2 - 1) * 2 - 1), 0.006f, Front);
                skin.Line(1, static p => p.Y - 1.230f, 0.005f, Front);
                break;
            case "stars": // a comet's sash
                skin.Paint(1, p => MathF.Max(Front(p), MathF.Abs(p.Y - 1.19f + p.X * 1.2f) - 0.05f));
                break;
            default: // the marks of three claws
                foreach (float tip in (float[])[0, 0.03f, 0.06f])
                    skin.Paint(1, p => MathF.Max(Front(p), MathF.Abs(p.Y - 1 + tip * 1.1f - (p.X - tip) * 0.7f) - (p.X - tip) * 0.19f));
                break;
        }
    }

    /// <summary>The position of the number on the chest, where it does not cover the print.</summary>
    public Vector2 NumberPlace =>
        school.Pattern switch
        {
            "birch" => new(0.025f, 1.215f),
            "stars" => new(0.072f, 1.228f),
            "truss" => new(0, 1.165f),
            _ => new(0, 1.235f),
        };

    /// <summary>Limits a line to the front of the trunk, because the back shows the number.</summary>
    static float Front(Vector3 p) => MathF.Max(MathF.Abs(p.X) - 0.16f, -p.Z);

    /// <summary>The colours of the shorts: 0 main, 1 the stripe at the side.</summary>
    public Paint[] ShortsPaints => [Paint.Cloth(colours.Pants), Paint.Cloth(colours.Main)];

    public static void PaintShorts(Skin skin) =>
        skin.Paint(1, static p => MathF.Max(MathF.Abs(p.Z + 0.004f) - 0.022f, 0.08f - MathF.Abs(p.X)));

    public (uint Sock, uint Band, uint Shoe, uint Sole, uint Flash) Boot(int number)
    {
        uint[] shoes = [0xF7F8FB, 0x2B2E3A, 0xF25C54, 0x2EC4B6, 0xFFD23F];
        uint shoe = shoes[number % shoes.Length];
        return (colours.Main, colours.Second, shoe, shoe == 0xF7F8FB ? 0x3A4050u : 0xF4F6FAu, shoe == 0xFFD23F ? 0xE24B4Bu : 0xFFC93Cu);
    }
}
