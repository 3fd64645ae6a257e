/*
 * Takes the player through shopping, exchange, recovery of mp and ap, mission rewards and an event
 * vote. A method reads the state first, sends a wish, and compares the answer or the rows in
 * player.Envelope with what the old state leads to. Wishes that must be refused follow. The
 * methods share one player on the server, so what one of them spends is gone for the next.
 */
using QV.Proxy;

namespace QV.LocalServer.Tests;

sealed partial class Walk
{
    async Task Shop()
    {
        async Task<int> HomeBadge() => (await player.Do<HomeTopResponseVO>("home/top", new HomeTopRequestVO())).action.is_shop_badge;
        Assert.NotEqual(0, await HomeBadge());
        // The first look at the list clears the badge: this answer still carries 1, while home/top
        // asked afterwards gives 0, and so does a second list.
        var offer = (await player.Do<ShopListResponseVO>("shop/list")).action.item_info;
        Assert.Equal((1, 0), (offer.is_badge, await HomeBadge()));
        Assert.Equal(0, (await player.Do<ShopListResponseVO>("shop/list")).action.item_info.is_badge);
        var sales = offer.list;
        Assert.All(sales, sale => Assert.Equal(0, sale.user_buy_count));
        var before = await User();
        // An eraser for growth boards: 50 medals, free ones first.
        var bought = (
            await player.Do<ShopMedalExchangeResponseVO>(
                "shop/medal/exchange",
                new ShopMedalExchangeRequestVO { shop_medal_id = 7, num = 1 }
            )
        )
            .action
            .result
            .item_info
            .list;
        Assert.Equal(1, bought.Single(sale => sale.id == 7).user_buy_count);
        var after = player.Envelope.user.u_user!.Single();
        // With 30 free medals, free is 30 and the paid ones fall by 20; with 80, free is 50 and
        // the paid ones stay as they are.
        int free = Math.Min(before.medal_free, 50);
        Assert.Equal((before.medal_free - free, before.medal_paid - 50 + free), (after.medal_free, after.medal_paid));
        Assert.Equal(11000001, player.Envelope.user.u_item!.Single().item_id);
        await Refuses("shop/medal/exchange", new ShopMedalExchangeRequestVO { shop_medal_id = 999, num = 1 }, 1400);
        await Refuses("shop/medal/exchange", new ShopMedalExchangeRequestVO { shop_medal_id = 7, num = 0 });
        var history = (await player.Do<ShopMedalHistoryListResponseVO>("shop/medal/history/list")).action.list;
        // The history counts only the paid medals here, so with 30 free ones the row shows 20 and
        // not 50.
        Assert.Equal((50 - free, 11201), (history.consume[0].num, history.consume[0].route_id));
        Assert.NotEmpty(history.receive);

        // Shows first that 102 is on offer, so the refusals below concern the count.
        Assert.Contains((await player.Do<ExchangeListResponseVO>("exchange/list")).action.items, line => line.id == 102);
        await Refuses("exchange/item", new ExchangeItemRequestVO { exchange_item_id = 102, num = 0 });
        await Refuses("exchange/item", new ExchangeItemRequestVO { exchange_item_id = 102, num = 4 });

        await SpendMp();
        int mp = (await User()).mp;
        Assert.Equal(
            mp + 2,
            (await player.Do("user/mp/recover", new UserRecoverRequestVO { item_id = 7000001, count = 1 })).u_user!.Single().mp
        );
        await Refuses("user/mp/recover", new UserRecoverRequestVO { item_id = 6000001, count = 1 });
        int medals = (await User()).medal_paid;
        var rested = (await player.Do("user/ap/recover", new UserRecoverRequestVO { item_id = 1000001, count = 1 })).u_user!.Single();
        // The price of 20 is expected wholly from medal_paid. The ap must end above the limit of
        // the rank, so this recovery is not capped there.
        Assert.Equal((medals - 20, true), (rested.medal_paid, rested.ap > master.UserRankMasterTable.FindById(rested.rank)!.ApLimit));
        await Refuses("user/ap/recover", new UserRecoverRequestVO { item_id = 6000001, count = 0 });
    }

    /// <summary>The exchange needs friend points, which come from assists, so it follows the league.</summary>
    async Task Exchange()
    {
        int points = (await User()).friend_point;
        await player.Do<ExchangeItemResponseVO>("exchange/item", new ExchangeItemRequestVO { exchange_item_id = 101, num = 1 });
        Assert.Equal(
            (points - 100, 3000001),
            (player.Envelope.user.u_user!.Single().friend_point, player.Envelope.user.u_item!.Single().item_id)
        );
    }

    async Task ClaimMissions()
    {
        var rows = (await player.Get("u_mission")).u_mission!;
        // One row can complete several steps at once. With mission_rank 1 and mission_count 10,
        // steps of rank 2 and 3 that need 5 and 10 both match, while rank 1 is already passed and
        // a step that needs 20 is not reached.
        var complete = master.MissionMasterTable.Rows.Where(step =>
            rows.Any(row =>
                (row.mission_type, row.mission_period_id, row.mission_action_id, row.target_id)
                    == (step.MissionType, step.MissionPeriodId, step.MissionActionId, step.TargetId)
                && row.mission_rank < step.MissionRank
                && row.mission_count >= step.AchieveCount
            )
        );
        int[] ids = [.. complete.Select(step => step.Id)];
        // With no finished mission the request would be empty and could not show that a claim pays
        // out.
        Assert.NotEmpty(ids);
        var sheets = (await player.Do<MissionResponseVO>("mission/receive", new MissionRequestVO { mission_ids = ids }))
            .action
            .complete_sheet_ids;
        Assert.NotEmpty(player.Envelope.user.u_present!);
        Assert.NotEmpty(player.Envelope.user.u_mission_sheet!);
        Assert.NotNull(sheets);
        await Refuses("mission/receive", new MissionRequestVO { mission_ids = ids });
        await Refuses("mission/receive", new MissionRequestVO { mission_ids = [400043] });
    }

    async Task Vote()
    {
        var top = (await player.Do<EventVoteTopResponseVO>("event/vote/top")).action;
        // A total of 0 holds only before the first vote, so no earlier step of the walk may vote.
        Assert.Equal((0, 5), (top.total_vote_point, top.vote_targets!.Length));
        var wish = new EventVoteExecRequestVO { target_id = 1, items = [new() { item_id = 17000401, num = 10 }] };
        var answer = (await player.Do<EventVoteExecResponseVO>("event/vote/exec", wish)).action;
        Assert.Equal((10, 10), (answer.total_vote_point, answer.add_point));
        Assert.Single(player.Envelope.user.u_present!);
        await Refuses("event/vote/exec", wish);
        await Refuses("event/vote/exec", new EventVoteExecRequestVO { target_id = 1 });
    }
}
