namespace QV;

/// <param name="List">The shop list, if the caller has already requested it.</param>
public sealed record ShopBuyItemArgs(ShopListInfoVO? List = null) : SceneArgs;

/// <param name="Records">The answer of "exchange/list". The screen adds its exchanges to these records.</param>
/// <param name="IsEventItem">The exchange takes the point item of a running event.</param>
public sealed record ExchangeItemListArgs(
    int ExchangeId = 0,
    int ResourceType = 0,
    int ResourceId = 0,
    IReadOnlyList<ExchangeListItemData>? Records = null,
    bool IsEventItem = false
) : SceneArgs
{
    public static ExchangeItemListArgs Of(ExchangeMaster exchange, IReadOnlyList<ExchangeListItemData> records) =>
        new(
            exchange.Id,
            exchange.ResourceType,
            exchange.ResourceId,
            records,
            QVConstants.App.Exchange.IsViewOfEventItem(exchange.ResourceId)
                && QVConstants.StoryEvent.GetCheckOpenAndCloseDyaMasterList().Any(row => row.ItemId == exchange.ResourceId)
        );
}
