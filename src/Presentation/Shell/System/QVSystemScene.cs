using QV.AssetBundle;
using QV.Master.Database;
using QV.Shell;
using QV.Sound;

namespace QV;

/// <summary>
/// The scene that is always there. It brings up the game's managers in a fixed order and then opens the gate for which all
/// scenes wait; it owns the menu, the footer, the back button and the cover between scenes.
/// </summary>
public sealed partial class QVSystemScene(QVSystemView view) : QVSceneBase
{
    /// <summary>Tables of the player's data that a login without the title asks for.</summary>
    public static readonly IReadOnlyList<string> LoginGetData =
    [
        .. UserTable.All.Where(static t => t.IsLogin && t.Name != "u_mission_sheet").Select(static t => t.Name),
    ];
    static readonly string[] BootScenes = [SceneConstants.TITLE, SceneConstants.SPLASH, SceneConstants.ENTRY_POINT];

    public static QVSystemScene? GetInstance() =>
        App.Current.Scenes.Find(QVSystemSceneLoader.SYSTEM_SCENE) == null ? null : Held.Current.Alive();

    sealed class Holder
    {
        public QVSystemScene? Current;
    }

    static Holder Held => App.Current.Single<Holder>();

    /// <summary>All managers are ready.</summary>
    public bool IsCreateManager { get; private set; }

    /// <summary>The scene for which menu and bars are set.</summary>
    public string Current { get; private set; } = "";

    protected override bool IsSystemLoad => false;
    protected override bool IsSceneAssetManager => false;

    protected override void OnCreated()
    {
        Held.Current = this;
        IsReplace = false;
        SceneTransitioner.GetHandler().DefaultSceneName = SceneConstants.HOME;
        WireChrome();
        TapEffect.Initialize();
        KeyMark.Initialize();
        Object.Add(new EnterKey());
        ShellHooks.Instance.CreateOverlays?.Invoke(this);
        Common.ScreenController.InitializeScreenSize();
        Run(Start);
    }

    async Task Start(CancellationToken token)
    {
        await Trouble.UntilDone(() => CreateManager(token), token);
        Object.Add(badges).Listen();
        FollowSchool();
    }

    /// <summary>Brings up the managers, each when the ones before it are there.</summary>
    async Task CreateManager(CancellationToken token)
    {
        await Wait.Until(static () => RIVudadAroduvo.Instance != null, token);
        await ShellHooks.Instance.ServerReady(token);
        // No title will wait for the rest of the world.
        bool isDirect = !BootScenes.Contains(GetCurrentScene()?.Name);
        if (isDirect)
            await AssetHooks.Instance.WorldReady.WaitAsync(token);
        if (!ProxyBase.IsAccessible)
        {
            AssetHooks.Instance.ExpectVersion();
            (await LoginProxy.Instance.VersionCheck(Environments.AppVersion, token)).Demand();
        }
        if (!MasterDataDB.IsMasterCommonLoaded)
            await MasterDataDB.Initialize();
        if (!MasterDataDB.IsMasterDataLoaded)
            await MasterDataDB.InitializeDataBase();
        if (!AssetManager.Instance.Initialized)
            await AssetManager.Instance.Initialize();
        if (isDirect)
            await StartWithoutTitle(token);
        IsCreateManager = true;
    }

    /// <summary>A scene was opened directly: what the title does on other days happens here.</summary>
    async Task StartWithoutTitle(CancellationToken token)
    {
        var assets = AssetManager.Instance;
        await assets.DownloadAssets(QVConstants.App.AssetBundle.InitialLoadAssets);
        await Login(token);
        // This scene came last, but the player sees the other one: what the server refuses leads away from there.
        SceneTransitioner.Instance.CurrentScene = App.Current.Scenes.FindAll<IScene>().First(scene => scene != this);
        await assets.DownloadAssets(assets.GetDownloadAllAssets());
    }

    async Task Login(CancellationToken token)
    {
        var prefs = LocalPrefs.Instance;
        if (prefs.AccountId is not { } account)
        {
            // Whoever starts here without an account is a developer: the player gets one like everybody else.
            var nonce = (await LoginProxy.Instance.Nonce(token)).Demand();
            account = (await LoginProxy.Instance.Register(nonce, token)).Demand();
        }
        prefs.Set("TERMS_FIRST", true);
        (await LoginProxy.Instance.Login(account, token, CallOptions.NoLoading)).Demand();
        prefs.Set("USER_BAN", false);
        (await UserProxy.Instance.UserGet(LoginGetData, token, CallOptions.NoLoading)).Demand();
    }

    protected override Task Initialize() => Task.CompletedTask;

    // The system scene hears no back key: the screens do.
    protected override void OnAndroidBackKey() { }
}
