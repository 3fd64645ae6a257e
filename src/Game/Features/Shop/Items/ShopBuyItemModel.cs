namespace QV.Shop;

/// <summary>The entries of the item shop in their order. An entry is new only on the first visit that lists it.</summary>
public sealed class ShopBuyItemModel
{
    const string READ_NEW_BADGE_SAVE_KEY = "read_new_badge_shop_ids";

    public ShopBuyItemModel(ShopListInfoVO shopListDo)
    {
        var seen = LoadReadNewBadgeShopIds();
        ShopDataList =
        [
            .. from record in shopListDo.list
            let sale = DatabaseManager.Instance.ShopMedalMasterTable.FindById(record.id)
            where sale != null
            orderby sale.Order
            select new ShopBuyItemCellData(sale, record, isNew: !seen.Contains(record.id)),
        ];
        if (ShopDataList.Any(static row => row.IsNew))
            SaveReadNewBadgeShopIds(seen.Union(ShopDataList.Select(static row => row.Id)));
    }

    public IReadOnlyList<ShopBuyItemCellData> ShopDataList { get; }

    static IReadOnlyList<int> LoadReadNewBadgeShopIds() => IdList.Read(LocalPrefs.Instance.Get<string>(READ_NEW_BADGE_SAVE_KEY));

    static void SaveReadNewBadgeShopIds(IEnumerable<int> ids) => LocalPrefs.Instance.Set(READ_NEW_BADGE_SAVE_KEY, string.Join(',', ids));

    /// <summary>Takes over the records that a purchase has answered with. No entry is added or removed.</summary>
    public void UpdateShopData(ShopListInfoVO itemInfo)
    {
        foreach (var record in itemInfo.list)
            ShopDataList.FirstOrDefault(row => row.Id == record.id)?.Record = record;
    }

    /// <summary>The rewards that would reach their holding limit, each with the count that the player holds.</summary>
    public static IEnumerable<GoodsRow> RewardsAtLimit(ShopBuyItemCellData row) =>
        from reward in row.Rewards
        let item = DatabaseManager.Instance.ItemMasterTable.FindById(reward.Id)
        let held = item?.GetUserItemNum() ?? 0
        where held > 0 && held + reward.Count >= item!.NumMax
        select reward with
        {
            Count = held,
            IsHeldCount = true,
        };
}
