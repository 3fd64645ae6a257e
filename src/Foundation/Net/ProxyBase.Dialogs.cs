namespace QV.Proxy;

// The dialogs for failed requests. Each method ends after its dialog has closed and its consequences are complete.
public abstract partial class ProxyBase
{
    const string ConnectionText = "サーバーと通信ができませんでした。\n通信状態のよい環境で、もう一度通信を行って下さい。";

    /// <summary>The server may have carried the request out: a player who only reads "try again" might pay twice.</summary>
    const string UnreadableText =
        "サーバーからの返事を読み取れませんでした\n操作は済んでいるかもしれないので\n画面を確かめてから、もう一度お試しください";
    static readonly string[] ErrorDialogs = ["ErrorDialog", "ErrorDialog2"];

    static string Text(string key) => ErrorTexts.Get(key);

    static CancellationToken UntilQuit => App.Current.Quitting.Token;

    /// <summary>Shows the common error dialog. Some codes end the session; for all others, "OK" closes the dialog.</summary>
    /// <param name="description">Replaces the server's message.</param>
    public static async Task ErrorDialog(long code, string message, string? dialogTitle = null, string? description = null)
    {
        bool isNewData = description == null && code is ServerCode.NewData or 9022;
        if (description == null && code is 8001 or ServerCode.NewData or 9022)
            await TellAndLeave(isNewData ? "データ更新" : dialogTitle ?? "サーバーエラー", message, "タイトルへ戻る");
        else
            await Ask(dialogTitle ?? "サーバーエラー", description ?? (code == 0 ? ConnectionText : message), "OK");
    }

    /// <summary>For an answer that is not one of a game server. The player only gets a general message; the log contains the details.</summary>
    public static Task UnreadableDialog(string details)
    {
        App.Current.Log.Warn($"An answer does not read: {details}");
        return ErrorDialog(0, "", description: UnreadableText);
    }

    public static Task GoTitleDialog(string title, string description) => TellAndLeave(title, description, Text("DIALOG_BACK_TITLE"));

    public static Task TermsOfServiceDialog(bool isPolicy) =>
        isPolicy
            ? GoTitleDialog(Text("POLICY_UPDATED_TITLE"), Text("POLICY_UPDATED"))
            : GoTitleDialog(Text("TERMS_UPDATED_TITLE"), Text("TERMS_UPDATED"));

    public static Task GlobalConsentVersionErrorDialog() =>
        GoTitleDialog(Text("GLOBAL_CONSENT_VERSION_ERROR_DIALOG_TITLE"), Text("GLOBAL_CONSENT_VERSION_ERROR_DIALOG_MESSAGE"));

    /// <summary>
    /// The server has no such account. At the first visit the login is that of another server: it stays as it is, and the player begins anew
    /// here.
    /// </summary>
    static Task NoAccountDialog() =>
        !IsLeaving && LocalPrefs.TryCopyForServer()
            ? LeaveOnce(BeginAnew)
            : RemoveUserDataDialog(Text("TRANSFER_UUID_NOT_FOUND_DIALOG_TITLE"), Text("TRANSFER_UUID_NOT_FOUND_DIALOG_BODY"));

    /// <summary>The data of a lost account are deleted on this device only if the player wants that, not if he quits.</summary>
    public static Task RemoveUserDataDialog(string title, string description) =>
        LeaveOnce(async () =>
        {
            int chosen = await Ask(title, description, Text("TRANSFER_UUID_NOT_FOUND_DIALOG_BUTTON"), "終了する");
            if (chosen == 1)
                App.Current.Quitting.Cancel();
            if (chosen == 0)
                await BeginAnew();
        });

    static async Task BeginAnew()
    {
        await LoginProxy.ForgetAccount();
        await GoTo(SceneConstants.TITLE, reload: true);
    }

    /// <param name="isTitle">True if the title screen calls it. The dialog then only closes.</param>
    public static Task BannedDialog(bool isTitle = false) =>
        isTitle
            ? Ask(Text("BANNED_TITLE"), State.BanMessage, Text("DIALOG_CLOSE"))
            : TellAndLeave(Text("BANNED_TITLE"), State.BanMessage, Text("DIALOG_BACK_TITLE"));

