using QV.MasterData;
using QV.Proxy;

namespace QV.Rules;

/// <summary>Prices and limits of the exchange and of the medal shop.</summary>
public static class ShopRules
{
    /// <summary>Applies where no single item tells how many of it one may hold.</summary>
    public const int UsualLimit = 999;

    extension(IMasterTables tables)
    {
        /// <summary>What one purchase gives. An entry without goods of its own has those of the nearest group below.</summary>
        public IReadOnlyList<ShopItemRewardMaster> ShopGoods(ShopMedalMaster entry) =>
            [.. tables.ShopItemRewardMasterTable.FindClosestByGroupId(entry.ShopItemGroupId)];

        /// <summary>How many of the goods a player may hold.</summary>
        public int HoldingLimit(IReadOnlyList<ShopItemRewardMaster> goods) =>
            goods is [var only] && tables.ItemMasterTable.FindById(only.RewardId) is { } item ? item.NumMax : UsualLimit;

        public IReadOnlyList<ExchangeRewardMaster> ExchangeGoods(ExchangeItemMaster offer) =>
            [.. tables.ExchangeRewardMasterTable.FindByGroupId(offer.ExchangeRewardGroupId)];

        /// <summary>How often an offer can be taken at once: by its own limit, the goods' holding limits and the purse.</summary>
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

    /// <summary>0 also for an offer without a limit; <see cref="IsSoldOut"/> tells the difference.</summary>
    public static int RemainingExchanges(ExchangeItemMaster offer, int bought) =>
        offer.LimitBuyCount < 1 ? 0 : Math.Max(offer.LimitBuyCount - bought, 0);

    /// <summary>How often a player may buy an entry of the medal shop.</summary>
    /// <param name="added">What the server has granted this player beyond the entry's own limit.</param>
    public static int BuyLimit(ShopMedalMaster entry, int added) => entry.LimitBuyCount + added;

    /// <summary>True when buying this many more would pass the limit. A limit below 1 means none.</summary>
    public static bool IsSoldOut(int limit, int bought, int wanted = 1) => limit >= 1 && (long)bought + wanted > limit;
}
