using System.Globalization;

namespace QV.Shop;

/// <summary>An entry of the item shop: its master row, and the server's record of the player's purchases.</summary>
public sealed class ShopBuyItemCellData
{
    readonly ShopMedalMaster sale;
    readonly ItemMaster? firstItem;
    readonly int addedLimit;

    public ShopBuyItemCellData(ShopMedalMaster sale, ShopDataVO record, bool isNew)
    {
        var tables = DatabaseManager.Instance;
        var goods = tables.ShopGoods(sale);
        this.sale = sale;
        Record = record;
        IsNew = isNew;
        addedLimit = record.inventory_addition_num;
        Rewards = [.. goods.Select(static reward => new GoodsRow(reward.RewardType, reward.RewardId, reward.RewardNum))];
        firstItem = goods is [var first, ..] ? tables.ItemMasterTable.FindById(first.RewardId) : null;
        MaxCount = tables.HoldingLimit(goods);
    }

    public ShopDataVO Record { get; set; }
    public bool IsNew { get; }

    /// <summary>What one purchase gives.</summary>
    public IReadOnlyList<GoodsRow> Rewards { get; }
    public int MaxCount { get; }

    public int Id => sale.Id;
    public int Order => sale.Order;
    public string Name => sale.Name is "" && firstItem != null ? firstItem.Name : sale.Name;
    public string Description => sale.Description is "" && firstItem != null ? firstItem.Description : sale.Description;
    public bool IsPack => Rewards.Count > 1;

    public string ImagePath =>
        Rewards is [var first, ..] && (sale.ImagePath is "" || sale.ImagePath.Equals("null", StringComparison.OrdinalIgnoreCase))
            ? AssetDataLoad.GetItemIconPath(first.Id)
            : AssetDataLoad.GetShopPackImagePath(sale.ImagePath);

    public int ConsumeMedalNum => sale.ConsumeMedalNum;
    public bool IsPaidOnly => sale.IsPaidOnly == 1;

    /// <summary>The list counts all medals; the confirmation counts only those that the entry takes.</summary>
    public bool IsShortageMedal => !CommonPlayerInfoView.CheckMedalNum(ConsumeMedalNum);
    public int SpendableMedals => IsPaidOnly ? ProxyBase.User?.MedalPaid ?? 0 : CommonPlayerInfoView.Medals;

    /// <summary>0 or less is no limit.</summary>
    public int BuyLimitCount => ShopRules.BuyLimit(sale, addedLimit);
    public int RemainCount => Math.Max(BuyLimitCount - Record.user_buy_count, 0);

    /// <summary>An entry that gives nothing is not for sale either.</summary>
    public bool IsSoldOut => Rewards is [] || Record.is_hidden == 1 || ShopRules.IsSoldOut(BuyLimitCount, Record.user_buy_count);

    public int HaveCount => IsPack ? 0 : firstItem?.GetUserItemNum() ?? 0;

    /// <summary>A pack has no single limit: the server checks each of its items.</summary>
    public bool IsOverHoldingLimit => Rewards is [var only] && only.Count + HaveCount > MaxCount;

    public string GetShowEndDate() =>
        Period.Read(Record.reset_at) is { } end
        && DatabaseManager.Instance.CTextMasterTable.FindByTextKey("SHOP_END_DATE_FORMAT") is { } pattern
            ? end.ToString(pattern.TextValue, CultureInfo.InvariantCulture)
            : Record.reset_at ?? "";
}
