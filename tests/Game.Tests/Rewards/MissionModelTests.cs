/*
 * Checks which missions are listed and which login bonuses are played at a fixed noon. Both tests
 * build small master tables in memory. The mission test also feeds the player's progress in as a
 * server answer through Receive, which must come before the model is created, because the model is
 * given ProxyBase.Data.
 */
using Game.Tests.Cards;
using QV.Home.LoginBonus;
using QV.Home.Mission;
using QV.MasterData;
using QV.Proxy;

namespace Game.Tests.Rewards;

public sealed class MissionModelTests : CardTest
{
    static readonly DateTime Noon = new(2030, 5, 10, 12, 0, 0);

    /// <summary>
    /// Rank n needs n * 5. With rank 1 claimed and a count of 12, rank 1 shows its 5 as already
    /// taken, and rank 2 is complete at 10, not 12; rank 3 stays hidden. Type 2 starts anew each
    /// day at 05:00: progress from 04:59:59 belongs to the day before, so even the claimed rank is
    /// forgotten. Type 4 keeps progress that is nine days old.
    /// </summary>
    [Theory]
    [InlineData(4, 0, 0, "2030-05-10 11:00:00", "1:Challenge:0")]
    [InlineData(4, 1, 7, "2030-05-01 11:00:00", "2:Challenge:7 1:AlreadyGet:5")]
    [InlineData(4, 1, 12, "2030-05-01 11:00:00", "2:Complete:10 1:AlreadyGet:5")]
    [InlineData(2, 1, 12, "2030-05-10 05:00:00", "2:Complete:10 1:AlreadyGet:5")]
    [InlineData(2, 1, 12, "2030-05-10 04:59:59", "1:Challenge:0")]
    public void A_chain_lists_its_claimed_ranks_and_the_current_one(int type, int claimed, int count, string countedAt, string shown)
    {
        MissionMaster Step(int rank) =>
            new()
            {
                Id = rank,
                MissionType = type,
                MissionPeriodId = 1,
                MissionRank = rank,
                AchieveCount = rank * 5,
                MissionRewardGroupId = 1,
            };
        var tables = new DatabaseBuilder()
            .Append([Step(1), Step(2), Step(3)])
            .Append([new MissionRewardMaster { Id = 1, GroupId = 1 }])
            .Append([
                new MissionPeriodMaster
                {
                    // Both "null" and an empty text leave the period open on that side.
                    Id = 1,
                    MissionStartAt = "null",
                    MissionEndAt = "",
                },
            ])
            .Open();
        Receive(
            $$"""
            "u_mission":[{"id":1,"mission_type":{{type}},"mission_period_id":1,"mission_action_id":0,"target_id":0,"mission_rank":{{claimed}},"mission_count":{{count}},"mission_count_updated_at":"{{countedAt}}"}]
            """
        );
        var rows = new MissionModel(tables, ProxyBase.Data!, Noon).GetShowList(new(type, 1));
        Assert.Equal(shown, string.Join(' ', rows.Select(static row => $"{row.Master.Id}:{row.State}:{row.ArchiveAmount}")));
    }

    [Fact]
    public void Bonuses_play_by_kind_and_those_without_a_screen_or_out_of_their_period_are_left_out()
    {
        static LoginBonusMaster Bonus(int id, int type, int sort = 0, string start = "", string end = "") =>
            new()
            {
                Id = id,
                Type = type,
                SortId = sort,
                StartAt = start,
                EndAt = end,
            };
        // Bonuses 5 and 6 are of kinds without a screen. Bonus 4 ends exactly at noon and still
        // plays, while 7 ended a second earlier and does not. Bonus 3 is of type 1 and plays
        // although its end is long past.
        LoginBonusMaster[] all =
        [
            Bonus(1, 7, start: "null", end: "null"),
            Bonus(2, 1, sort: 2),
            Bonus(3, 1, sort: 1, end: "2020-01-01 00:00:00"),
            Bonus(4, 3, start: "2030-05-01 00:00:00", end: "2030-05-10 12:00:00"),
            Bonus(5, 6),
            Bonus(6, 2),
            Bonus(7, 5, start: "2030-05-01 00:00:00", end: "2030-05-10 11:59:59"),
        ];
        // Id 8 is granted but has no row in the table, so it has to be skipped without an error.
        var granted = Enumerable.Range(1, 8).Select(static id => new ULoginBonusVO { login_bonus_id = id });
        var played = new DatabaseBuilder().Append(all).Open().BonusesToPlay([.. granted], Noon);
        // The kinds play in the order 3, 1, 7, which is not the order of their numbers. Within
        // type 1, SortId puts bonus 3 before 2.
        Assert.Equal([4, 3, 2, 1], played.Select(static entry => entry.Bonus.Id));
    }
}
