/*
 * Runs the entrance of the shop: it fetches the shop list, sets the badge, preloads the pictures,
 * brings in the shopkeeper and then wires the buttons. The fetched list is handed on to the item
 * shop, which then needs no request of its own on entry. The medal history is fetched on the first
 * tap and kept in the model until a user update clears it.
 */
using QV.Sound;
using QV.Temporary;

namespace QV.Shop;

/// <summary>The entrance of the medal shop: items, stamina, and the player's medals.</summary>
public sealed class ShopTopPresenter(ShopTopView view) : ShopBuyPresenterBase
{
    const int Shopkeeper = 35;
    ShopTopModel model = null!;

    protected override async Task Initialize()
    {
        TemporaryVariable.Shop.IsViewShopBadgeOptionScene = true;
        model = new((await ShopProxy.Instance.List(Lifetime, CallOptions.OwnErrors)).Demand());
        view.SetBadge(model.IsBuyItemBadge);
        await PreloadAsset(ShopTopView.ImagePaths);
        await view.Keeper.ShowOrFirst(Shopkeeper, 1);
        view.Keeper.OnFace("smile");
        view.Speech.AnimationInitialize();
        OnTap(view.BuyItem, () => Go(SceneConstants.SHOP_BUY_ITEM, new ShopBuyItemArgs(model.ShopListDo)));
        OnTap(view.ApRecovery, () => Recover(isMp: false));
        OnTap(view.MpRecovery, () => Recover(isMp: true));
        OnTap(view.MedalHistory, ShowMedalHistory);
        // A recovery is paid with medals, so the history has to be fetched again.
        On(ProxyBase.OnUserUpdate, _ => model.MedalHistoryListDo = null);
        OnTap(view.HaveMedal, () => DialogManager.Instance.GetDialog<ShopHaveMedalDialog>()!.Tell(Lifetime));
    }

    protected override Task Welcome() => view.Speech.OnShow(Lifetime);

    Task Recover(bool isMp) =>
        MedalRecovery.Offer(isMp, Text("SHOP_AP_MP_RECOVERY_CONFIRM_FORMAT", CommonPlayerInfoView.NameOf(isMp)), Lifetime);

    async Task ShowMedalHistory()
    {
        // A failed fetch leaves null in the model, so the dialog stays closed and the next tap
        // asks the server again.
        model.MedalHistoryListDo ??= await FetchMedalHistory();
        if (model.MedalHistoryListDo is { } history)
            await view.HistoryDialog.Tell(history, Lifetime);
    }

    /// <summary>
    /// Null means that there is nothing to show; a refusal has been told to the player by ValueOf
    /// before this returns.
    /// </summary>
    async Task<ShopMedalHistoryListListVO?> FetchMedalHistory()
    {
        // Let the button's sound end before the request starts.
        await Wait.While(static () => RIVudadAroduvo.Instance is { IsSEPlayEnd: false }, Lifetime);
        return await ValueOf(await ShopProxy.Instance.MedalHistoryList(Lifetime, CallOptions.OwnErrors));
    }
}
