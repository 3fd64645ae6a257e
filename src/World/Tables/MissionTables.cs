/*
 * Builds the mission tables from the progress content. One instance serves one build, because it
 * collects the action numbers and the last step of each chain while it reads. Actions must be read
 * before missions, which refer to them by name. Each mission line then goes from AddChain to
 * AddSteps, once or once per player, and becomes one mission row per count, ranked by NextRank.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>Missions with their steps, tabs and sheets, and the screens that they lead to.</summary>
sealed class MissionTables(TableSet tables)
{
    const int Beginner = 1;
    const int Character = 3;
    const int Labels = 80000;

    /// <summary>The numbers of the actions, by name.</summary>
    readonly Dictionary<string, int> actions = [];

    /// <summary>
    /// The last step of each chain. Lines that count the same action belong to one chain, even when they are on several sheets.
    /// </summary>
    readonly Dictionary<(int Type, int Tab, int Action, int Target), (int Rank, int Count)> chains = [];

    public static void Build(Content content, TableSet tables) => new MissionTables(tables).Build(content);

    void Build(Content content)
    {
        foreach (var line in content["progress/mission-actions"])
            AddAction(line);
        foreach (var line in content["progress/mission-tabs"])
            tables.Add(
                line,
                new MissionPeriodMaster
                {
                    Id = line.Int("id"),
                    MissionPeriodName = line["name"],
                    ViewCharacterId = line.Int("character"),
                    MissionStartAt = line.Date("start"),
                    MissionEndAt = line.Date("end"),
                    SortId = line.Int("id"),
                }
            );
        foreach (var line in content["progress/mission-sheets"])
        {
            // Sheets and mission steps both store rewards in MissionRewardMaster with their own id
            // as the group, so a sheet must not have the id of a step.
            tables.AddRewards<MissionRewardMaster>(line, line.Int("id"), line.Rewards("rewards"));
            tables.Add(
                line,
                new MissionSheetMaster
                {
                    Id = line.Int("id"),
                    No = line.Int("no"),
                    MissionRewardGroupId = line.Int("id"),
                }
            );
        }
        foreach (var line in content["progress/missions"])
            AddChain(line);
    }

    void AddAction(Line line)
    {
        // Add throws when two lines name the same action, so a name stands for one number only.
        actions.Add(line["action"], line.Int("id"));
        // The transitions must already be in the table set, so their builder has to run earlier.
        // If several rows share the scene, the first is taken.
        var transition =
            tables.Rows<CTransitionMaster>().FirstOrDefault(t => t.Scene == line["scene"])
            ?? throw line.Wrong($"tables/m_c_transition.tsv has no row for the scene {line["scene"]}");
        tables.Add(line, new MissionActionMaster { Id = line.Int("id"), TransitionId = transition.Id });
        if (line.Int("match_top") > 0)
            tables.Add(line, new CMissionMatchTopMaster { Id = line.Int("id"), ActionId = line.Int("id") });
    }

    /// <summary>
    /// A target of "each" makes a separate chain for every player, with the player's id as target.
    /// Any other target must be a whole number and gives a single chain.
    /// </summary>
    void AddChain(Line line)
    {
        if (line["target"] != "each")
            AddSteps(line, null, line.Int("target"));
        else
            foreach (var player in PeopleTables.Players(tables).ToArray())
                AddSteps(line, player, player.Id);
    }

    /// <summary>
    /// Counts and rewards are parallel lists: "5 10" needs two words of rewards, each of which may
    /// join several with "+". Without a player, {name} in the texts is replaced by nothing.
    /// </summary>
    void AddSteps(Line line, CharacterMaster? player, int target)
    {
        var counts = line.Ints("counts");
        var rewards = line.Words("rewards");
        if (counts.Length != rewards.Length)
            throw line.Wrong($"{counts.Length} counts but {rewards.Length} rewards");
        int action = line.Find(actions, "action");
        for (int i = 0; i < counts.Length; i++)
        {
            int id = line.Int("id") + 1000 * (player?.Id ?? 0) + i + 1;
            string Fill(string text) => text.Replace("{count}", $"{counts[i]}").Replace("{name}", player?.FullName);
            // The label in the last reward is that of the player whom the mission is about.
            tables.AddRewards<MissionRewardMaster>(
                line,
                id,
                line.ToRewards(rewards[i].Replace($"{Labels}*", $"{Labels + target}*"), "rewards")
            );
            tables.Add(
                line,
                new MissionMaster
                {
                    Id = id,
                    MissionType = line.Int("type"),
                    MissionActionId = action,
                    TargetId = target,
                    MissionRank = NextRank(line, action, target, counts[i]),
                    AchieveCount = counts[i],
                    MissionPeriodId = line.Int("tab"),
                    SortId = id,
                    MissionSheetId = line.Int("sheet"),
                    CharacterIds = line.Int("type") == Character ? $"{target}" : "",
                    Name = Fill(line["name"]),
                    Description = Fill(line.Text("text")),
                    MissionRewardGroupId = id,
                }
            );
            // Beginner missions get a second row that refers to the first by id. Their sheets are
            // numbered from 100 here, so sheet 103 becomes SheetNo 3.
            if (line.Int("type") == Beginner)
                tables.Add(
                    line,
                    new MissionBeginnerMaster
                    {
                        Id = id,
                        SheetNo = line.Int("sheet") - 100,
                        MissionId = id,
                        MissionRewardGroupId = id,
                    }
                );
        }
    }

    int NextRank(Line line, int action, int target, int count)
    {
        // A chain is told apart by type, tab, action and target, but not by sheet. A new chain
        // starts from (0, 0), so its first count must be at least 1 and gets rank 1. After the
        // counts 5 and 10, a later line with 20 continues at rank 3, while one with 10 is refused.
        // Lines of a chain must therefore stand in rising order in the content.
        var key = (line.Int("type"), line.Int("tab"), action, target);
        var (rank, before) = chains.GetValueOrDefault(key);
        if (count <= before)
            throw line.Wrong($"the count {count} must be above {before}, the last of the same action in this tab");
        // Each call moves the chain on, so call this exactly once per step, in order.
        chains[key] = (rank + 1, count);
        return rank + 1;
    }
}
