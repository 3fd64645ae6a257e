// What the league's screens show, in the form of data files for the developer tools.

namespace QV.MatchTopTest
{
    public sealed record MatchTopParam(UserData userData);

    /// <summary>
    /// Another namespace has a UserData too, so a file that imports both cannot use the bare name.
    /// GetTaskText returns an empty text for an empty array, because MaxBy then yields null; of
    /// tasks with equal numbers, the earlier wins.
    /// </summary>
    public sealed record UserData(int leageRank, int nowLeagePoint, int nextLeagePoint, UserTask[] userTasks, UserPresent[] UserPresents)
    {
        /// <summary>The text of the task with the highest category number.</summary>
        public string GetTaskText() => userTasks.MaxBy(static task => task.taskCategoryNum)?.taskText ?? "";
    }

    /// <summary>
    /// Only taskCategoryNum decides which task GetTaskText picks; taskCategory plays no part in it.
    /// </summary>
    public sealed record UserTask(string taskText, string taskCategory, int taskCategoryNum);

    public sealed record UserPresent(int itemId, int itemNum);
}

namespace QV.MatchAssistSelectTest
{
    public sealed record MatchAssistSelectParam(UserData userData);

    public sealed record UserData(AssistUnit[] assistUnit);

    public sealed record AssistUnit(
        int captain_card_id,
        int user_rank,
        string user_name,
        int title_trophy_id,
        int title_label_id,
        int friend_status,
        int obtain_friend_point,
        int captain_skill_id,
        int captain_skill_level,
        StatusParam status_params
    );

    public sealed record StatusParam(int offense, int defense, int physical, int mental);
}

namespace QV.MatchBattleSelectTest
{
    public sealed record MatchBattleSelectParam(BattleTargets[] battle_targets);

    public sealed record BattleTargets(
        string user_name,
        int user_rank,
        int captain_card_id,
        int power,
        int target_grade,
        int[] starter_card_ids,
        int[] bench_card_ids
    );
}

namespace QV.MatchRewardTest
{
    public sealed record MatchRewardParam(MasterData masterData);

    public sealed record MasterData(
        m_league_classup_reward[] classUpReward,
        m_league_season_reward[] seasonReward,
        m_league_battle_item_lottery[] matchItemReward
    );

    /// <summary>
    /// The columns shared by the three reward tables. The common base lets class-up and season rows
    /// be joined in one sequence, and the field names repeat the keys of the JSON sample in
    /// MatchRewardModel.
    /// </summary>
    public abstract class RewardColumns
    {
        public int id;
        public int group_id;
        public int reward_id;
        public int reward_num;
        /// <summary>
        /// Text rather than a date type, since the sample holds a word here that is no date.
        /// </summary>
        public string? created_at;
        public string? updated_at;
        public string? deleted_at;
    }

    public sealed class m_league_classup_reward : RewardColumns
    {
        public int reward_type;
    }

    public sealed class m_league_season_reward : RewardColumns
    {
        public int reward_type;
    }

    /// <summary>
    /// Has no reward_type, and neither do the sample's rows for this table.
    /// </summary>
    public sealed class m_league_battle_item_lottery : RewardColumns
    {
        /// <summary>
        /// Counted in hundredths by LeagueRecordsDialog: 45 becomes a drop rate of 0.45.
        /// </summary>
        public int lottery_weight;
    }

    /// <summary>The rewards and drops of a league class, as fixed samples.</summary>
    public sealed class RewardData
    {
        /// <summary>
        /// The dictionary goes from an item's id to its amount. CollectRewards puts one pair in
        /// each and passes the row's group_id as Rank.
        /// </summary>
        public sealed record Reward(int Id, int Rank, IReadOnlyDictionary<int, int> itemDic);

        /// <summary>
        /// DropRate is a fraction, so 0.5 means one half.
        /// </summary>
        public sealed record MatchReward(int Id, int ItemId, int Num, float DropRate);

        public readonly List<Reward> rewardList = [];
        public readonly List<MatchReward> matchRewardList = [];

        /// <summary>
        /// Entries keep the order of the calls, and a repeated id adds a second entry. The
        /// dictionary is kept by reference, so a later change by the caller would show here.
        /// </summary>
        public void AddRewardData(int id, int rank, IReadOnlyDictionary<int, int> itemDic) => rewardList.Add(new(id, rank, itemDic));

        public void AddMatchRewardList(int id, int itemId, int num, float dropRate) => matchRewardList.Add(new(id, itemId, num, dropRate));
    }
}
