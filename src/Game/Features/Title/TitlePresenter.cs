using Performances;
using QV.AssetBundle;
using QV.Common;
using QV.Master.Database;
using QV.Practice;
using QV.Shell;
using QV.Sound;

namespace QV.Title;

/// <summary>
/// The title: where every normal start lands, and where the game returns when something has to begin anew. It opens the
/// player's account, asks what has to be agreed, and leads on with a tap.
/// </summary>
public sealed class TitlePresenter : QVSceneBase
{
    const string StorySounds = QVConstants.Se.Story.SE_UI_ADV_CUESHEET;
    readonly TitleView view;
    readonly TitleModel model = new();
    readonly TitleAccount account;
    readonly TitleExit exit;
    TitleMenu? menu;

    /// <summary>The login is done, and the player may go on.</summary>
    bool isTouchPlane;

    public TitlePresenter(TitleView view)
    {
        this.view = view;
        account = new(view, model, RefreshButtons);
        exit = new(model, account);
    }

    protected override void OnCreated()
    {
        Object.Add(account);
        Object.Add(exit);
    }

    protected override bool EnableIngameAndroidBackKey() => menu?.OnBackKey() == true;

    /// <summary>
    /// Changes to the downloaded assets, because an error can lead here while the shipped ones are in use. The scene's asset
    /// manager is bound after this step.
    /// </summary>
    protected override Task MostFirst()
    {
        AssetManager.Instance.ChangeMode(AssetManager.Mode.Remote);
        return Task.CompletedTask;
    }

    protected override async Task Initialize()
    {
        try
        {
            ScreenController.ApplyScreenSizeSetting(GameConfig.EScreenSizeSetting.Native, updatePlayerPrefs: false);
            MyAttribution.Instance.SetMyAttributionInfoSetting();
            await Restart();
            await Trouble.UntilDone(Reload, Lifetime);
            await Trouble.UntilDone(Fetch, Lifetime);
            LoadStorySounds().Forget();
            model.ChooseVoice();
            view.KeyVisual.People = await SceneAssetManager!.LoadImmediatelyAsync<Sprite>(
                AssetDataLoad.GetTitlePeopleImagePath(),
                Lifetime
            );
            ShowView();
        }
        finally
        {
            PracticeSceneFadeManager.Instance.FadeIn().Forget();
        }
        WireButtons();
        if (TitleModel.IsTermsFirst)
            await ShowFirstTime();
        // OwnErrors, because the login below reports a closed server.
        var news = (await NewsProxy.Instance.GetNewsData(Lifetime, CallOptions.NoLoading | CallOptions.OwnErrors)).Value;
        isTouchPlane = await account.Login();
        TitleModel.SetPushConfig();
        RefreshButtons();
        KeepTitleCall().Forget();
        if (ProxyBase.User != null && !UserProxy.IsTutorial)
            ShellHooks.Instance.PrepareHome().Forget();
        if (account.Closed == null && NewsForceOpenSetting.IsForceOpen && TitleModel.HasUrgentNews(news))
            DialogManager.Instance.GetDialog<NewsView>()?.Browse(news!, Lifetime).Forget();
    }

    protected override void OnDestroyed()
    {
        ScreenController.ApplyScreenSizeSetting(ScreenController.CurrentScreenSizeSetting(), updatePlayerPrefs: false);
        base.OnDestroyed();
    }

    /// <summary>The sounds of the story's buttons stay loaded from here on. At the very first start they come with the rest of the world.</summary>
    static async Task LoadStorySounds()
    {
        await SoundResourceManager.Instance.WaitForInitialize();
        if (RIVudadAroduvo.Instance is { } sound && AssetManager.Instance.ExistsInCatalog(StorySounds, withArchive: true))
            await sound.LoadSe(StorySounds);
    }

    /// <summary>Removes what an earlier run has left: dialogs, other scenes, sounds.</summary>
    async Task Restart()
    {
        DialogManager.Instance.HideAll();
        foreach (
            var scene in App
                .Current.Scenes.Loaded.Where(static s => s.Name is not (QVSystemSceneLoader.SYSTEM_SCENE or SceneConstants.TITLE))
                .ToArray()
        )
            await App.Current.Scenes.Unload(scene);
        if (QVSystemScene.GetInstance() is { } system)
        {
            system.CloseTutorial();
            system.ClearTutorialStepFile();
        }
        CharacterSkeletonDataFactory.UnloadCacheSkeletonItem();
        PracticeSkeletonDataManager.OnDestroy();
        // A guided practice that was left begins again, or goes on where it is resumed.
        App.Current.SetSingle(new PracticeTutorialController());
        if (RIVudadAroduvo.Instance is not { } sound)
            return;
        sound.StopBgm();
        sound.StopSe();
        sound.StopVoice();
        // The settings may be another player's now.
        sound.ReSetVolume();
    }

    /// <summary>Reads tables and assets anew when the server has new ones, or when an error has led back here.</summary>
    async Task Reload()
    {
        if (!ProxyBase.RequireMasterReload)
            return;
        AssetHooks.Instance.ExpectVersion();
        (await LoginProxy.Instance.VersionCheck(Environments.AppVersion, Lifetime)).Demand();
        ProxyBase.NoLoading = true;
        try
        {
            await MasterDataDB.Reload();
            await AssetManager.Instance.Reload();
        }
        finally
        {
            ProxyBase.NoLoading = false;
        }
        ProxyBase.RequireMasterReload = false;
    }

