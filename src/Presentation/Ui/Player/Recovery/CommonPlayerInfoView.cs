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
        string Effect(int points) => hasRoom ? $"+{points}" : "満タン";
        var kind = isMp ? ItemKind.MpRecovery : ItemKind.ApRecovery;
        foreach (var owned in ProxyBase.Data?.Item.Values ?? [])
            if (
                owned.Num > 0
                && items.FindById(owned.ItemId) is { } item
                && item.Type == (int)kind
                && ItemRules.IsValid(item, ServerClock.Instance.Now)
            )
                entries.Add(new(item, owned.Num, false, hasRoom, Effect(ItemRules.Recovery(item, max))));
        if (items.FindById(ItemIds.Medals) is { } medal)
            entries.Add(new(medal, Medals, true, hasRoom && CheckMedalNum(MedalCost(isMp)), Effect(max)));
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
            string heading = hasMedals ? title : Text("COMMON_DIALOG_GO_TO_SHOP");
            var choice = await dialog.Choose(heading, Entries(isMp), leadsToShop: !hasMedals, UseAtOnce, token);
            LocalPrefs.Instance.Set(APMP_RECOVER_IMMEDIATELY_OPTION_SAVE_KEY, dialog.Immediately.IsOn, autoSave: false);
            if (choice == RecoveryChoice.Shop)
                await Go(SceneConstants.SHOP_BUY_ITEM);
            if (choice != RecoveryChoice.Use)
                return hasRecovered;
            if (await Confirm(dialog.Chosen!, isMp, token))
                return true;
            // The keys go to the dialog that was opened last, which must not be the list below the error.
            await Wait.While(static () => DialogManager.Instance.GetDialog("ErrorDialog") is { IsShow: true }, token);
            // A failure may have opened another screen. Otherwise the player is back in the list.
            if (ProxyBase.IsLeaving)
                return hasRecovered;
        }

        async Task<IReadOnlyList<RecoveryEntry>?> UseAtOnce(RecoveryEntry entry)
        {
            var result = await Use(entry.Item, 1, token);
            hasRecovered |= result == RecoveryResult.Recovered;
            return result == RecoveryResult.Expired ? null : Entries(isMp);
        }
    }

    /// <returns>False when the player cancels, or when it fails.</returns>
    static async Task<bool> Confirm(RecoveryEntry entry, bool isMp, CancellationToken token)
    {
        const string titleKey = "COMMON_DIALOG_RECOVERY_CONFIRM";
        if (entry.IsMedal)
            return await MedalRecovery.Offer(isMp, NameOf(isMp) + Text(titleKey), token);
        int count = await Dialogs.Open(
            new RecoveryPointConfirmDialog(),
            dialog => dialog.Choose(entry.Item, entry.Owned, Current(isMp), GetMax(!isMp), titleKey, token)
        );
        return count > 0 && await Use(entry.Item, count, token) == RecoveryResult.Recovered;
    }

    static async Task<RecoveryResult> Use(ItemMaster item, int count, CancellationToken token)
    {
        var result = await ItemRecovery.Use(item, count, "EXPIRATION_DATE_DIALOG_TITLE", token);
        bool isMp = item.Type == (int)ItemKind.MpRecovery;
        if (result == RecoveryResult.Recovered)
            await Dialogs.Open(new ShopApMpRecoveryResultDialog(isMp), dialog => dialog.Tell(token));
        return result;
    }
}
