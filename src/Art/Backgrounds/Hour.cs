namespace Art.Backgrounds;

/// <summary>The light at a time of day. Colours are 0xRRGGBB; those of light are multiplied by the colours of the lit objects.</summary>
public sealed record Hour(string Name, uint[] Sky, uint Cloud, uint CloudShade, uint Haze, uint FarSea, uint NearSea)
{
    public static readonly Hour Day = new("day", [0x2474DA, 0x4FA8F0, 0x9ED8F8, 0xE6F6FB], 0xFFFFFF, 0xA9C8EC, 0xB9DCF2, 0x2F8FD6, 0x2BB8D0)
    {
        Sunlit = 0xFFFDF2,
        Shade = 0xA8B6DC,
        Indoors = 0xFFFCF8,
        Beam = 0xFFEDBE,
        Ray = new(0.95f, -1, -0.3f),
    };

    public static readonly Hour Dusk = new(
        "dusk",
        [0x3C4590, 0x9A68A8, 0xF58E78, 0xFFDC90],
        0xFFC896,
        0x94649C,
        0xE89C90,
        0xB87898,
        0x3C4490
    )
    {
        Sunlit = 0xFFC096,
        Shade = 0x806AA0,
        Indoors = 0xECB8A0,
        Beam = 0xFFA648,
        Ray = new(2.1f, -1, -0.9f),
        HasLamps = true,
    };

    public static readonly Hour Night = new(
        "night",
        [0x070D2C, 0x101F52, 0x1F3A7C, 0x45609E],
        0x566EAC,
        0x1E3068,
        0x2A407C,
        0x1C3470,
        0x0A163E
    )
    {
        Sunlit = 0x6476B4,
        Shade = 0x303A70,
        Indoors = 0x8084AC,
        Beam = 0x4868A8,
        Ray = new(0.8f, -1, -0.4f),
        HasLamps = true,
    };

    public static readonly Hour Mist = new(
        "mist",
        [0xA6BED2, 0xC4D6E0, 0xE4ECEC, 0xF6F4EA],
        0xF6F8F6,
        0xD0DDE4,
        0xDCE6E8,
        0xC4D8DE,
        0x7EA6B6
    )
    {
        Sunlit = 0xE4ECF0,
        Shade = 0xB4C2D2,
        Indoors = 0xD6DCE4,
        Beam = 0xA0A090,
        Ray = new(0.9f, -1, -0.4f),
        Sight = 45,
    };

    public uint Sunlit { get; init; }
    public uint Shade { get; init; }
    public uint Indoors { get; init; }

    /// <summary>The colour of sunlit or moonlit patches and of light beams.</summary>
    public uint Beam { get; init; }

    /// <summary>The horizontal and vertical movement of a light ray that falls by one metre.</summary>
    public Vector3 Ray { get; init; }
    public bool HasLamps { get; init; }

    /// <summary>The distance in metres at which haze takes half of a colour.</summary>
    public float Sight { get; init; } = 190;
    public bool IsNight => this == Night;
}
