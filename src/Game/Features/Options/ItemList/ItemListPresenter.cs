namespace QV.Options.ItemList;

/// <summary>The player's items. Recovery items are used here; the others lead to the screen that takes them.</summary>
public sealed class ItemListPresenter(ItemListView view) : MenuSceneBase
{
    const int ItemExpired = 3504;
    readonly ItemListModel model = new();
    UserItemInfo? selected;

    static DatabaseManager Tables => DatabaseManager.Instance;
    static DateTime Now => ServerClock.Instance.Now;
    ItemListTabType CurrentTab => (ItemListTabType)view.Tabs.CurrentIndex;
    int HealItemNum => model.GetItemListByTabType(ItemListTabType.HEAL).Sum(static entry => entry.HoldItemNum);

    protected override async Task Initialize()
    {
        Renew();
        var icons = Enum.GetValues<ItemListTabType>()
            .SelectMany(model.GetItemListByTabType)
            .Select(static entry => QVConstants.App.Item.GetItemIconPath(entry.MstItem, false));
        await PreloadAsset([.. icons.Distinct()]);
        ShowTab();
        On(view.Tabs.Chosen, ShowTab);
        OnTap(view.Tapped, Select);
        OnTap(view.Sort, Sort);
        OnTap(view.Use, () => Use(selected!));
        OnTap(view.ExpDate, () => view.ExpiryDialog.Tell(Text("ITEM_LIST_USE_LIMIT_DATE"), selected!.Expiries, Lifetime));
        // The header uses recovery items too.
        On(ProxyBase.OnUserUpdate, FollowRecoveryItems);
    }

    void Renew() =>
        model.RenewUserItemList(
            Tables.ItemMasterTable.Rows,
            ProxyBase.Data?.Item.Values.Select(static item => item.VO) ?? [],
            ProxyBase.Data?.GashaTicket.Values.Select(static ticket => ticket.VO) ?? [],
            Now
        );

    void FollowRecoveryItems()
    {
        int before = HealItemNum;
        Renew();
        if (HealItemNum != before && CurrentTab == ItemListTabType.HEAL)
            ShowTab();
    }

    void ShowTab()
    {
        selected = null;
        view.UpdateScrollView(model.GetItemListByTabType(CurrentTab), model.IsOrderBy);
    }

    void Sort()
    {
        model.IsOrderBy = !model.IsOrderBy;
        ShowTab();
    }

    void Select(UserItemInfo entry)
    {
        selected = entry;
        view.Select(entry, ItemListModel.CanUseItem(entry, StaminaOf(entry) is var (point, max) && point >= max, Now));
    }

    static (int Point, int Max)? StaminaOf(UserItemInfo entry) =>
        (entry.Kind, ProxyBase.User) switch
        {
            (ItemKind.ApRecovery, { } user) => (user.NowAp, Tables.UserRankMasterTable.FindById(user.Rank)?.ApLimit ?? 0),
            (ItemKind.MpRecovery, { } user) => (user.NowMp, Tables.Setting("MAX_VALUE_MP", 0)),
            _ => null,
        };

    Task Use(UserItemInfo entry) =>
        entry.HasExpired(Now) ? DeleteItems("EXPIRATION_DATE_DIALOG_TITLE")
        : ItemListModel.SceneOf(entry) is { } scene ? Go(scene)
        : Recover(entry);

    async Task Recover(UserItemInfo entry)
    {
        var (point, max) = StaminaOf(entry)!.Value;
        int count = await view.RecoveryDialog.Choose(entry, point, max, Lifetime);
        if (count < 1)
            return;
        bool isMp = entry.Kind == ItemKind.MpRecovery;
        var answer = await UserProxy.Instance.UserRecover(isMp, entry.MstItem.Id, count, Lifetime, CallOptions.OwnErrors);
        if (answer.Refusal is { } refusal)
            await (refusal.Code == ItemExpired ? DeleteItems("COMMON_CONFIRM") : MaintenanceDialog.Tell(refusal, Lifetime));
        else
            FollowRecoveryItems();
    }

    async Task DeleteItems(string titleKey)
    {
        await Dialogs.Tell(Text(titleKey), Text("EXPIRATION_DATE_DIALOG_DESCRIPTION"), Lifetime, Text("DIALOG_YES"));
        if (await UserProxy.Instance.UserGet(["u_item"], Lifetime) is not { IsOk: true })
            return;
        Renew();
        ShowTab();
    }
}
