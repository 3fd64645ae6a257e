using static QV.QVConstants.App.PlayerRankReward;

namespace QV.Social;

/// <param name="Reward">The first of the rank's rewards.</param>
public sealed record RankRow(UserRankMaster Master, UserRankRewardMaster? Reward, int UserRank);

public sealed class ManagerRankRewardModel(IMasterTables tables, int userRank, long experience)
{
    /// <summary>The distance between two rows of the strip on this canvas.</summary>
    public const float RowPitch = CONTENT_SIZE * 2;

    public int UserRank => userRank;

    public IReadOnlyList<RankRow> Rows { get; } =
    [
        .. tables.UserRankMasterTable.Rows.Select(rank => new RankRow(
            rank,
            tables.UserRankRewardMasterTable.Rows.FirstOrDefault(reward => reward.GroupId == rank.RewardGroupId),
            userRank
        )),
    ];

    /// <summary>The points to the next rank, the size of this one and the points gained in it.</summary>
    public (long Next, long Max, long Now) CheckRankPoint() =>
        userRank < Rows.Count && tables.UserRankMasterTable.FindById(userRank) is { } rank
            ? (rank.RankExpTo + 1 - experience, rank.RankExpTo - rank.RankExpFrom + 1, experience - rank.RankExpFrom)
            : (0, 1, 0);

    /// <summary>The row nearest to the left end of a strip that is scrolled this far; halves round up.</summary>
    public static int IndexAt(float offset, float pitch = RowPitch) => (int)MathF.Floor(offset / pitch + 0.5f);
}
