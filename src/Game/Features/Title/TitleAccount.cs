using QV.Practice;
using QV.Shell;

namespace QV.Title;

/// <summary>The state of the whole service, in the server's numbers.</summary>
public enum ServiceStatus
{
    Open,
    Closing,
    Ended,
}

/// <summary>Opens, creates or takes over the player's account, and asks for the agreements without which the game does not go on.</summary>
/// <param name="agreed">Called when the player has agreed to something, or has just been made.</param>
public sealed class TitleAccount(TitleView view, TitleModel model, Action agreed) : Component
{
    public ServiceStatus ServiceStatus { get; private set; }

    /// <summary>Why the server lets nobody in, when it is under maintenance.</summary>
    public Refusal? Closed { get; private set; }

    /// <summary>This visit of the title has logged in. The player's data may still be there from an earlier one.</summary>
    bool isEntered;

    /// <summary>Who leaves the question after the first agreement finds it again at the next tap, and need not agree twice.</summary>
    bool hasAgreed;

    /// <summary>Opens the account that this device has, if any.</summary>
    /// <returns>False when the title lets nobody on: the service has ended, or the title opens anew.</returns>
    public async Task<bool> Login()
    {
        if (await LoginProxy.FindAccount() is { } account)
        {
            LocalPrefs.Instance.Set("TERMS_FIRST", true);
            await Enter(account);
        }
        else if (LocalPrefs.Instance.HasLoadException)
        {
            await StartAnewAfterDamage();
            return false;
        }
        else
        {
            // Whoever has no account starts with the first agreement, whatever an earlier one had agreed to.
            ForgetAgreements("TERMS_FIRST", "DO_UPDATE_TERMS", "DO_UPDATE_POLICY");
            var answer = await MaintenanceProxy.Instance.CheckMaintenance(Lifetime, CallOptions.OwnErrors);
            Note(answer.Refusal, MaintenanceProxy.Instance);
        }
        return ServiceStatus != ServiceStatus.Ended;
    }

    /// <summary>Opens the account and fetches the player's data. A refusal is kept for the next tap.</summary>
    async Task Enter(string account)
    {
        var login = LoginProxy.Instance;
        if (!IsAccepted(await login.Login(account, Lifetime, CallOptions.NoLoading), login))
            return;
        // Either copy of the account id may have been lost since the last start.
        LocalPrefs.Instance.SetAccountId(account);
        LocalPrefs.Instance.Set("USER_BAN", false);
        var user = UserProxy.Instance;
        if (!IsAccepted(await user.UserGet(model.LoginGetData, Lifetime, CallOptions.NoLoading), user))
            return;
        PracticeLostResult.Instance.Find();
        view.KeyVisual.SetUserId(login.SupportId);
        MyCrashReport.Instance.UserId = $"{ProxyBase.User?.Id}";
        isEntered = true;
        if (TitleModel.IsTerimsUpdate)
            return;
        var resume = await LeagueResumeCheckProxy.Instance.LeagueResumeCheck(Lifetime, CallOptions.NoLoading);
        model.LeagueResumeCheckDo = resume.Value is { ProcessMode: > 0 } match ? match : null;
    }

    /// <summary>Whether the call succeeded. A notice that the server is closed is kept, and shown at the next tap.</summary>
    public bool IsAccepted<T>(Answer<T> answer, ProxyBase asked)
        where T : class
    {
        Note(answer.Refusal, asked);
        return answer.IsOk;
    }

    void Note(Refusal? refusal, ProxyBase asked)
    {
        if (refusal?.Code is not (ServerCode.Maintenance or ServerCode.TemporaryMaintenance))
            return;
        Closed = refusal;
        ServiceStatus = (ServiceStatus)asked.ServerServiceStatus;
        view.KeyVisual.SetUserId(asked.UserInfo.support_id);
        if (ServiceStatus is not (ServiceStatus.Closing or ServiceStatus.Ended))
            return;
        view.KeyVisual.SetTapStartObject(ServiceStatus == ServiceStatus.Closing);
        Run(async token =>
        {
            await Wait.Until(() => view.KeyVisual.IsIdle, token);
            view.ShowClosing(refusal.Message);
        });
    }

    static void ForgetAgreements(params string[] flags)
    {
        foreach (string flag in flags)
            LocalPrefs.Instance.Set(flag, false, autoSave: false);
        LocalPrefs.Instance.Save();
    }

    /// <summary>True when there is an account with its data; tries once more when the start did not get that far.</summary>
    async Task<bool> HasPlayer()
    {
        if (!isEntered && LocalPrefs.Instance.AccountId is { } account)
            await Enter(account);
        return isEntered;
    }

