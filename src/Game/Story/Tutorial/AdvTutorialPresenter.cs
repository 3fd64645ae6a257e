namespace QV.ADV;

/// <summary>Carries out the tutorial's commands: the name entry, and showing or hiding the story's menu.</summary>
public sealed class AdvTutorialPresenter : Component, IScriptCommandPresenter
{
    AdvUIActionPresenter actionPresenter = null!;

    public void Initialize(TutorialUserNameModel model, AdvUIActionPresenter actions)
    {
        actionPresenter = actions;
        model.Presenter = this;
        model.OnUpdateUserName += OnUpdateUserName;
        model.OnUpdateMenuActive += OnUpdateMenuView;
    }

    async Task OnUpdateMenuView(TutorialUserNameModel model, CancellationToken token)
    {
        if (TutorialUserNameModel.IsPastTutorial)
            return;
        actionPresenter.SetMenuViewActive(model.Value > 0);
        await Wait.Frame(token);
    }

    static async Task OnUpdateUserName(TutorialUserNameModel model, CancellationToken token)
    {
        if (TutorialUserNameModel.IsPastTutorial || LocalPrefs.Instance.IsExist(TutorialUserNameDialog.NameKey))
            return;
        await OnLoginApi(token);
        await OnDialog(token);
        await Wait.Frame(token);
    }

    /// <summary>Refreshes the profile that is sent back with the name. After a failure the one from the title's login serves.</summary>
    static async Task OnLoginApi(CancellationToken token)
    {
        if (LocalPrefs.Instance.AccountId is { } account && (await LoginProxy.Instance.Login(account, token)).IsOk)
            await UserProxy.Instance.UserGet(["u_user", "u_profile_setting"], token);
    }

    /// <summary>Opens the dialog until the server accepts a name.</summary>
    static async Task OnDialog(CancellationToken token)
    {
        var dialog = DialogManager.Instance.GetDialog<TutorialUserNameDialog>()!;
        do
        {
            // The request layer may still be telling a failure, or leading to the title because of it.
            await Wait.Frame(token);
            await Wait.While(static () => DialogManager.Instance.IsShow || ProxyBase.IsLeaving, token);
            await dialog.AskName(token);
        } while (!await dialog.OnProfileEditApi(token));
    }
}
