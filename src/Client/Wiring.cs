using System.Diagnostics;
using Engine.Desktop;
using QV;
using QV.AssetBundle;
using QV.MasterData;
using QV.Proxy;
using QV.Shell;
using QV.Sound;
using QV.UI;
using Tarnwick;
using Tollbeck;

namespace Client;

/// <summary>Connects the parts of the game that do not know each other.</summary>
static class Wiring
{
    /// <summary>Used until the address of the game's own server is known.</summary>
    static ServerSettings OwnServer => new() { release = new() { serverUrl = "http://127.0.0.1/api/" } };

    /// <param name="local">The server inside this process; null when the player chose another one.</param>
    public static void Connect(App app, LocalWorld? local)
    {
        new SceneObject("SoundManager").With(new RIVudadAroduvo()).Keep();
        UiHooks.Current.IsRequesting = static () => AccessManager.Instance.IsRequesting;
        ProxyHooks.Instance.OpenOfflineDialog = static () => DialogManager.Instance.GetDialog("ErrorDialog2")!;
        ProxyHooks.Instance.OpenBrowser = address => OpenBrowser(app, address);
        ModelReader.Register(AssetReaders.Instance);
        PlainSoundReader.Register(AssetReaders.Instance);
        UResources.Register(TollbeckPath.ToResources(nameof(ServerSettings)), static () => OwnServer);
        app.Faulted += Trouble.Tell;
        app.Scenes.SceneLoaded += StartSystem;
        foreach (var feature in Scenes.Features)
            feature.Connect?.Invoke(app);
        if (local == null)
            return;
        ShellHooks.Instance.ServerReady = token => OpenServer(local, token);
        ProxyHooks.Instance.KeepAccount = login => app.Jobs.Track(Task.Run(async () => await (await local.Server).KeepAccount(login)));
        ProxyHooks.Instance.ReopenAccount = login => app.Jobs.Track(Task.Run(async () => await (await local.Server).ReopenAccount(login)));
        AssetHooks.Instance.IsWorldHere = true;
        AssetHooks.Instance.ShippedStore = local.ShippedStore;
        AssetHooks.Instance.WorldReady = local.Ready;
        AssetHooks.Instance.WorldProgress = () => local.Progress;
    }

    static async Task OpenServer(LocalWorld local, CancellationToken token)
    {
        try
        {
            Environments.SetEntryPoint(Environments.DefaultEntryPointName, await local.Open().WaitAsync(token));
            var server = await local.Server;
            if (server.Loss is not { } loss)
                return;
            await Trouble.TellDataLoss(loss.CopyFrom, token);
            server.ForgetLoss();
        }
        catch (QV.LocalServer.DataInUseException fault)
        {
            App.Current.Log.Warn(fault.Message);
            await Trouble.QuitSecondCopy(token);
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            // A full disk or a file without rights is not an error in the code.
            bool isStorage = fault is IOException || QVConstants.App.File.IsNotWritable(fault);
            App.Current.Log.Error(isStorage ? fault.Message : fault.ToString());
            await Trouble.QuitAfterFailedStart(fault, token);
        }
    }

    /// <summary>Loads the system scene after the first scene.</summary>
    static void StartSystem(Scene scene, LoadMode mode)
    {
        App.Current.Scenes.SceneLoaded -= StartSystem;
        if (scene.Name != nameof(QV.Tools.Sandbox))
            QVSystemSceneLoader.StartUp().Forget();
    }

    /// <summary>Shared pictures are saved in a folder beside the player's other pictures, which is then opened.</summary>
    public static void ConnectPictures()
    {
        string pictures = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);
        if (pictures != "")
            ShellHooks.Instance.Pictures = Path.Combine(pictures, "環湾リーグ");
        ShellHooks.Instance.OpenFolder = static folder =>
        {
            try
            {
                BackgroundWorkers.StartProgram(() => Process.Start(new ProcessStartInfo(folder) { UseShellExecute = true })?.Dispose());
            }
            catch (System.ComponentModel.Win32Exception fault)
            {
                App.Current.Log.Info($"No file manager opens {folder}: error {fault.NativeErrorCode}");
            }
        };
    }

    /// <summary>If there is no browser, the address is copied to the clipboard.</summary>
    static void OpenBrowser(App app, string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("https" or "http"))
            return;
        Process? opener = null;
        try
        {
            BackgroundWorkers.StartProgram(() => opener = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }));
        }
        catch (System.ComponentModel.Win32Exception fault)
        {
            CopyAddress(app, page, fault.NativeErrorCode);
        }
        if (opener != null)
            WatchOpener(app, opener, page).Forget();
    }

    /// <summary>On Linux, a program of the desktop looks for a browser, and ends with these codes if there is none.</summary>
    static async Task WatchOpener(App app, Process opener, Uri page)
    {
        using (opener)
        {
            if (!OperatingSystem.IsLinux())
                return;
            await opener.WaitForExitAsync(app.Quitting.Token);
            if (opener.ExitCode is 3 or 4)
                CopyAddress(app, page, opener.ExitCode);
        }
    }

    static void CopyAddress(App app, Uri page, int error)
    {
        // The message of an exception contains the whole address with the player's token, so it must not be logged.
        app.Log.Warn($"No browser opens {page.Host}: error {error}");
        app.Input.Source.Clipboard = page.AbsoluteUri;
        if (DatabaseManager.Instance.IsCommonLoaded)
            Toasts.Show(TextManager.Instance.GetText("BROWSER_ADDRESS_COPIED"));
    }
}
