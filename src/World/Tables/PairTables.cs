/*
 * Builds one row for every unordered pair of players, the table of pair levels, and a call name
 * for each caller and person called. Pairs cover only the players, while call names cover all rows
 * of CharacterMaster. Both read people from the table set, so PeopleTables must have run before.
 */
using QV.MasterData;
using QV.Rules;

namespace QV.World;

/// <summary>All pairs of players, the levels of pairs, and the names by which people call each other.</summary>
static class PairTables
{
    const int Polite = 2;
    const int Plain = 1;

    /// <summary>The tones in which one player can address another.</summary>
    public static readonly IReadOnlyList<int> Tones = [Plain, Polite];

    /// <summary>The highest levels of pairs: those with a story of their own, those from the same school, and all others.</summary>
    const int Friends = 10;
    const int Schoolmates = 7;
    const int Others = 5;

    /// <summary>
    /// The smaller id comes first, so the order of arguments does not matter: 12 and 3 give 3012
    /// either way. Ids must stay below 1000 to keep pairs distinct.
    /// </summary>
    public static int Id(int first, int second) => Math.Min(first, second) * 1000 + Math.Max(first, second);

    public static void Build(Content content, TableSet tables)
    {
        // A line counts only if its id is written as Id computes it, smaller player first, since
        // it is looked up by that number.
        var written = content["people/pairs"].ToDictionary(line => line.Int("id"));
        var players = PeopleTables.Players(tables).ToArray();
        foreach (var first in players)
        foreach (var second in players.Where(p => p.Id > first.Id))
            AddPair(first, second, written.GetValueOrDefault(Id(first.Id, second.Id)), tables);
        // Each level's Max is the Min of the next: level 1 runs from 0 to 60, level 2 from 60 to
        // 150, and level 10 from 1620 to 1950.
        for (int level = 1; level <= Friends; level++)
            tables.Add(
                null,
                new CharacterCombinationLvMaster
                {
                    Id = level,
                    Min = Points(level),
                    Max = Points(level + 1),
                    MatchMusicRate = 10 * level,
                    MatchAppearanceRate = 20 + 6 * level,
                }
            );
        var people = tables.Rows<CharacterMaster>().ToArray();
        foreach (var line in content["people/callnames"])
            AddCallNames(line, people, tables);
    }

    /// <summary>The points at which a level begins. The first levels take less than an hour of practice together.</summary>
    static int Points(int level) => 15 * (level - 1) * (level + 2);

    /// <summary>
    /// The line is null for a pair without an entry in people/pairs. An entry outranks a shared
    /// school.
    /// </summary>
    static void AddPair(CharacterMaster first, CharacterMaster second, Line? line, TableSet tables) =>
        tables.Add(
            line,
            new CharacterCombinationMaster
            {
                Id = Id(first.Id, second.Id),
                CharacterId_1 = first.Id,
                CharacterId_2 = second.Id,
                MaxLevel =
                    line != null ? Friends
                    : first.SchoolId == second.SchoolId ? Schoolmates
                    : Others,
            }
        );

    static void AddCallNames(Line line, CharacterMaster[] people, TableSet tables)
    {
        var caller = people.FirstOrDefault(p => p.Id == line.Int("id")) ?? throw line.Wrong($"there is no person {line["id"]}");
        // Exceptions are written as "id=name" and win over every rule in CallName, even for people
        // with position 0.
        var special = line.Pairs("except", '=').ToDictionary();
        foreach (var called in people.Where(p => p != caller))
        {
            // People with position 0 count as older when their school year is 0, whoever calls
            // them. For others the year must be higher than the caller's, so classmates are not
            // older.
            bool isOlder = called.Position == 0 ? called.SchoolYear == 0 : called.SchoolYear > caller.SchoolYear;
            bool isPolite = line["polite"] == "all" || line["polite"] == "older" && isOlder;
            tables.Add(
                line,
                new CCharacterCallNameMaster
                {
                    Id = PairRules.CallNameId(caller.Id, called.Id),
                    Tone = isPolite ? Polite : Plain,
                    CallName = special.GetValueOrDefault(called.Id) ?? CallName(line, caller, called, isOlder),
                }
            );
        }
    }

    static string CallName(Line line, CharacterMaster caller, CharacterMaster called, bool isOlder)
    {
        if (called.Position == 0)
            return called.Id == PeopleTables.Guide ? "千波さん" : "久世先生";
        // An older person from the same school is looked up in "team_older", a younger one from
        // another school in "other".
        string column = (caller.SchoolId == called.SchoolId ? "team" : "other") + (isOlder ? "_older" : "");
        return line[column].Replace("姓", called.LastName).Replace("名", called.FirstName);
    }
}
