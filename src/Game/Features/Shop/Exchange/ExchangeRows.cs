using QV.Common.ResIcon;
using QV.Shop;

namespace QV.Exchange;

/// <summary>What an exchange is paid with.</summary>
/// <param name="IsEventItem">It is the point item of a running event, which has one icon for all events.</param>
public sealed record ExchangeCurrency(int ItemId, bool IsEventItem, int Balance)
{
    public string IconPath => AssetDataLoad.GetExchangeItemIconThumbPath(ItemId);
    public string Name => DatabaseManager.Instance.ItemMasterTable.FindById(ItemId)?.Name ?? "";
}

/// <param name="Args">What its item list is opened with.</param>
public sealed record ExchangeCategoryScrollViewCellData(
    ExchangeItemListArgs Args,
    string BannerImgPath,
    string Description,
    string EndDateTimeDescription,
    ExchangeCurrency Currency
);

/// <summary>One line of an exchange.</summary>
/// <param name="Rewards">What one exchange gives.</param>
/// <param name="PossessNum">How much of the first reward the player holds.</param>
public sealed record ExchangeItemCellData(
    ExchangeItemMaster Line,
    IReadOnlyList<GoodsRow> Rewards,
    int Bought,
    int PossessNum,
    string EndDateTimeDescription,
    ExchangeCurrency Currency
)
{
    public bool IsMulti => Rewards.Count > 1;
    public GoodsRow FirstReward => Rewards is [var first, ..] ? first : new(0, 0, 0);
    public ResIconData Icon => new(FirstReward.Type, FirstReward.Id, FirstReward.Count);
    public bool IsSoldOut => ShopRules.IsSoldOut(Line.LimitBuyCount, Bought);

    /// <summary>0 for a line without a limit.</summary>
    public int RemainNum => ShopRules.RemainingExchanges(Line, Bought);
    public bool IsAffordable => Currency.Balance >= Line.ConsumeNum;
}

/// <param name="ItemAmount">The amount per exchange.</param>
/// <param name="MaxPossessExchangeNum">The largest quantity that the player may choose.</param>
public sealed record ExchangeConfirmDialogData(
    ExchangeItemCellData Row,
    string ItemTitle,
    string ItemDescription,
    int ItemAmount,
    int MaxPossessExchangeNum
);
