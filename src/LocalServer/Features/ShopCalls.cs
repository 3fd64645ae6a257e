/*
 * Runs the medal shop: it lists the current offers, sells one at a time and shows the medal
 * history. OnSale picks the offers by period, and both the list and the check for new offers build
 * on it. Open marks new offers as seen, while Buy checks the sale and its limit, charges medals,
 * delivers the rewards and returns a fresh list.
 */
namespace QV.LocalServer;

/// <summary>The offers of the medal shop that the player has already seen.</summary>
sealed class SeenSales : UserBaseVO
{
    /// <summary>
    /// Ids of offers already shown. Open only appends to them, so an offer that ended and returns
    /// under the same id is not new.
    /// </summary>
    public int[] ids = [];
}

/// <summary>The medal shop.</summary>
static class ShopCalls
{
    /// <summary>
    /// Limit for each kind of history entry, so receipts and spending together can reach 200 rows.
    /// </summary>
    public const int HistoryLength = 100;

    public static void Register(Rules rules)
    {
        rules.Add("shop/list", Open);
        rules.Add<ShopMedalExchangeRequestVO>("shop/medal/exchange", Buy);
        rules.Add("shop/medal/history/list", ListHistory);
    }

    static IEnumerable<ShopMedalMaster> OnSale(Visit visit) =>
        visit.Master.ShopMedalMasterTable.Rows.Where(sale => Period.Holds(sale.StartAt, sale.EndAt, visit.Now));

    /// <summary>The current offers that the player has not seen yet.</summary>
    public static int[] NewSales(Visit visit) =>
        [.. OnSale(visit).Select(static sale => sale.Id).Except(visit.Look<SeenSales>().SelectMany(static seen => seen.ids))];

    static ShopListResponseVO Open(Visit visit)
    {
        // Taken before the ids are stored, since the badge below needs the answer from before this
        // visit. A second visit without new offers gets 0.
        int[] news = NewSales(visit);
        if (news.Length > 0)
        {
            var seen = visit.Rows<SeenSales>().Find(static _ => true, static () => new());
            seen.ids = [.. seen.ids, .. news];
        }
        var items = List(visit);
        items.is_badge = news.Length > 0 ? 1 : 0;
        return new() { action = new() { item_info = items } };
    }

    static ShopListInfoVO List(Visit visit)
    {
        var bought = visit.Rows<UShopMedalVO>();
        return new()
        {
            list =
            [
                .. OnSale(visit)
                    .Select(sale => (Sale: sale, Row: bought.Find(row => row.shop_medal_id == sale.Id)))
                    .Select(entry => new ShopDataVO
                    {
                        id = entry.Sale.Id,
                        user_buy_count = entry.Row == null ? 0 : visit.Now.CountUntil(entry.Row.count, entry.Row.reset_at),
                        // The shop shows it as an end, and all ends are shown as a period's last moment, 4:59.
                        reset_at = Period.Read(visit.Now.NextReset(entry.Sale.LimitResetType))?.AddSeconds(-1).Text() ?? "",
                        inventory_addition_num = entry.Row?.inventory_addition_num ?? 0,
                    }),
            ],
        };
    }

    static ShopMedalExchangeResponseVO Buy(Visit visit, ShopMedalExchangeRequestVO request)
    {
        var sale = visit.Master.ShopMedalMasterTable.FindById(request.shop_medal_id);
        // The period is checked again here, as an offer may end while the player has the list
        // open.
        if (sale == null || !Period.Holds(sale.StartAt, sale.EndAt, visit.Now))
            throw new Refusal(Code.SaleEnded, "販売は終わりました");
        if (request.num != 1)
            throw new Refusal(Code.BadRequest, "一度に買えるのは1つです");
        var row = visit.Rows<UShopMedalVO>().Find(row => row.shop_medal_id == sale.Id, () => new() { shop_medal_id = sale.Id });
        // The stored count only has meaning together with its reset time, so the limit is checked
        // against this value and not against row.count.
        int before = visit.Now.CountUntil(row.count, row.reset_at);
        if (ShopRules.IsSoldOut(ShopRules.BuyLimit(sale, row.inventory_addition_num), before))
            throw new Refusal(Code.NotAllowed, "これ以上は買えません");
        // Builds on the count for the current period: 2 purchases become 3, and the next reset
        // time is stored with it.
        row.count = before + 1;
        row.reset_at = visit.Now.NextReset(sale.LimitResetType);
        var rewards = visit.Master.ShopRewards(sale);
        // Room is checked before medals are taken, and only for rewards of type Item.
        if (rewards.Exists(reward => reward.Type == RewardType.Item && !visit.HasRoom(reward.Id, reward.Number)))
            throw new Refusal(Code.OverPossession, "持てる数を超えてしまいます");
        visit.Pay(sale.IsPaidOnly == 1 ? ItemIds.PaidMedals : ItemIds.Medals, sale.ConsumeMedalNum, RouteId.ShopMedal);
        visit.Deliver(rewards, RouteId.ShopMedal);
        return new() { action = new() { result = new() { item_info = List(visit) } } };
    }

    static ShopMedalHistoryListResponseVO ListHistory(Visit visit)
    {
        // Reversing before taking keeps the last 100 rows of the kind, with the latest stored
        // first; the other order would keep the oldest.
        MedalHistoryVO[] Of(MedalHistoryType kind) =>
            [
                .. visit
                    .Look<UMedalHistoryVO>()
                    .Where(row => row.history_type == (int)kind)
                    .Reverse()
                    .Take(HistoryLength)
                    .Select(static row => new MedalHistoryVO
                    {
                        id = row.id,
                        is_paid = row.is_paid,
                        num = row.num,
                        route_id = row.route_id,
                        actioned_at = row.actioned_at,
                    }),
            ];
        return new()
        {
            action = new()
            {
                list = new() { receive = Of(MedalHistoryType.Receive), consume = Of(MedalHistoryType.Consume) },
            },
        };
    }
}
