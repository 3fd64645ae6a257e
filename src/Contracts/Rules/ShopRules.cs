using QV.MasterData;
using QV.Proxy;

namespace QV.Rules;

/// <summary>Prices and limits of the exchange and the medal shop.</summary>
public static class ShopRules
{
    /// <summary>The holding limit of goods that contain no single item with its own limit.</summary>
    public const int UsualLimit = 999;

    extension(IMasterTables tables)
    {
        /// <summary>The goods of one purchase. An entry without its own goods has those of the nearest lower group.</summary>
        public IReadOnlyList<ShopItemRewardMaster> ShopGoods(ShopMedalMaster entry) =>
            [.. tables.ShopItemRewardMasterTable.FindClosestByGroupId(entry.ShopItemGroupId)];

        /// <summary>The largest number of these goods that a player may have.</summary>
        public int HoldingLimit(IReadOnlyList<ShopItemRewardMaster> goods) =>
            goods is [var only] && tables.ItemMasterTable.FindById(only.RewardId) is { } item ? item.NumMax : UsualLimit;

        public IReadOnlyList<ExchangeRewardMaster> ExchangeGoods(ExchangeItemMaster offer) =>
            [.. tables.ExchangeRewardMasterTable.FindByGroupId(offer.ExchangeRewardGroupId)];

        /// <summary>
        /// How often an offer can be exchanged at once. It depends on the offer's limit, the holding limits of the goods, and what the
        /// player can pay.
        /// </summary>
        public int MostExchanges(ExchangeItemMaster offer, int bought, int held)
        {
            if (IsSoldOut(offer.LimitBuyCount, bought))
                return 0;
            int most = RemainingExchanges(offer, bought);
            foreach (var reward in tables.ExchangeGoods(offer))
                if (reward.RewardType == (int)RewardType.Item && tables.ItemMasterTable.FindById(reward.RewardId) is { } item)
                {
                    int room = reward.RewardNum == 0 ? 0 : item.NumMax / reward.RewardNum;
                    most = most < 1 ? room : Math.Min(most, room);
                }
            int affordable = offer.ConsumeNum > 0 ? held / offer.ConsumeNum : UsualLimit;
            return most > 0 ? Math.Min(most, affordable) : affordable;
        }
    }

    /// <summary>Also 0 for an offer without a limit, which <see cref="IsSoldOut"/> distinguishes.</summary>
    public static int RemainingExchanges(ExchangeItemMaster offer, int bought) =>
        offer.LimitBuyCount < 1 ? 0 : Math.Max(offer.LimitBuyCount - bought, 0);

    /// <summary>How often a player may buy an entry of the medal shop.</summary>
    /// <param name="added">The purchases that the server has granted this player in addition.</param>
    public static int BuyLimit(ShopMedalMaster entry, int added) => entry.LimitBuyCount + added;

    /// <summary>True if this many more purchases would exceed the limit. A limit below 1 means no limit.</summary>
    public static bool IsSoldOut(int limit, int bought, int wanted = 1) => limit >= 1 && (long)bought + wanted > limit;
}
