/*
 * Builds the practice menus, the lotteries for their drops, and the recommended courses that
 * string menus together. A menu points to a lottery group with its own id; each row of that group
 * is for one drop and one result, and points to a reward group that holds the item and its amount.
 * One further reward group, for cleaning up, is shared by all menus and added once at the start.
 * Courses refer to menus by id only, and the References table says which of their places may stay
 * empty.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The practice menus with their drops, and the recommended courses.</summary>
static class PracticeTables
{
    /// <summary>
    /// The group of the clean-up reward. Drop groups are calculated from the menu's id and start at
    /// 101 for menu 1, so they do not meet this one.
    /// </summary>
    const int TidyingGift = 1;
    /// <summary>
    /// Equals the number of PracticeMenuId columns that AddCourse fills, so a change here needs
    /// matching columns there.
    /// </summary>
    const int Places = 5;

    /// <summary>The number of items in a drop, by the result of the menu from 1 (poor) to 4 (excellent).</summary>
    static readonly int[] DropsByResult = [1, 1, 2, 3];

    /// <summary>The weights of a menu's drops in the draw, in their order.</summary>
    static readonly int[] Weights = [60, 30, 10, 10];

    public static void Build(Content content, TableSet tables)
    {
        // No content line stands behind this reward, hence the null.
        tables.AddRewards<PracticeMenuRewardMaster>(null, TidyingGift, [new(Reward.Item, 8_000_001, 2)]);
        foreach (var line in content["practice/menus"])
            AddMenu(line, tables);
        foreach (var line in content["practice/courses"])
            AddCourse(line, tables);
    }

    /// <summary>The chances of a clean-up in the two menus of the guided practice, whose second menu explains it.</summary>
    static readonly Dictionary<int, int> GuidedCleanRates = new() { [901] = 0, [902] = 100 };

    static void AddMenu(Line line, TableSet tables)
    {
        int id = line.Int("id");
        var (limit, from, to, weekday) = Limit(line);
        // The motivation cost uses whole-number division: 15 AP cost 4 + 7 = 11. The clean-up rate
        // is 30 unless GuidedCleanRates names the menu.
        tables.Add(
            line,
            new PracticeMenuMaster
            {
                Id = id,
                Name = line["name"],
                Description = line.Text("text"),
                MenuType = line.Int("type"),
                LimitedType = limit,
                LimitedStartAt = from,
                LimitedEndAt = to,
                LimitedWeekType = weekday,
                ApCost = line.Int("ap"),
                MotivationCost = 4 + line.Int("ap") / 2,
                RankRate = line.Int("rank"),
                CombinationExp = line.Int("pair"),
                PracticePt = line.Int("practice"),
                StoryPt = line.Int("story"),
                RewardLotteryGroupId_1 = id,
                CleanRate = GuidedCleanRates.GetValueOrDefault(id, 30),
                CleanMotivationUp = 5,
                CleanRewardGroupId = TidyingGift,
                SceneName = line["scene"],
                IconName = $"practice_menu_{id:D4}",
                StartType = line.Int("start"),
            }
        );
        var drops = line.Ints("drops");
        // Weights has four entries, so a menu can have at most four drops. Each drop gets a row
        // for every result, which keeps its weight the same while the amount grows.
        for (int i = 0; i < drops.Length; i++)
        for (int result = 1; result <= DropsByResult.Length; result++)
        {
            // The last digit is the result and the one before it the drop's place. For menu 901,
            // the second drop with result 4 has the group (9010 + 1) * 10 + 4 = 90114, an amount
            // of 3 and the weight 30.
            int group = (id * 10 + i) * 10 + result;
            tables.AddRewards<PracticeMenuRewardMaster>(line, group, [new(Reward.Item, drops[i], DropsByResult[result - 1])]);
            tables.Add(
                line,
                new PracticeMenuRewardLotteryMaster
                {
                    Id = group,
                    GroupId = id,
                    SuccessType = result,
                    RewardGroupId = group,
                    Weight = Weights[i],
                }
            );
        }
    }

    /// <summary>Reads a limit: "weekday:4" stands for Wednesdays, two dates for a period.</summary>
    static (int Type, string From, string To, int Weekday) Limit(Line line)
    {
        string limit = line["limit"];
        if (limit.Length == 0)
            return (0, "NULL", "NULL", 0);
        // Tested before the dates, because a weekday is a single word and would otherwise end in
        // the error below. The prefix must match in lower case.
        if (limit.StartsWith("weekday:", StringComparison.Ordinal))
            return (2, "NULL", "NULL", line.ToInt(limit["weekday:".Length..], "limit"));
        // Each date takes two words, which are joined again with a space, so a period has exactly
        // four. The weekday is then 0.
        var words = line.Words("limit");
        return words.Length == 4
            ? (1, line.ToDate($"{words[0]} {words[1]}", "limit"), line.ToDate($"{words[2]} {words[3]}", "limit"), 0)
            : throw line.Wrong($"'{limit}' in limit is neither a weekday nor two dates");
    }

    static void AddCourse(Line line, TableSet tables)
    {
        var menus = line.Ints("menus");
        // Has to come before the resize, which would silently cut off the surplus menus.
        if (menus.Length > Places)
            throw line.Wrong($"a course has {Places} places, not {menus.Length}");
        // Fills the free places with 0, so a course of menus 7101 and 7102 becomes 7101, 7102, 0,
        // 0, 0. References allows 0 from the second place on, so a course needs at least one menu.
        Array.Resize(ref menus, Places);
        tables.Add(
            line,
            new PracticeCourseRecommendMaster
            {
                Id = line.Int("id"),
                Name = line["name"],
                Description = line.Text("text"),
                PracticeMenuId_1 = menus[0],
                PracticeMenuId_2 = menus[1],
                PracticeMenuId_3 = menus[2],
                PracticeMenuId_4 = menus[3],
                PracticeMenuId_5 = menus[4],
                StartAt = "NULL",
                EndAt = line.Date("end"),
            }
        );
    }
}
