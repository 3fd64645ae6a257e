/*
 * Handles the list of item exchanges and the purchase of one. Register binds both requests. List
 * works out, for each offer whose period holds now, how much of its limit is used up, and Buy runs
 * its checks before it pays the price and delivers the goods. Both share the player's UExchangeVO
 * rows, which keep a count and the time until which it holds, and both ask OwnsAll and
 * UsefulTimes, so an offer shown as used up is also refused on purchase.
 */
namespace QV.LocalServer;

/// <summary>Offers that are paid with items instead of medals.</summary>
static class ExchangeCalls
{
    public static void Register(Rules rules)
    {
        rules.Add("exchange/list", List);
        rules.Add<ExchangeItemRequestVO>("exchange/item", Buy);
    }

    /// <summary>
    /// The used count is the larger of two numbers: what was bought in the running period, and the
    /// limit minus what is still useful. With a limit of 5, 1 bought and 2 useful copies left, it
    /// is Math.Max(1, 5 - 2) = 3, so 2 remain. Goods without a card give int.MaxValue useful times,
    /// which makes the second number negative, and the bought count wins.
    /// </summary>
    static ExchangeListResponseVO List(Visit visit)
    {
        var bought = visit.Rows<UExchangeVO>();
        return new()
        {
            action = new()
            {
                items =
                [
                    .. visit
                        .Master.ExchangeItemMasterTable.Rows.Where(offer => Period.Holds(offer.StartAt, offer.EndAt, visit.Now))
                        .Select(offer => new ExchangeListItemData
                        {
                            id = offer.Id,
                            user_buy_count = OwnsAll(visit, offer)
                                ? offer.LimitBuyCount
                                : Math.Max(
                                    bought.Find(row => row.exchange_item_id == offer.Id) is { } row
                                        ? visit.Now.CountUntil(row.count, row.reset_at)
                                        : 0,
                                    offer.LimitBuyCount - UsefulTimes(visit, visit.Master.ExchangeRewards(offer.ExchangeRewardGroupId))
                                ),
                            reset_at = visit.Now.NextReset(offer.LimitResetType),
                        }),
                ],
            },
        };
    }

    /// <summary>An offer counts as exchanged when the player has its goods from elsewhere, such as a board's costume.</summary>
    static bool OwnsAll(Visit visit, ExchangeItemMaster offer) =>
        visit.Master.ExchangeRewards(offer.ExchangeRewardGroupId) is { Count: > 0 } goods && goods.TrueForAll(visit.Owns);

    /// <summary>How often the goods can be taken: a card is of use only while it has limit breaks left.</summary>
    static int UsefulTimes(Visit visit, IEnumerable<Reward> goods) =>
        goods
            .Where(static reward => reward.Type == RewardType.Card)
            .Select(reward => visit.UsefulCopies(reward.Id) / reward.Number)
            .DefaultIfEmpty(int.MaxValue)
            .Min();

    /// <summary>
    /// The refusals come before the payment, so a refused request costs nothing. Both the offer and
    /// the shop it belongs to must be within their periods.
    /// </summary>
    static ExchangeItemResponseVO Buy(Visit visit, ExchangeItemRequestVO request)
    {
        if (
            visit.Master.ExchangeItemMasterTable.FindById(request.exchange_item_id) is not { } offer
            || visit.Master.ExchangeMasterTable.FindById(offer.ExchangeId) is not { } shop
            || !Period.Holds(offer.StartAt, offer.EndAt, visit.Now)
            || !Period.Holds(shop.StartAt, shop.EndAt, visit.Now)
        )
            throw new Refusal(Code.NotAllowed, "この交換は終わりました");
        if (OwnsAll(visit, offer))
            throw new Refusal(Code.NotAllowed, "もう持っています");
        if (request.num < 1)
            throw new Refusal(Code.BadRequest, "数を選んでください");
        var row = visit.Rows<UExchangeVO>().Find(row => row.exchange_item_id == offer.Id, () => new() { exchange_item_id = offer.Id });
        // A stored count holds only up to its reset_at, so it is read through CountUntil and not
        // directly.
        int before = visit.Now.CountUntil(row.count, row.reset_at);
        if (ShopRules.IsSoldOut(offer.LimitBuyCount, before, request.num))
            throw new Refusal(Code.NotAllowed, "これ以上は交換できません");
        var goods = visit.Master.ExchangeRewards(offer.ExchangeRewardGroupId);
        // UsefulTimes divides whole numbers: 5 useful copies at 2 cards per exchange allow 2
        // exchanges, not 3. Several cards in one offer are limited by the scarcest.
        if (request.num > UsefulTimes(visit, goods))
            throw new Refusal(Code.NotAllowed, "限界突破できる回数を超えています");
        // When an event comes back, its items can be bought again. Cards and clothes have one limit for all runs.
        bool endsWithOffer = offer.LimitResetType == 0 && goods.TrueForAll(static reward => reward.Type == RewardType.Item);
        row.count = before + request.num;
        row.reset_at = endsWithOffer ? offer.EndAt : visit.Now.NextReset(offer.LimitResetType);
        // The cast to long comes before the multiplication, so a large num cannot overflow the
        // price.
        visit.Pay(shop.ResourceId, (long)offer.ConsumeNum * request.num, RouteId.ExchangeItem);
        // The reward number stays an int, so checked makes an overflow throw instead of delivering
        // a wrapped amount.
        visit.Deliver(goods.Select(reward => reward with { Number = checked(reward.Number * request.num) }), RouteId.ExchangeItem);
        visit.Count(MissionAction.Exchange);
        return new() { action = new() { result = 1 } };
    }
}