    /// <summary>Downloads what the title itself shows.</summary>
    Task Fetch() =>
        ProxyBase.ShowLoadingWhile(AssetManager.Instance.DownloadAssets(QVConstants.App.AssetBundle.InitialLoadAssets), Lifetime);

    void ShowView()
    {
        var visual = view.KeyVisual;
        visual.TitleVoiceCharaId = model.VoiceId;
        visual.IsVoiceStreamingAssets = model.IsVoiceStreamingAssets;
        visual.Initialize(Environments.AppVersion, 0, SoundPlayer);
        On(visual.OnComplete, () => Run(OpenButtons));
        view.ResetKeyVisual();
        exit.isTitleTap = true;
    }

    /// <summary>Lets a new player see the opening motion before the news covers it. The prompt to start is hidden meanwhile.</summary>
    async Task ShowFirstTime()
    {
        const double opening = 3;
        RefreshButtons();
        view.KeyVisual.SetTapStartObject(false);
        await Wait.Seconds(opening, Lifetime);
        view.KeyVisual.SetTapStartObject(AssetHooks.Instance.WorldReady.IsCompleted);
    }

    async Task OpenButtons(CancellationToken token)
    {
        // The buttons fade in as long as the prompt to click does, which must not show before a click counts.
        await view.Buttons.FadeTo(1, 1, Ease.InOutSine).Play(token);
        view.Buttons.TakesHits = true;
        await WatchWorld(token);
        // The login shows no sign itself, and a click counts only after it.
        await ProxyBase.ShowLoadingWhile(Wait.While(static () => AccessManager.Instance.IsRequesting, token), token);
        await Wait.Until(() => isTouchPlane, token);
        view.TouchPlane.IsInteractable = true;
    }

    void WireButtons()
    {
        menu = Object.Add(new TitleMenu(view, exit, SoundPlayer));
        OnTap(view.TouchPlane, TitleTap);
        OnTap(view.MenuButton, menu.OpenMenu);
        OnTap(view.OpeningButton, menu.PlayOpening);
        OnTap(view.SupportButton, () => WebViewUtility.OpenContact());
    }

    void RefreshButtons()
    {
        bool isSettled = !TitleModel.IsAppUpdate && !TitleModel.IsTermsFirst && !TitleModel.IsTerimsUpdate;
        view.MenuButton.IsInteractable = isSettled;
        view.OpeningButton.IsInteractable = isSettled && !UserProxy.IsTutorial;
        view.SupportButton.IsInteractable = true;
    }

    /// <summary>Chooses who says the makers' name at the next start.</summary>
    async Task KeepTitleCall()
    {
        var assets = AssetManager.Instance;
        var voices = DatabaseManager
            .Instance.CharacterMasterTable.Rows.Where(static c => c.IsShow > 0)
            .Select(static c => QVConstants.App.TitleCall.CreateVoiceId(c.Id))
            .Where(id => assets.HasDownloaded(id, withArchive: true))
            .ToArray();
        if (voices.Length == 0)
            return;
        var voice = await assets.LoadRawAssetImmediatelyAsync(voices[App.Current.Random.Next(voices.Length)], withData: false, Lifetime);
        if (voice?.AbsolutePath is { } path)
            LocalPrefs.Instance.Set(QVConstants.App.TitleCall.PREFS_KEY_TITLE_CALL, path);
    }

    // ---- a tap leads on

    async Task TitleTap()
    {
        if (account.Closed == null)
            await LeadOn();
        // The server may also have closed since the title opened.
        if (account.Closed is { } notice)
            await TellClosed(notice);
    }

    Task TellClosed(Refusal notice) =>
        account.ServiceStatus switch
        {
            ServiceStatus.Closing => WebViewUtility.ShowWebView(
                TitleModel.CloseWebviewUrl(),
                "TITLE_SERVICE_CLOSE_WEBVIEW_TITLE",
                Lifetime
            ),
            ServiceStatus.Ended => Task.CompletedTask,
            _ => Go(
                notice.Code == ServerCode.Maintenance ? SceneConstants.MAINTENANCE : SceneConstants.TEMPORARY_MAINTENANCE,
                new MaintenanceArgs(notice.Message)
            ),
        };

    async Task LeadOn()
    {
        if (!await account.Pass() || !exit.isTitleTap)
            return;
        await CompleteWorld();
        await exit.Lead();
    }

    /// <summary>At the first start, and the first one after an update, the sample world is still being made while the title is shown.</summary>
    async Task CompleteWorld()
    {
        var hooks = AssetHooks.Instance;
        if (hooks.WorldReady.IsCompletedSuccessfully && !hooks.IsVersionEarly)
            return;
        // The title opens its buttons after a failed build too, so the fault is reported here.
        try
        {
            await hooks.WorldReady;
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            await Trouble.QuitAfterFailedStart(fault, Lifetime);
        }
        ProxyBase.RequireMasterReload = true;
        await Trouble.UntilDone(Reload, Lifetime);
    }

    /// <summary>Shows how far the world is in the place of the start button, which would lead nowhere yet.</summary>
    async Task WatchWorld(CancellationToken token)
    {
        var hooks = AssetHooks.Instance;
        if (hooks.WorldReady.IsCompleted)
            return;
        while (!hooks.WorldReady.IsCompleted)
        {
            view.ShowProgress("環湾の町をつくっています…", hooks.WorldProgress());
            await Wait.Frame(token);
        }
        view.HideProgress();
    }
}
