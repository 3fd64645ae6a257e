/*
 * Lists the shop and exchange screens. The exchange item list takes an exchange and its records as
 * arguments, so SampleExchange supplies exchange 5 for opening it alone.
 */
using QV;
using QV.Exchange;
using QV.MasterData;
using QV.Proxy;
using QV.Shop;

namespace Client;

static partial class Scenes
{
    static Feature Shop =>
        new(
            Row<ShopTopView>(SceneConstants.SHOP_TOP, static view => new ShopTopPresenter(view)),
            Row<ShopBuyItemView>(SceneConstants.SHOP_BUY_ITEM, static view => new ShopBuyItemPresenter(view)),
            Row<ExchangeCategoryView>(SceneConstants.EXCHANGE_CATEGORY, static view => new ExchangeCategoryPresenter(view)),
            Row<ExchangeItemListView>(SceneConstants.EXCHANGE_ITEM_LIST, static view => new ExchangeItemListPresenter(view)) with
            {
                SampleArgs = SampleExchange,
            }
        );

    /// <summary>The exchange of an event with cards, sets and items, without earlier exchanges.</summary>
    static ExchangeItemListArgs SampleExchange()
    {
        var tables = DatabaseManager.Instance;
        // Covers the whole item table, not just the items of exchange 5. Only the id is set, so
        // the other fields keep their defaults, which stand for no earlier exchange.
        ExchangeListItemData[] records =
        [
            .. tables.ExchangeItemMasterTable.Rows.Select(static row => new ExchangeListItemData { id = row.Id }),
        ];
        // Exchange 5 must be in the loaded master table; the ! does not check it.
        return ExchangeItemListArgs.Of(tables.ExchangeMasterTable.FindById(5)!, records);
    }
}
