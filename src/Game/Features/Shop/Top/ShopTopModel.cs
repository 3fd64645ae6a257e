namespace QV.Shop;

/// <summary>What the shop top has fetched during one visit.</summary>
public sealed class ShopTopModel(ShopListInfoVO shopListDo)
{
    public ShopListInfoVO ShopListDo => shopListDo;

    /// <summary>Null until the player asks for the history, and after each change of his record.</summary>
    public ShopMedalHistoryListListVO? MedalHistoryListDo { get; set; }

    public bool IsBuyItemBadge => shopListDo.is_badge == 1;
}
