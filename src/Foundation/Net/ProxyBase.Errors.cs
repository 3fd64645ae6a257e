namespace QV.Proxy;

// What the server's codes lead to.
public abstract partial class ProxyBase
{
    const string ServerErrorTitle = "SERVER_ERROR_TITLE";

    /// <param name="Show">The dialog for the player.</param>
    /// <param name="Flag">The preference for the title screen, which shows its own notice.</param>
    /// <param name="WaitsForTitle">While the title is open, no dialog is shown; the title reads the flag.</param>
    /// <param name="TellsCaller">Whether the caller also gets the refusal.</param>
    sealed record Reaction(Func<ProxyBase, string, Task> Show, string? Flag = null, bool WaitsForTitle = false, bool TellsCaller = false);

    static readonly Dictionary<long, Reaction> Reactions = new()
    {
        [2109] = new(static (_, message) => GoTitleDialog(Text(ServerErrorTitle), message)),
        [ServerCode.Maintenance] = new(
            static (proxy, message) => proxy.SwitchServiceStatus(message, SceneConstants.MAINTENANCE),
            TellsCaller: true
        ),
        [ServerCode.TemporaryMaintenance] = new(
            static (proxy, message) => proxy.SwitchServiceStatus(message, SceneConstants.TEMPORARY_MAINTENANCE),
            TellsCaller: true
        ),
        [9013] = new(static (_, _) => ApplicationOfServiceDialog(), "DO_UPDATE_APP"),
        [ServerCode.Banned] = new(static (_, _) => BannedDialog(), "USER_BAN", WaitsForTitle: true),
        [9015] = new(static (_, _) => TermsOfServiceDialog(isPolicy: false), "DO_UPDATE_TERMS", WaitsForTitle: true),
        [9016] = new(static (_, _) => TermsOfServiceDialog(isPolicy: true), "DO_UPDATE_POLICY", WaitsForTitle: true),
        [9017] = new(static (_, _) => GoTitleDialog(Text("DATE_HAS_CHANGED_TITLE"), Text("DATE_HAS_CHANGED"))),
        [9019] = new(static (_, message) => RemoveUserDataDialog(Text(ServerErrorTitle), message)),
        [ServerCode.NewData] = new(static (_, message) => ErrorDialog(ServerCode.NewData, message)),
        [9022] = new(static (_, message) => ErrorDialog(9022, message)),
        [ServerCode.NoAccount] = new(static (_, _) => NoAccountDialog()),
        [9037] = new(static (_, _) => GlobalConsentVersionErrorDialog(), "DO_GLOBAL_CONSENT", WaitsForTitle: true),
    };

    /// <summary>Does what a code requires. Returns the refusal if the caller has to handle it.</summary>
    Refusal? React(Refusal refusal, ResponseCommonVO common, CallOptions options)
    {
        IsStay = refusal.IsStay;
        ServerServiceStatus = common.service_status;
        if (!Reactions.TryGetValue(refusal.Code, out var reaction))
        {
            if (options.HasFlag(CallOptions.OwnErrors))
                return refusal;
            ErrorDialog(refusal.Code, refusal.Message).Forget();
            return null;
        }
        if (reaction.Flag is { } flag)
            LocalPrefs.Instance.Set(flag, true);
        if (refusal.Code == ServerCode.Banned)
            State.BanMessage = refusal.Message;
        if (!reaction.WaitsForTitle || !IsTitle)
            reaction.Show(this, refusal.Message).Forget();
        return reaction.TellsCaller ? refusal : null;
    }
}
