namespace QV.Shop;

/// <summary>The item shop: each purchase buys one unit of an entry for medals.</summary>
public sealed class ShopBuyItemPresenter(ShopBuyItemView view) : ShopBuyPresenterBase
{
    ShopBuyItemModel model = null!;

    protected override async Task Initialize()
    {
        model = new(ArgsAs<ShopBuyItemArgs>().List ?? (await ShopProxy.Instance.List(Lifetime, CallOptions.OwnErrors)).Demand());
        // A later return to this screen must not reuse the list, whose counts are old by then.
        KeepArgs(this, null);
        await PreloadAsset(model.ShopDataList.Select(static row => row.ImagePath));
        view.SetShopView(model.ShopDataList);
        OnTap(view.Sales.Tapped, JudgeBuyItem);
        OnTap(view.Sales.Each<ShopBuyItemCell>(static cell => cell.Info.Taps), row => view.DetailDialog.Tell(row, Lifetime));
        OnTap(view.LegalNotice, () => WebViewUtility.ShowWebView(ConnectUrlType.SpecifiedCommercialTransactions, Lifetime));
        OnTap(view.ItemList, static () => Go(SceneConstants.ITEM_LIST));
    }

    async Task JudgeBuyItem(ShopBuyItemCellData row)
    {
        if (row.IsOverHoldingLimit)
            await view.OverLimitDialog.Tell(row, Lifetime);
        else if (row.Rewards.Count > 0 && await view.ConfirmDialog.Confirm(row, Lifetime))
            await MedalExchange(row);
    }

    async Task MedalExchange(ShopBuyItemCellData row)
    {
        var answer = await ShopProxy.Instance.MedalExchange(row.Id, 1, Lifetime, CallOptions.OwnErrors);
        if (answer.Refusal is { Code: ServerCode.SaleEnded })
        {
            await Dialogs.Tell(Text("SHOP_BUY_EXPIRED_ERROR"), Text("SHOP_BUY_EXPIRED_ERROR_MESSAGE"), Lifetime, Text("DIALOG_OK"));
            await GoBack();
        }
        else if (answer.Refusal is { Code: ServerCode.OverPossession })
            await view.OverLimitDialog.Tell(row, Lifetime);
        else if ((await ValueOf(answer) ?? await ListAfterUnreadable(answer.Failure)) is { } itemInfo)
        {
            model.UpdateShopData(itemInfo);
            view.SetShopView(model.ShopDataList);
            if (answer.IsOk)
                await view.ResultDialog.Tell(row, Lifetime);
        }
    }

    /// <summary>Fetches the shop anew after an unreadable answer, since the purchase may have been made all the same.</summary>
    async Task<ShopListInfoVO?> ListAfterUnreadable(Failure failure) =>
        failure == Failure.Unreadable ? (await ShopProxy.Instance.List(Lifetime)).Value : null;
}