    async Task StartAnewAfterDamage()
    {
        await TitleQuestion.Ask(
            Lifetime,
            "ErrorDialog",
            "TITLE_USER_DIALOG_LOAD_ERROR_TITLE",
            "TITLE_USER_DIALOG_LOAD_ERROR_DESCRIPTION",
            "TITLE_USER_DIALOG_LOAD_ERROR_YES"
        );
        await ForgetPlayer();
    }

    /// <summary>Drops everything that this device knows of the player, and opens the title again.</summary>
    public static async Task ForgetPlayer()
    {
        await LoginProxy.ForgetAccount();
        DialogManager.Instance.HideAll();
        await Go(SceneConstants.TITLE);
    }

    // ---- the checks before the game goes on; each tells whether the player may pass

    /// <summary>Runs all checks before the game goes on. It stops at the first refusal or declined agreement.</summary>
    public async Task<bool> Pass() =>
        await PassVersion() && await PassBan() && await PassTerms() && await HasPlayer() && await PassCommunity();

    async Task<bool> PassVersion()
    {
        if (!TitleModel.IsAppUpdate)
            return true;
        if (
            await TitleQuestion.Ask(Lifetime, "ErrorDialog", "APP_UPDATED_TITLE", "APP_UPDATED", "DIALOG_YES", "DIALOG_NO") == 0
            && ProxyBase.StorePage is { } page
        )
            ProxyHooks.Instance.OpenBrowser(page);
        return false;
    }

    static async Task<bool> PassBan()
    {
        if (!TitleModel.IsUserBan)
            return true;
        await LoginProxy.BannedDialog(isTitle: true);
        return false;
    }

    async Task<bool> PassTerms()
    {
        if (TitleModel.IsTermsFirst)
            return await AgreeFirst();
        if (!TitleModel.IsTerimsUpdate && !TitleModel.IsGlobalConsentUpdate)
            return true;
        if (!await TermsOfService.Agree(isTermUpdate: true, Lifetime))
            return false;
        var login = LoginProxy.Instance;
        foreach (var agreement in (string[])[LoginProxy.AGREEMENT_TERMS, LoginProxy.AGREEMENT_POLICY, LoginProxy.GLOBAL_CONSENT_AGREE])
            if (!IsAccepted(await login.Agreement(agreement, Lifetime), login))
                return false;
        ForgetAgreements("DO_UPDATE_TERMS", "DO_UPDATE_POLICY", "DO_GLOBAL_CONSENT");
        // The next login asks what the server did not answer before the agreement, such as for a match to resume.
        model.IsPlumeryDone = isEntered = false;
        agreed();
        return true;
    }

    /// <summary>The first agreement makes the player, or takes over one from another device.</summary>
    async Task<bool> AgreeFirst()
    {
        hasAgreed = hasAgreed || await TermsOfService.Agree(isTermUpdate: false, Lifetime);
        if (!hasAgreed || !await ChoosesNewAccount())
            return false;
        // Every step may fail; the player has been told then, and the next tap goes on from what is there.
        if (LocalPrefs.Instance.AccountId == null)
        {
            var login = LoginProxy.Instance;
            var nonce = await login.Nonce(Lifetime);
            if (!IsAccepted(nonce, login) || !IsAccepted(await login.Register(nonce.Value!, Lifetime), login))
                return false;
        }
        if (!await HasPlayer())
            return false;
        LocalPrefs.Instance.Set("TERMS_FIRST", true);
        MyAttribution.Instance.AttributionSendUserId($"{ProxyBase.User!.Id}");
        agreed();
        return true;
    }

    /// <summary>False when the player went to take an account over: if that succeeds, the title opens anew with it.</summary>
    async Task<bool> ChoosesNewAccount()
    {
        const int start = 0;
        const int takeOver = 1;
        while (true)
        {
            int choice = await TitleQuestion.Ask(
                Lifetime,
                "inheritingCommonDialog",
                "TITLE_MENU_INHERITING_DIALOG_TITLE",
                "TITLE_MENU_INHERITING_DIALOG_DESCRIPTION",
                "TITLE_MENU_INHERITING_DIALOG_START_BUTTON",
                "TITLE_MENU_INHERITING_DIALOG_INHERITING_BUTTON"
            );
            if (choice != takeOver || await TakeOver.Offer(Lifetime))
                return choice == start;
        }
    }

    /// <summary>The fan community may ask for a consent of its own; without a page there is nothing to ask.</summary>
    async Task<bool> PassCommunity()
    {
        if (model.IsPlumeryDone)
            return true;
        var login = LoginProxy.Instance;
        var consent = await login.PlumeryCheck(Lifetime);
        if (!IsAccepted(consent, login))
            return false;
        if (consent.Value!.url is { Length: > 0 } page && !await WebViewUtility.AskConsent(page, Lifetime))
            return false;
        model.IsPlumeryDone = true;
        return IsAccepted(await login.UserUpdate(Lifetime, CallOptions.NoLoading), login);
    }
}
