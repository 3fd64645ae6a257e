using Art.People;

namespace Art.World3D;

/// <summary>The colours and names of a school on the pitch. Colours are 0xRRGGBB.</summary>
public sealed record Club(int Id, string Name, string Roman, string Motto, string Pattern, uint Main, uint Second, uint Pants, uint Keeper)
{
    /// <summary>The goalkeeper's second colour, which is his first one away from home.</summary>
    public uint OtherKeeper { get; init; }
    public uint KeeperPants { get; init; }

    /// <summary>The second colour of the print, and the fine lines on collar and jacket.</summary>
    public uint Lines { get; init; }
    public bool IsAway { get; init; }

    /// <summary>The second kit: a pale shirt with its print, and the shorts, in the school's colour.</summary>
    public Club Away =>
        this with
        {
            Main = Shades.Mix(Main, 0xFFFFFF, 0.93f),
            Second = Main,
            Pants = Main,
            Keeper = OtherKeeper,
            OtherKeeper = Keeper,
            Lines = Shades.Mix(Main, 0xFFFFFF, 0.5f),
            IsAway = true,
        };

    /// <summary>The goalkeeper's kit: the school's print in two colours of his own.</summary>
    public Club InGoal => this with { Main = Keeper, Second = OtherKeeper, Pants = KeeperPants, Lines = OtherKeeper };
}

/// <summary>The appearance of a player.</summary>
public sealed record Player(int Id, Club Club, bool IsKeeper, int Number, float Cm, float Build)
{
    public required string Hair { get; init; }
    public required uint HairColor { get; init; }
    public required uint TipColor { get; init; }
    public required uint Eyes { get; init; }
    public required uint Skin { get; init; }
    public bool HasGlasses { get; init; }
    public required Traits Look { get; init; }
    public bool HasEarring { get; init; }
}

/// <summary>All players, from the same sources as the drawn people.</summary>
public static class Players
{
    public static readonly IReadOnlyDictionary<int, Club> Clubs = Sources
        .Sheet("schools")
        .Select(static row => Make(row, Cast.Teams[int.Parse(row["id"])]))
        .ToDictionary(static club => club.Id);
    public static readonly IReadOnlyDictionary<int, Player> All = Cast
        .People.Values.Where(static person => person.Team != null)
        .Select(Make)
        .ToDictionary(static player => player.Id);

    static Club Make(IReadOnlyDictionary<string, string> row, Team team) =>
        new(
            team.Id,
            row["name"],
            row["roman"].ToUpperInvariant(),
            row["says"],
            team.Pattern,
            Number(team.Main),
            Number(team.Trim),
            Number(team.Pants),
            Number(team.Keeper[0])
        )
        {
            OtherKeeper = Number(team.Keeper[1]),
            KeeperPants = Number(team.Keeper.MinBy(static colour => Tone.Lab(colour).L)),
            Lines = Number(team.Alt),
        };

    static Player Make(Person person)
    {
        uint hair = Number(person.HairColors[0]);
        return new(person.Id, Clubs[person.Team!.Id], person.Keeper, person.Number, person.Cm, Math.Clamp((person.Build - 1) * 6, -0.5f, 1))
        {
            Hair = person.Hair,
            HairColor = hair,
            TipColor = person.HairColors.Length > 1 ? Number(person.HairColors[1]) : Shades.Mix(hair, 0xFFFFFF, 0.22f),
            Eyes = Number(person.Eyes),
            // In the light of the world the drawn tones would turn to white.
            Skin = Shades.Times(Number(person.Skin), 0xFFF2E6),
            Look = person.Look,
            HasGlasses = person.Has("glasses"),
            HasEarring = person.Has("earring"),
        };
    }

    static uint Number(SKColor color) => (uint)color & 0xFFFFFF;
}