    public static Task ApplicationOfServiceDialog() =>
        LeaveOnce(static async () =>
        {
            int chosen = await Ask(Text("APP_UPDATED_TITLE"), Text("APP_UPDATED"), Text("DIALOG_YES"), Text("DIALOG_NO"));
            if (chosen < 0)
                return;
            if (chosen == 0 && StorePage is { } page)
                ProxyHooks.Instance.OpenBrowser(page);
            await GoTo(SceneConstants.TITLE, RequireMasterReload || chosen == 0);
        });

    /// <summary>The address where the player gets a newer version of the game.</summary>
    public static string? StorePage =>
        DatabaseManager.Instance.IsCommonLoaded ? DatabaseManager.Instance.Setting("APP_UPDATE_ANDROID_URL") : null;

    /// <summary>Shown when the connection is lost. It stays open until there is a network again.</summary>
    public static Task NotReachableDialog(string title = "通信エラー") =>
        LeaveOnce(async () =>
        {
            var dialog = ProxyHooks.Instance.OpenOfflineDialog?.Invoke() ?? FreeDialog();
            if (dialog == null)
                return;
            await Wait.While(() => dialog.IsShow, UntilQuit);
            bool isOver = false;
            dialog.Show(title, ConnectionText + "\nタイトルに戻ります。", ["はい"], () => isOver = Transport.Instance.CanReach(Api));
            await Wait.Until(() => isOver || !dialog.IsShow, UntilQuit);
            // If other code has closed the dialog, that code also decides how to continue.
            if (!isOver)
                return;
            dialog.Hide();
            string current = SceneTransitioner.Instance.CurrentScene?.GetSceneName ?? "";
            if (current == "")
                return;
            bool isStarting = current is SceneConstants.SPLASH or SceneConstants.ENTRY_POINT;
            await GoTo(isStarting ? current : SceneConstants.TITLE, isStarting);
        });

    Task SwitchServiceStatus(string message, string nextScene)
    {
        if (
            ServerServiceStatus is < 0 or > 2
            || IsTitle
            || SceneTransitioner.Instance.CurrentScene?.GetSceneName == SceneConstants.QVSYSTEM_MANAGER
        )
            return Task.CompletedTask;
        if (ServerServiceStatus != 0)
            return LeaveOnce(static () => GoTo(SceneConstants.TITLE, RequireMasterReload));
        return LeaveOnce(() => GoTo(nextScene, RequireMasterReload, new MaintenanceArgs(message)));
    }

    // ---- steps that they share

    static Task TellAndLeave(string title, string text, string button) =>
        LeaveOnce(async () =>
        {
            if (await Ask(title, text, button) >= 0)
                await GoTo(SceneConstants.TITLE, reload: true);
        });

    /// <summary>True while the player is being told about the return to the title or a similar change, and during that change.</summary>
    public static bool IsLeaving => State.IsLeaving;

    /// <summary>Leaves the screen once, even if several requests fail together.</summary>
    static async Task LeaveOnce(Func<Task> leave)
    {
        if (State.IsLeaving)
            return;
        State.IsLeaving = true;
        try
        {
            await leave();
        }
        finally
        {
            State.IsLeaving = false;
        }
    }

    static async Task GoTo(string scene, bool reload, SceneArgs? args = null)
    {
        await PracticeSceneFadeManager.Instance.FadeOut();
        DialogManager.Instance.HideAll();
        // A reload that was already due stays due.
        RequireMasterReload |= reload;
        try
        {
            await UI.Navigation.GoCovered(scene, args);
        }
        catch
        {
            // The next scene would have uncovered the screen, but it did not open.
            await PracticeSceneFadeManager.Instance.FadeIn();
            throw;
        }
    }

    static DialogBase? FreeDialog() =>
        ErrorDialogs.Select(DialogManager.Instance.GetDialog).FirstOrDefault(static d => d is { IsShow: false });

    /// <summary>Returns the index of the tapped button, or -1 when no dialog exists yet.</summary>
    static async Task<int> Ask(string title, string text, params string[] buttons)
    {
        if (!ErrorDialogs.Any(static name => DialogManager.Instance.GetDialog(name) != null))
        {
            App.Current.Log.Error($"No dialog is there to say: {title}: {text}");
            return -1;
        }
        await Wait.While(static () => FreeDialog() == null, UntilQuit);
        return await FreeDialog()!.Ask(title, text, buttons, UntilQuit);
    }
}
