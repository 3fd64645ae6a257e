namespace QV.Title;

/// <summary>Brings the player's account from another device. The player signs in on a page of the account service.</summary>
static class TakeOver
{
    /// <summary>The preferences of this device, by how their keys begin. All others tell of the account before, and go with it.</summary>
    static readonly string[] OfDevice =
    [
        QVConstants.App.Common.UUID_KEY,
        QVConstants.App.Setting.BGM_VOLUME_KEY,
        QVConstants.App.Setting.SE_VOLUME_KEY,
        QVConstants.App.Setting.VOICE_VOLUME_KEY,
        QVConstants.Option.Environment.TextIntervalKey,
        QVConstants.Option.Environment.CHEER_TIMING_SAVE_KEY,
        QVConstants.Option.Notification.OPERATION_NOTIFICATION_SETTING_KEY,
        QVConstants.Option.Notification.AP_RECOVERY_NOTIFICATION_SETTING_KEY,
        QVConstants.Option.Notification.MP_RECOVERY_NOTIFICATION_SETTING_KEY,
        QVConstants.App.Tutorial.TUTORIAL_FIRST_OPEN_KEY,
        "FIRST_DOWNLOADED",
    ];

    /// <summary>Offers a takeover from the title's menu, unless the account of this device is linked already.</summary>
    public static async Task Check(CancellationToken token)
    {
        var linked = await TakeOverProxy.Instance.RegisterCheckRequest(token);
        if (linked.Refusal is { } refusal)
            await Tell(refusal, token);
        if (!linked.IsOk)
            return;
        if (linked.Value.is_register != 1)
            await Offer(token);
        else
            await Dialogs.Tell(
                Text("DIALOG_TAKEOVER_UNNESSARY_TITLE"),
                Text("DIALOG_TAKEOVER_UNNESSARY_DESCRIPTION"),
                token,
                Text("DIALOG_OK")
            );
    }

    /// <summary>Lets the player choose the kind of account, and opens the title anew when it has come. False when he chose none.</summary>
    public static async Task<bool> Offer(CancellationToken token)
    {
        if (!await Dialogs.Open(new LinkedSelectDialog(), dialog => dialog.Choose(token)))
            return false;
        if (await FromOtherDevice(token))
            await Go(SceneConstants.TITLE);
        return true;
    }

    /// <summary>True when this device has the other one's account now.</summary>
    static async Task<bool> FromOtherDevice(CancellationToken token)
    {
        string title = Text("DIALOG_TAKEOVER_FRW_ID_USE_TITLE");
        string question = Text("DIALOG_TAKEOVER_FRW_ID_USE_DESCRIPTION");
        if (!await Dialogs.Confirm(title, question, token, isDestructive: true))
            return false;
        var page = await TakeOverProxy.Instance.TransferLoginRequest(token);
        if (!page.IsOk)
            return await Failed(page.Refusal, token);
        string heading = Text("ACOUNT_LINK_SELECT_DIALOG_TITLE");
        var stop = await WebViewUtility.Dialog.Browse(page.Value.url ?? "", heading, token, static at => IsEnd(at.AbsoluteUri));
        if (stop is not { AbsoluteUri: var end })
            return false;
        if (!TakeOverProxy.IsRedirect(end, TakeOverProxy.TakeoverTransferExecApi))
        {
            await TakeOverProxy.Instance.TransferRejectRequest(token);
            return false;
        }
        var answer = await TakeOverProxy.Instance.TransferExecRequest(end, token);
        if (!answer.IsOk || answer.Value.login_succeeded != 1 || string.IsNullOrEmpty(answer.Value.uuid))
            return await Failed(answer.Refusal, token);
        // Kept before anything is said: a crash now must not bring the old account back.
        LocalPrefs.Instance.SetAccountId(answer.Value.uuid);
        LocalPrefs.Instance.KeepOnly(OfDevice);
        QVConstants.Gallery.Music.SaveReaded();
        ProxyBase.ResetUserGetDO();
        LocalPrefs.Instance.Set("TERMS_FIRST", true);
        await Dialogs.Tell(Text("DIALOG_TAKEOVER_SUCCESS_TITLE"), Text("DIALOG_TAKEOVER_SUCCESS_DESCRIPTION"), token, Text("DIALOG_OK"));
        return true;
    }

    static bool IsEnd(string address) =>
        TakeOverProxy.IsRedirect(address, TakeOverProxy.TakeoverTransferExecApi)
        || TakeOverProxy.IsRedirect(address, TakeOverProxy.TakeoverTransferRejectApi);

    /// <param name="refusal">None when the call has told the player itself.</param>
    static async Task<bool> Failed(Refusal? refusal, CancellationToken token)
    {
        if (refusal != null)
            await Tell(refusal, token);
        return false;
    }

    static bool IsAboutData(Refusal refusal) => refusal.Code is 4102 or 4103;

    static Task Tell(Refusal refusal, CancellationToken token) =>
        Dialogs.Tell(
            Text(IsAboutData(refusal) ? "ACOUNT_LINK_ERROR_DATA_TAKEOVER_DIALOG_TITLE" : "ACOUNT_LINK_ERROR_TAKEOVER_DIALOG_TITLE"),
            refusal.Message,
            token
        );
}
