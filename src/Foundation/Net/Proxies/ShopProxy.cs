/*
 * Covers two shops with separate requests: one sells for medals, the other exchanges items for
 * rewards. Neither class keeps a list, so the caller holds what it receives. A medal purchase
 * returns a fresh list, while an item exchange returns the player's data.
 */
namespace QV.Proxy;

/// <summary>The shop for medals.</summary>
public sealed class ShopProxy : ProxyBase<ShopProxy>
{
    /// <summary>
    /// Has the same type as the result of MedalExchange, so a screen can show either in the same
    /// way.
    /// </summary>
    public Task<Answer<ShopListInfoVO>> List(CancellationToken token, CallOptions options = 0) =>
        Post("shop/list", new(), static (ShopListResponseVO vo) => vo.action.item_info, token, options);

    /// <returns>The list after the purchase.</returns>
    public Task<Answer<ShopListInfoVO>> MedalExchange(int shopMedalId, int num, CancellationToken token, CallOptions options = 0) =>
        Post(
            "shop/medal/exchange",
            new ShopMedalExchangeRequestVO { shop_medal_id = shopMedalId, num = num },
            static (ShopMedalExchangeResponseVO vo) => vo.action.result.item_info,
            token,
            options
        );

    public Task<Answer<ShopMedalHistoryListListVO>> MedalHistoryList(CancellationToken token, CallOptions options = 0) =>
        Post("shop/medal/history/list", new(), static (ShopMedalHistoryListResponseVO vo) => vo.action.list, token, options);
}

/// <summary>The exchange of items for rewards.</summary>
public sealed class ExchangeProxy : ProxyBase<ExchangeProxy>
{
    /// <summary>
    /// Returns the entries directly, without a wrapper around them.
    /// </summary>
    public Task<Answer<ExchangeListItemData[]>> ExchangeListRequest(CancellationToken token, CallOptions options = 0) =>
        Post("exchange/list", new ExchangeListRequestVO(), static (ExchangeListResponseVO vo) => vo.action.items, token, options);

    /// <summary>
    /// The answer doesn't contain the exchange list; a screen that needs it anew has to call
    /// ExchangeListRequest.
    /// </summary>
    public Task<Answer<UserGetDO>> ExchangeItemRequest(int exchangeItemId, int num, CancellationToken token, CallOptions options = 0) =>
        PostForData("exchange/item", new ExchangeItemRequestVO { exchange_item_id = exchangeItemId, num = num }, token, options);
}
