using QV.AssetBundle;
using QV.Master.Database;
using QV.Shell;
using QV.Sound;

namespace QV;

/// <summary>Starts the game's managers one after another. All scenes wait for the last.</summary>
static class SystemStart
{
    static readonly string[] BootScenes = [SceneConstants.TITLE, SceneConstants.SPLASH, SceneConstants.ENTRY_POINT];

    public static async Task CreateManager(QVSystemScene system, CancellationToken token)
    {
        await Wait.Until(static () => RIVudadAroduvo.Instance != null, token);
        await Trouble.UntilAccountRead(token);
        await ShellHooks.Instance.ServerReady(token);
        // Without the title, nothing later waits until the sample world is complete.
        bool isDirect = !BootScenes.Contains(QVSystemScene.GetCurrentScene()?.Name);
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
            await StartWithoutTitle(system, token);
    }

    /// <summary>Does what the title normally does, because another scene was opened directly.</summary>
    static async Task StartWithoutTitle(QVSystemScene system, CancellationToken token)
    {
        var assets = AssetManager.Instance;
        await assets.DownloadAssets(QVConstants.App.AssetBundle.InitialLoadAssets);
        await Login(token);
        // The system scene was loaded last and counts as the current one, but a refused call has to lead away from the one that is seen.
        SceneTransitioner.Instance.CurrentScene = App.Current.Scenes.FindAll<IScene>().First(scene => scene != system);
        await assets.DownloadAssets(assets.GetDownloadAllAssets());
    }

    static async Task Login(CancellationToken token)
    {
        var prefs = LocalPrefs.Instance;
        if (await LoginProxy.FindAccount() is not { } account)
        {
            // Only developers open a scene directly without an account. They get a normal new player.
            var nonce = (await LoginProxy.Instance.Nonce(token)).Demand();
            account = (await LoginProxy.Instance.Register(nonce, token)).Demand();
        }
        prefs.Set("TERMS_FIRST", true);
        (await LoginProxy.Instance.Login(account, token, CallOptions.NoLoading)).Demand();
        prefs.Set("USER_BAN", false);
        (await UserProxy.Instance.UserGet(QVSystemScene.LoginGetData, token, CallOptions.NoLoading)).Demand();
    }
}
