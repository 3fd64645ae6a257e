/*
 * Reads the tab-separated table of minimap layouts into arrays and writes it back whole. Each row
 * is one player or the ball of a set, and the order of the player rows ties them to the asset's
 * players and to the map's actors. Place copies values from the rows into loaded data, while Save
 * changes the same arrays in place and then writes them all.
 */
using System.Globalization;
using QV.ADV;
using QV.Contracts;

namespace QV.Tools;

/// <summary>The positions of players and ball on the stories' minimap, read from the writers' table.</summary>
sealed class MinimapRows
{
    /// <summary>
    /// These are the column numbers of the table. Place and Save share them, so a moved column
    /// needs a change only here.
    /// </summary>
    const int Set = 0;
    const int Who = 1;
    const int X = 2;
    const int Y = 3;
    const int Arrow = 4;
    const int Shown = 5;

    /// <summary>The names in the order of <see cref="AdvMinimapArrow.EArrowType"/>, beginning with none.</summary>
    public static readonly string[] Arrows = "none up up-right up-left right left down-right down-left down".Split(' ');

    static readonly string file = Path.Combine(DataFolder.Checkout() ?? AppContext.BaseDirectory, "content", "stories", "minimaps.tsv");
    /// <summary>
    /// The end is trimmed first, so that the last line break gives no empty row. Carriage returns
    /// are cut too, so a table with Windows line ends reads the same.
    /// </summary>
    readonly string[][] rows = [.. File.ReadAllText(file).TrimEnd().Split('\n').Select(static line => line.TrimEnd('\r').Split('\t'))];

    /// <summary>
    /// The first row holds the headings and is skipped. A set has several rows, so its name is
    /// reduced to one entry.
    /// </summary>
    public IEnumerable<string> Sets => rows.Skip(1).Select(static row => row[Set]).Distinct();

    /// <summary>
    /// Gives the stored arrays themselves in table order, not copies. Save relies on this when it
    /// writes into them.
    /// </summary>
    IEnumerable<string[]> PeopleOf(string set) => rows.Where(row => row[Set] == set && row[Who] != "ball");

    /// <summary>
    /// Each set needs a row whose second column is "ball"; First throws if there is none.
    /// </summary>
    string[] BallOf(string set) => rows.First(row => row[Set] == set && row[Who] == "ball");

    /// <summary>The loaded data of a set, with the current positions from the table.</summary>
    public AdvMinimapDataAsset Place(AdvMinimapDataAsset data) =>
        data with
        {
            BallActorData = data.BallActorData with { Position = PlaceOf(BallOf(data.Name)) },
            Datas =
            [
                .. data.Datas.Zip(
                    PeopleOf(data.Name),
                    static (person, row) =>
                        person with
                        {
                            Position = PlaceOf(row),
                            ArrowType = (AdvMinimapArrow.EArrowType)(Array.IndexOf(Arrows, row[Arrow]) - 1),
                            DefaultArrowAlpha = row[Shown] == "1" ? 1 : 0,
                        }
                ),
            ],
        };

    /// <summary>
    /// Only whole numbers are accepted, so a value such as 1.5 in the table throws.
    /// </summary>
    static Vector2 PlaceOf(string[] row) =>
        new(int.Parse(row[X], CultureInfo.InvariantCulture), int.Parse(row[Y], CultureInfo.InvariantCulture));

    public void Save(string set, AdvMinimap map)
    {
        Write(BallOf(set), map.Ball.Position);
        // Paired by order, not by name: the third player row belongs to the third actor. Zip stops
        // at the shorter side, and rows left over keep their values.
        foreach (var (row, actor) in PeopleOf(set).Zip(map.MinimapCharaActors))
        {
            Write(row, actor.Position);
            // The enum starts at -1 for no arrow, so 1 is added: -1 gives "none" and 0 gives "up".
            // Place subtracts it again.
            row[Arrow] = Arrows[(int)actor.ActorData!.ArrowType + 1];
            row[Shown] = actor.ActorData.DefaultArrowAlpha > 0 ? "1" : "0";
        }
        // Headings and the other sets are written too, since the whole file is replaced. Each row
        // ends with a plain line feed.
        SafeFile.Write(file, string.Concat(rows.Select(static row => string.Join('\t', row) + "\n")));
    }

    static void Write(string[] row, Vector2 place)
    {
        // Rounded to a whole number, because PlaceOf parses integers: 12.7 is stored as 13.
        row[X] = $"{place.X:0}";
        row[Y] = $"{place.Y:0}";
    }
}
