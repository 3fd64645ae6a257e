using QV.MasterData;

namespace QV.World;

/// <summary>The manager's ranks. Each of the first ones takes a single match, the last ones take years.</summary>
static class RankTables
{
    const int Ranks = 100;

    public static void Build(Content content, TableSet tables)
    {
        for (int rank = 1; rank <= Ranks; rank++)
        {
            tables.Add(
                null,
                new UserRankMaster
                {
                    Id = rank,
                    RankExpFrom = Experience(rank),
                    RankExpTo = rank < Ranks ? Experience(rank + 1) - 1 : 99_999_999,
                    // A full stamina cannot be restored further, so it pays for any course even in the first rank.
                    ApLimit = 49 + rank,
                    FollowLimit = 20 + rank / 2,
                    FollowerLimit = 50 + rank,
                    // Everybody begins with the first rank, so nobody gets a gift for reaching it.
                    RewardGroupId = rank > 1 ? rank : 0,
                }
            );
            if (rank > 1)
                tables.AddRewards<UserRankRewardMaster>(null, rank, [Gift(rank)]);
        }
    }

    static int Experience(int rank) => (rank - 1) * (15 * (rank + 5) + (rank - 1) * (rank - 1));

    static Reward Gift(int rank) =>
        rank switch
        {
            _ when rank % 25 == 0 => new(Reward.Item, 9_000_003, 1),
            _ when rank % 10 == 0 => new(Reward.Item, 9_000_002, 1),
            _ when rank % 5 == 0 => new(Reward.Item, 9_000_001, 1),
            _ when rank % 2 == 0 => new(Reward.Item, 6_000_002, 1),
            _ => new(Reward.Item, 1_000_002, 20),
        };
}
