/*
 * Checks values that master rows work out from the player's data, and the order and names of
 * highlight cuts. The constructor preloads one card with its level tables and registers a canned
 * answer for user/get, which has to be in place before UserGet runs. The first test reads the same
 * members before and after that call. The second preloads a database of its own, so it does not
 * use those cards.
 */
using Game.Tests.Net;
using QV.CutScene;
using QV.MasterData;
using QV.Proxy;

namespace Game.Tests.MasterData;

/// <summary>Members of rows whose value depends on the player's data.</summary>
public sealed class RowMemberTests : NetTest
{
    public RowMemberTests()
    {
        DatabaseManager.Instance.Preload(
            new DatabaseBuilder()
                .Append([
                    new CardMaster
                    {
                        Id = 101,
                        Rarity = 4,
                        ReliabilityMax = 120,
                    },
                ])
                .Append([
                    new CardLevelMaster { Id = 1, LevelExpTo = 99 },
                    new()
                    {
                        Id = 2,
                        LevelExpFrom = 100,
                        LevelExpTo = 300,
                    },
                ])
                .Append([
                    new CardLevelLimitMaster
                    {
                        Id = 1,
                        Rarity = 4,
                        LimitBreakCount = 1,
                        LevelMax = 2,
                    },
                ])
                .Open()
        );
        // Two ticket rows share item 9000001, so their numbers have to be added: 5 + 3 gives the 8
        // expected below.
        Server.On(
            "user/get",
            """
            {"common":{"code":0},"action":{
              "u_user":[{"id":1,"medal_free":120,"medal_paid":30,"friend_point":9}],
              "u_card":[{"id":5,"card_id":101,"card_level":1,"card_exp":99,"card_reliability":37,"limit_break_count":1,"is_awake":0,"image_type":1}],
              "u_gasha_ticket":[{"id":1,"item_id":9000001,"num":5},{"id":2,"item_id":9000001,"num":3}],
              "u_item":[{"id":1,"item_id":8000001,"num":4}]}}
            """
        );
    }

    [Fact]
    public void Rows_know_what_the_player_has()
    {
        int Held(int item) => new ItemMaster { Id = item }.GetUserItemNum();
        // The player's data has not been fetched yet, so the members must answer 0 instead of
        // failing.
        Assert.Equal((0, 0, 0), (Held(1000001), CardMaster.GetMaxCardLevel(101), CardMaster.NextNeedExp(101)));
        Frames();
        RunUntil(UserProxy.Instance.UserGet(default));
        // 1000001 is the sum of both medals, 120 + 30 = 150, while 1000002 and 1000003 give the
        // two parts. An item without a row, 8000002, counts as 0.
        Assert.Equal([150, 120, 30, 9, 8, 4, 0], new[] { 1000001, 1000002, 1000003, 2000001, 9000001, 8000001, 8000002 }.Select(Held));
        // Rarity 4 with one limit break finds LevelMax 2. Level 2 starts at 100, so 99 points need
        // 1 more. A reliability of 37 out of 120 is 30.8 percent, cut to 30.
        Assert.Equal((2, 1, 30), (CardMaster.GetMaxCardLevel(101), CardMaster.NextNeedExp(101), CardMaster.GetTrust(101)));
        Assert.Equal((0, false), (CardMaster.GetMaxCardLevel(102), CardMaster.IsPossessCard(102)));
        var card = DatabaseManager.Instance.CardMasterTable.FindById(101)!;
        var owned = CardMaster.GetUserCardDO(101);
        // The range drops the last four characters of the path and keeps the five before them,
        // such as 101_2.
        Assert.Equal(
            ["101_2", "101_1", "101_2", "101_1"],
            new[]
            {
                card.GetCardNameSmall(null),
                card.GetCardNotAwakeNameSmall(null),
                card.GetCardNameStillA(owned),
                card.GetCardNameStillAParamIsAwake(owned),
            }.Select(path => path[^9..^4])
        );
    }

    [Fact]
    public void A_group_of_cuts_plays_in_the_order_of_its_rows()
    {
        static CHighlightCutgroupMaster Cut(int id, int cut, string assist) =>
            new()
            {
                Id = id,
                TechniqueCutGroupId = 7,
                TechniqueCutId = cut,
                AssistType = assist,
            };
        // The rows go in as 12, 10, 11 and must come back by Id, whatever their cut ids are.
        DatabaseManager.Instance.Preload(
            new DatabaseBuilder().Append([Cut(12, 3, "rival"), Cut(10, 1, "Rival"), Cut(11, 123, "2")]).Open()
        );
        var cuts = CHighlightCutgroupMaster.CutsOf(7);
        // Letter case counts in the assist type, so "rival" becomes None, while the text "2" is
        // read as the number of Rival.
        Assert.Equal(
            [(1, AssistType.Rival), (123, AssistType.Rival), (3, AssistType.None)],
            cuts.Select(cut => (cut.TechniqueCutId, cut.AssistType))
        );
        // The cut id is padded to four digits, and the last argument appears, as 02, in the league
        // distribution name but not in this one.
        Assert.Equal("Templates/Motion/qv_motion_0123_R_template", cuts[1].GetMotionAssetNameR(isLeagueDistribute: false, 2));
        Assert.Equal("qv_motion_0123_02_L", cuts[1].GetMotionAssetNameL(isLeagueDistribute: true, 2));
        Assert.Empty(CHighlightCutgroupMaster.CutsOf(8));
    }
}
