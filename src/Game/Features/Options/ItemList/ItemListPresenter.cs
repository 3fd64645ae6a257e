/*
 * Connects the item list screen to its model. Renew rebuilds the model from the master table and
 * the player's data, ShowTab shows the current tab without a selection, and Select fills the
 * detail panel. Use then sends the player to another screen, opens the recovery dialog or reports
 * an expiry. Code that changes the model must call ShowTab for the change to be seen.
 */
namespace QV.Options.ItemList;

/// <summary>The player's items. Recovery items are used here; the others lead to the screen that takes them.</summary>
public sealed class ItemListPresenter(ItemListView view) : MenuSceneBase
{
    readonly ItemListModel model = new();
    /// <summary>
    /// Null until an item is tapped, and again after each ShowTab. The Use and ExpDate handlers
    /// rely on the view disabling both buttons while it is null.
    /// </summary>
    UserItemInfo? selected;

    static DatabaseManager Tables => DatabaseManager.Instance;
    static DateTime Now => ServerClock.Instance.Now;
    ItemListTabType CurrentTab => (ItemListTabType)view.Tabs.CurrentIndex;
    int HealItemNum => model.GetItemListByTabType(ItemListTabType.HEAL).Sum(static entry => entry.HoldItemNum);

    protected override async Task Initialize()
    {
        // The model must be filled first, because the icons to preload are gathered from its tabs.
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

    /// <summary>
    /// Compares the total of recovery items around the rebuild, so that other user updates don't
    /// clear the selection. If the total goes from 5 to 4 while the recovery tab is open, the list
    /// is shown again; on another tab only the model changes.
    /// </summary>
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
        // The pattern fails for items without stamina, so they never count as full. A recovery
        // item at 80 of 80 does, and can't be used.
        view.Select(entry, ItemListModel.CanUseItem(entry, StaminaOf(entry) is var (point, max) && point >= max, Now));
    }

    static (int Point, int Max)? StaminaOf(UserItemInfo entry) =>
        entry.Kind switch
        {
            ItemKind.ApRecovery => (CommonPlayerInfoView.Current(isMp: false), CommonPlayerInfoView.GetMax(isAp: true)),
            ItemKind.MpRecovery => (CommonPlayerInfoView.Current(isMp: true), CommonPlayerInfoView.GetMax(isAp: false)),
            _ => null,
        };

    /// <summary>
    /// Expiry is tested again here because time may have passed since the item was selected. Only
    /// kinds without a scene reach Recover, which is why it may unwrap StaminaOf.
    /// </summary>
    Task Use(UserItemInfo entry) =>
        entry.HasExpired(Now) ? DeleteItems()
        : ItemListModel.SceneOf(entry) is { } scene ? Go(scene)
        : Recover(entry);

    async Task Recover(UserItemInfo entry)
    {
        const string titleKey = "ITEM_LIST_RECOVERY_CONFIRM";
        var (point, max) = StaminaOf(entry)!.Value;
        int count = await view.RecoveryDialog.Choose(entry.MstItem, entry.HoldItemNum, point, max, titleKey, Lifetime);
        if (count < 1)
            return;
        // An expired item must disappear even if the total didn't change, so that result forces a
        // full refresh.
        if (await ItemRecovery.Use(entry.MstItem, count, "COMMON_CONFIRM", Lifetime) == RecoveryResult.Expired)
            Refresh();
        else
            FollowRecoveryItems();
    }

    async Task DeleteItems()
    {
        if (await ItemRecovery.TellExpired("EXPIRATION_DATE_DIALOG_TITLE", Lifetime))
            Refresh();
    }

    void Refresh()
    {
        Renew();
        ShowTab();
    }
}
