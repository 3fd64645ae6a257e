/*
 * Loads the schools and the people from text sheets into records, once, when the static fields of
 * Cast are initialised. A Team joins a row of the school sheet with the kit row of the same id; a
 * Person joins a row of the people sheet with its looks and then refers to a Team. A duplicate id
 * or a number that cannot be parsed throws during this step, so it surfaces as a
 * TypeInitializationException where Cast is used.
 */
namespace Art.People;

/// <summary>The colours and the pattern of a school's shirts.</summary>
public sealed record Team(int Id, SKColor Main, SKColor Trim, SKColor Pants, SKColor Alt, string Pattern, SKColor[] Keeper, string Collar);

/// <summary>The sets of clothes that everybody has, with the game's numbers.</summary>
public enum Clothes
{
    Training = 1,
    Uniform,
    Casual,
}

/// <summary>The appearance of a person.</summary>
public sealed record Person(int Id, string Name, Team? Team, int Position, int Number, float Cm, float Build)
{
    public required string Hair { get; init; }
    public required SKColor[] HairColors { get; init; }
    public required SKColor Eyes { get; init; }
    public required SKColor Skin { get; init; }
    public required Traits Look { get; init; }

    /// <summary>The stance while talking, and another one for pictures.</summary>
    public required string Rest { get; init; }
    public required string Stance { get; init; }
    public required string Mood { get; init; }
    public required string Casual { get; init; }
    public required SKColor[] CasualColors { get; init; }

    /// <summary>The clothes of people who play for no school.</summary>
    public required string Work { get; init; }
    public required SKColor[] WorkColors { get; init; }
    public required string Extras { get; init; }
    public bool Keeper => Position == 4;

    /// <summary>
    /// Compares whole words: with Extras "lashes liner", Has("liner") is true and Has("lash") is
    /// false.
    /// </summary>
    public bool Has(string extra) => Extras.Split(' ').Contains(extra);
}

/// <summary>All people by their id.</summary>
public static class Cast
{
    /// <summary>
    /// Must stay above People: static fields are initialised in the order of the text, and
    /// ReadPeople looks up Teams, which would still be null.
    /// </summary>
    public static readonly IReadOnlyDictionary<int, Team> Teams = ReadTeams();
    public static readonly IReadOnlyDictionary<int, Person> People = ReadPeople();

    static Dictionary<int, Team> ReadTeams()
    {
        // Cell 0 is the school's id as text. Cell 1 must hold two colours, as its entries 0 and 1
        // become Pants and Alt.
        var kits = Sources.Sections("kits")["kits"].ToDictionary(static row => row[0]);
        return Sources
            .Sheet("schools")
            .Select(school => (School: school, Kit: kits[school["id"]]))
            .Select(static team => new Team(
                int.Parse(team.School["id"]),
                SKColor.Parse(team.School["colour"]),
                SKColor.Parse(team.School["second"]),
                Colors(team.Kit[1])[0],
                Colors(team.Kit[1])[1],
                team.Kit[2],
                Colors(team.Kit[3]),
                team.Kit[4]
            ))
            .ToDictionary(static team => team.Id);
    }

    static Dictionary<int, Person> ReadPeople()
    {
        var looks = Sources.Sheet("looks").ToDictionary(static look => look["id"]);
        return Sources.Sheet("people").Select(person => Read(person, LooksOf(person["id"]))).ToDictionary(static person => person.Id);

        // A person without looks stops the whole load, with a message that names the id.
        IReadOnlyDictionary<string, string> LooksOf(string id) =>
            looks.GetValueOrDefault(id) ?? throw new KeyNotFoundException($"content/people/looks.tsv has no person {id}");
    }

    /// <summary>
    /// A school id that is not in Teams gives a null Team, but the cell must still be an integer.
    /// </summary>
    static Person Read(IReadOnlyDictionary<string, string> person, IReadOnlyDictionary<string, string> look)
    {
        return new(
            int.Parse(person["id"]),
            person["name"],
            Teams.GetValueOrDefault(int.Parse(person["school"])),
            int.Parse(person["position"]),
            int.Parse(person["number"]),
            Sources.Numbers(person["cm"])[0],
            Sources.Numbers(look["build"])[0]
        )
        {
            Hair = look["hair"],
            HairColors = Colors(look["hair_colours"]),
            Eyes = Colors(look["eyes"])[0],
            Skin = Colors(look["skin"])[0],
            Look = Traits.Read(look["face"], look["eye"], look["brow"], look["mouth"]),
            Rest = look["rest"],
            Stance = look["stance"],
            Mood = look["mood"],
            Casual = look["casual"],
            CasualColors = Colors(look["casual_colours"]),
            Work = look["work"],
            WorkColors = Colors(look["work_colours"]),
            Extras = look["extras"],
        };
    }

    /// <summary>
    /// "-" stands for no colours, so it can't be used in cells whose entry 0 is read, such as eyes
    /// and skin. Separate colours by exactly one space, since a second one leaves an empty entry
    /// that fails to parse.
    /// </summary>
    static SKColor[] Colors(string cell) => cell == "-" ? [] : [.. cell.Split(' ').Select(SKColor.Parse)];
}
