namespace QV.UI;

/// <summary>Lets the player restore a stamina: from the plus buttons of the header, and wherever a screen needs more of it.</summary>
public sealed class CommonPlayerInfoView : Component
{
    const string APMP_RECOVER_IMMEDIATELY_OPTION_SAVE_KEY = "apmp_recover_immediately_option_save_key";
    const int UsualMedals = 20;

    /// <summary>The header on the same object whose plus buttons it handles; null if there is none.</summary>
    public HeaderView? Header { get; init; }

    public static string NameOf(bool isMp) => Text(isMp ? "PLAYER_MP" : "PLAYER_AP");

    protected override void OnCreated()
    {
        if (Header is not { } header)
            return;
        OnTap(header.AP.PlusButton, () => ShowDialog(false, Lifetime));
        OnTap(header.MP.PlusButton, () => ShowDialog(true, Lifetime));
    }

    // ---- figures

    public static int MedalCost(bool isMp) =>
        DatabaseManager.Instance.Setting(isMp ? "RECOVERY_MP_CONSUME_MEDAL_NUM" : "RECOVERY_AP_CONSUME_MEDAL_NUM", UsualMedals);

    public static int Medals => ProxyBase.User is { } user ? user.MedalFree + user.MedalPaid : 0;

    public static bool CheckMedalNum(int consumeNum) => Medals >= consumeNum;

    public static int GetMax(bool isAp) =>
        isAp
            ? DatabaseManager.Instance.UserRankMasterTable.FindById(ProxyBase.User?.Rank ?? 0)?.ApLimit ?? 0
            : DatabaseManager.Instance.Setting("MAX_VALUE_MP", 0);

    public static int Current(bool isMp) => ProxyBase.User is { } user ? (isMp ? user.NowMp : user.NowAp) : 0;

    /// <summary>The player's recovery items that are valid now, and medals at the end.</summary>
    static List<RecoveryEntry> Entries(bool isMp)
    {
        var entries = new List<RecoveryEntry>();
        var items = DatabaseManager.Instance.ItemMasterTable;
        int max = GetMax(!isMp);
        bool hasRoom = Current(isMp) < max;
        var kind = isMp ? ItemKind.MpRecovery : ItemKind.ApRecovery;
        foreach (var owned in ProxyBase.Data?.Item.Values ?? [])
            if (
                owned.Num > 0
                && items.FindById(owned.ItemId) is { } item
                && item.Type == (int)kind
                && ItemRules.IsValid(item, ServerClock.Instance.Now)
            )
                entries.Add(new(item, owned.Num, false, hasRoom, $"+{ItemRules.Recovery(item, max)}"));
        if (items.FindById(ItemIds.Medals) is { } medal)
            entries.Add(new(medal, Medals, true, hasRoom && CheckMedalNum(MedalCost(isMp)), $"+{max}"));
        return entries;
    }

    // ---- the dialog

    /// <summary>Offers the ways to restore the stamina. Ends when the player has finished; true when some was restored.</summary>
    public async Task<bool> ShowDialog(bool isMp, CancellationToken token, string title = "")
    {
        if (DialogManager.Instance.GetDialog<ApMpItemViewDialog>() is not { IsShow: false } dialog)
            return false;
        if (title == "")
            title = Text(isMp ? "COMMON_DIALOG_MP_RECOVERY" : "COMMON_DIALOG_AP_RECOVERY");
        bool hasRecovered = false;
        dialog.Immediately.SetSilently(LocalPrefs.Instance.Get<bool>(APMP_RECOVER_IMMEDIATELY_OPTION_SAVE_KEY));
        while (true)
        {
            bool hasMedals = CheckMedalNum(MedalCost(isMp));
            dialog.Offer(isMp, Entries(isMp), Current(isMp), GetMax(!isMp), MedalCost(isMp));
            var choice = await dialog.Choose(hasMedals ? title : Text("COMMON_DIALOG_GO_TO_SHOP"), leadsToShop: !hasMedals, token);
            LocalPrefs.Instance.Set(APMP_RECOVER_IMMEDIATELY_OPTION_SAVE_KEY, dialog.Immediately.IsOn, autoSave: false);
            if (choice == RecoveryChoice.Shop)
                await Go(SceneConstants.SHOP_BUY_ITEM);
            if (choice != RecoveryChoice.Use || dialog.Chosen is not { IsUsable: true } entry)
                return hasRecovered;
            bool isUsed = await Use(entry, dialog.Usage, isMp, token);
            hasRecovered |= isUsed;
            // A player who uses items by a single tap may want to use several, so keep the list open, unless a failure opens another
            // screen.
            if (ProxyBase.IsLeaving || (isUsed && (entry.IsMedal || !dialog.Immediately.IsOn)))
                return hasRecovered;
        }
    }

    static async Task<bool> Use(RecoveryEntry entry, int count, bool isMp, CancellationToken token)
    {
        if (entry.IsMedal)
            return await MedalRecovery.Offer(isMp, NameOf(isMp) + Text("COMMON_DIALOG_RECOVERY_CONFIRM"), token);
        if (await ItemRecovery.Use(entry.Item, count, "EXPIRATION_DATE_DIALOG_TITLE", token) != RecoveryResult.Recovered)
            return false;
        await Dialogs.Open(new ShopApMpRecoveryResultDialog(isMp), result => result.Tell(token));
        return true;
    }
}
