/*
 * Fills the tables of cards and of their growth. Build collects the names, skills and route text
 * that Card needs to check and complete each line, so characters and texts must be in the tables
 * before it runs. AddGrowth then derives levels, status rates and level limits from the rarities
 * alone. TopLevel is the common source for these limits, which keeps the tables in agreement.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The cards and the limits of their growth.</summary>
static class CardTables
{
    const int LimitBreaks = 5;

    /// <summary>The highest level of a card without limit breaks, by rarity. Each limit break adds five.</summary>
    static readonly int[] FirstTops = [30, 40, 50, 60];

    /// <summary>
    /// The position plus one is the rarity, so this list and FirstTops must have the same length.
    /// </summary>
    static readonly string[] Rarities = ["N", "R", "SR", "SSR"];

    /// <summary>The background on home when the card's player stands there, by the place in the card's picture.</summary>
    static readonly Dictionary<string, string> Grounds = new()
    {
        ["beach"] = "beach",
        ["classroom"] = "classroom",
        ["ferry"] = "ferry",
        ["grove"] = "bay_mist",
        ["gym"] = "gym",
        ["sky"] = "bay_dusk",
        ["stadium"] = "stadium",
    };

    /// <summary>
    /// Rarity 4 with five limit breaks reaches 60 + 25 = 85. A rarity outside 1 to 4 fails on the
    /// index.
    /// </summary>
    public static int TopLevel(int rarity, int limitBreaks) => FirstTops[rarity - 1] + 5 * limitBreaks;

    public static void Build(Content content, TableSet tables)
    {
        var people = tables.Rows<CharacterMaster>().ToDictionary(c => c.Id, c => c.FullName);
        // First throws if the text is missing, so no card can be stored without its route message.
        int route = tables.Rows<CTextMaster>().First(t => t.TextKey == "COSTUME_ROUTE_SCOUT").Id;
        // The set serves only to check the skill columns of the cards.
        var skills = content["cards/skills"].Select(static skill => skill.Int("id")).ToHashSet();
        foreach (var line in content["cards/cards"])
            tables.Add(line, Card(line, people, route, skills));
        AddGrowth(tables);
    }

    static CardMaster Card(Line line, Dictionary<int, string> people, int route, HashSet<int> skills)
    {
        // The last three digits are the character and the last six serve as SortId: 12,003,021
        // belongs to character 21 and sorts as 3021. BoardTables builds its panel ids from the
        // same six digits, so they must differ between cards.
        int id = line.Int("id");
        int character = line.Int("character");
        int rarity = line.Int("rarity");
        // The skill is checked here, before its three stages are turned into ids below.
        int captain = Skill(line, "captain", skills);
        int normal = Skill(line, "normal", skills);
        // Rare cards come with the clothes in their pictures.
        int clothes = rarity switch
        {
            4 => 3,
            3 => 2,
            _ => 0,
        };
        // A mismatch stops the build, as the character is stored both in its own column and within
        // the id.
        if (id % 1000 != character)
            throw line.Wrong($"the id {id} must end with the character {character}");
        // Each status column holds the lowest and the highest value, such as 120-480.
        var offense = Range(line, "offense");
        var defense = Range(line, "defense");
        var physical = Range(line, "physical");
        var mental = Range(line, "mental");
        return new()
        {
            Id = id,
            // Screens show the title and the person apart; they split the name at the bracket.
            Name = $"[{line["title"]}]{people.GetValueOrDefault(character) ?? throw line.Wrong($"there is no person {character}")}",
            CharacterId = character,
            CardAttribute = line.Int("position"),
            Rarity = rarity,
            StatusOffenseMin = offense.Min,
            StatusOffenseMax = offense.Max,
            StatusDefenseMin = defense.Min,
            StatusDefenseMax = defense.Max,
            StatusPhysicalMin = physical.Min,
            StatusPhysicalMax = physical.Max,
            StatusMentalMin = mental.Min,
            StatusMentalMax = mental.Max,
            CaptainSkillId_1 = SkillTables.Stage(captain, 1),
            CaptainSkillId_2 = SkillTables.Stage(captain, 2),
            CaptainSkillId_3 = SkillTables.Stage(captain, 3),
            NormalSkillId_1 = SkillTables.Stage(normal, 1),
            NormalSkillId_2 = SkillTables.Stage(normal, 2),
            NormalSkillId_3 = SkillTables.Stage(normal, 3),
            CardPanelGroupId = id,
            StatusRateGroupId = rarity,
            ReliabilityMax = 1000,
            AppearanceComment = line.Text("comment"),
            CostumeSdId = clothes > 0 ? PeopleTables.PracticeCostume(character, clothes) : 0,
            CostumeAnim2dId = clothes > 0 ? PeopleTables.HomeCostume(character, clothes) : 0,
            CostumeRouteMessageId = clothes > 0 ? route : 0,
            SortId = id % 1_000_000,
            // The players of common cards stand in front of their school's background on home.
            BgName = rarity <= 2 ? "NULL" : line.Find(Grounds, line["picture"].Split(' ')[0], "picture"),
            OpenAt = "NULL",
        };
    }

    /// <summary>
    /// The message quotes the column as it was written, to make the wrong cell easy to find.
    /// </summary>
    static int Skill(Line line, string column, HashSet<int> skills) =>
        skills.Contains(line.Int(column)) ? line.Int(column) : throw line.Wrong($"{column}: cards/skills.tsv has no skill {line[column]}");

    static (int Min, int Max) Range(Line line, string column)
    {
        // Pair has already read the first number, but the second part is still text and is
        // converted here.
        var (min, max) = line.Pair(line[column], column, '-');
        return (min, line.ToInt(max, column));
    }

    static void AddGrowth(TableSet tables)
    {
        // The highest rarity with all its limit breaks sets how many levels there are, which is
        // 85.
        int top = TopLevel(Rarities.Length, LimitBreaks);
        for (int level = 1; level <= top; level++)
        {
            // Each range ends one point before the next begins: level 1 covers 0 to 67 and level 2
            // covers 68 to 153. The last level has no successor and gets a very high end instead.
            tables.Add(
                null,
                new CardLevelMaster
                {
                    Id = level,
                    LevelExpFrom = Experience(level),
                    LevelExpTo = level < top ? Experience(level + 1) - 1 : 999_999_999,
                }
            );
            // Lower rarities stop earlier, at 55, 65 and 75, so they get no rows above that. The
            // rate climbs from 0 at level 1 to 100 at the top; multiplying before dividing keeps
            // the whole numbers from collapsing to 0. Rarity 1 at level 28 gives 2700 / 54 = 50.
            for (int rarity = 1; rarity <= Rarities.Length; rarity++)
                if (level <= TopLevel(rarity, LimitBreaks))
                    tables.Add(
                        null,
                        new CardStatusRateMaster
                        {
                            Id = rarity * 1000 + level,
                            GroupId = rarity,
                            CardLevel = level,
                            StatusRate = 100 * (level - 1) / (TopLevel(rarity, LimitBreaks) - 1),
                        }
                    );
        }
        for (int rarity = 1; rarity <= Rarities.Length; rarity++)
        {
            tables.Add(null, new RarityMaster { Rarity = rarity, RarityLabel = Rarities[rarity - 1] });
            // The count starts at 0, so a rarity has six rows. The id leaves one digit for it:
            // rarity 4 with two limit breaks is row 42 and allows level 70.
            for (int count = 0; count <= LimitBreaks; count++)
                tables.Add(
                    null,
                    new CardLevelLimitMaster
                    {
                        Id = rarity * 10 + count,
                        Rarity = rarity,
                        LimitBreakCount = count,
                        LevelMax = TopLevel(rarity, count),
                    }
                );
        }
    }

    /// <summary>The total experience at which a level begins. Each level takes more than the one before.</summary>
    static int Experience(int level)
    {
        // Level 1 begins at 0. Level 3 has two steps: 120 + 32 + 8 / 3, which is 154 because the
        // division drops the remainder.
        int steps = level - 1;
        return 60 * steps + 8 * steps * steps + steps * steps * steps / 3;
    }
}
