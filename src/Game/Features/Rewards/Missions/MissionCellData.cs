using QV.Common.ResIcon;

namespace QV.Home.Mission;

/// <summary>How far the player is in a chain of missions.</summary>
/// <param name="CurrentRank">The rank that he claims next.</param>
public readonly record struct MissionCurrentRankData(int CurrentRank, int AchieveAmount)
{
    public static MissionCurrentRankData Of(UMissionVO? record, DateTime now) =>
        record == null || MissionRules.IsOutdated(record, now) ? new(1, 0) : new(record.mission_rank + 1, record.mission_count);
}

/// <summary>One mission with its rewards, its state and its progress.</summary>
public sealed class MissionCellData(MissionMaster master, IReadOnlyList<ResIconData> rewards)
{
    MissionCurrentRankData current = new(1, 0);

    public MissionMaster Master => master;
    public MissionRankKey Key => MissionRules.ChainOf(master);
    public MissionTab Tab => new(master.MissionType, master.MissionPeriodId);
    public IReadOnlyList<ResIconData> Rewards => rewards;
    public MissionState State => MissionRules.StateOf(master, current.CurrentRank - 1, current.AchieveAmount);
    public bool IsComplete => State == MissionState.Complete;

    /// <summary>The ranks before it are claimed.</summary>
    public bool IsReached => master.MissionRank <= current.CurrentRank;
    public int TotalTaskAmount => master.AchieveCount;
    public int ArchiveAmount => State == MissionState.AlreadyGet ? TotalTaskAmount : Math.Min(current.AchieveAmount, TotalTaskAmount);
    public float Progress => TotalTaskAmount == 0 ? 0 : (float)ArchiveAmount / TotalTaskAmount;

    /// <summary>The scene in which the mission is played, or none.</summary>
    public string? TransitionScene =>
        DatabaseManager.Instance.MissionActionMasterTable.FindById(master.MissionActionId) is { } action
        && DatabaseManager.Instance.CTransitionMasterTable.FindById(action.TransitionId) is { Scene: not "" } transition
            ? transition.Scene
            : null;

    public static IReadOnlyList<ResIconData> RewardsOf(IMasterTables tables, int group) =>
        [.. tables.MissionRewards(group).Select(static row => new ResIconData(row.RewardType, row.RewardId, row.RewardNum))];

    public bool IsContainCharacterId(int characterId) => IdList.Read(master.CharacterIds).Contains(characterId);

    /// <summary>Gives missions the progress of the player's records.</summary>
    public static void Update(IEnumerable<MissionCellData> rows, UserGetDO data, DateTime now)
    {
        var records = data.Mission.Values.Select(static row => row.VO).ToLookup(MissionRules.ChainOf);
        foreach (var row in rows)
            row.current = MissionCurrentRankData.Of(records[row.Key].FirstOrDefault(), now);
    }
}
