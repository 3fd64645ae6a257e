using QV.Contracts;
using QV.Proxy;
using QV.Shell;
using QV.Utility;

namespace Client;

/// <summary>Starts the game according to the command line, for the program, its tests and its benchmarks.</summary>
static class Launch
{
    public static void Start(App app, Options options, DataFolder folder, LocalWorld? local)
    {
        app.SetSingle(folder);
        if (local != null)
            app.SetSingle(local.Secrets);
        else if (options is { Server: not null, Player: not null })
            // The chosen server knows the keys of the usual folder, not those of the made-up player's own one.
            app.SetSingle(SharedSecrets.Load(DataFolder.At(options.Data ?? DataFolder.DefaultRoot())));
        if (options.Server is { } server)
            Environments.SetEntryPoint(Environments.DefaultEntryPointName, server);
        Scenes.Register(app, options);
        if (!app.Scenes.Has(options.Scene))
            throw new SceneException($"There is no scene '{options.Scene}'. Known: {string.Join(", ", app.Scenes.Names.Order())}");
        Wiring.Connect(app, local);
        if (options.IsDeveloper)
            QV.Tools.DebugConsole.Register();
        if (local != null)
            local.Failed = text => app.Posts.Post(() => app.Log.Error($"Server: {text}"));
        if (local != null && options.Player == PlayerKind.Veteran)
            PlayAsVeteran(local);
        if (local != null && options.Player == PlayerKind.Rookie)
            PlayAs(local, static server => server.AddRookie());
        app.Scenes.Load(options.Scene, LoadMode.Single).Forget();
    }

    static void PlayAsVeteran(LocalWorld local)
    {
        ShellHooks.Instance.ShowsFirstHelp = false;
        QV.Home.HomeTimeExecutor.Instance.AfterExcuted();
        QV.Tools.ResultRehearsal.Hooks.Current.Prepare = async sample =>
        {
            if (Enum.TryParse($"{sample}", out QV.LocalServer.VeteranMilestone milestone))
                await App.Current.Jobs.Track((await local.Server).PrepareVeteran(LocalPrefs.Instance.AccountId!, milestone));
        };
        PlayAs(local, static server => server.AddVeteran());
    }

    /// <param name="openAccount">Creates the player on the server, and returns his account id.</param>
    static void PlayAs(LocalWorld local, Func<QV.LocalServer.GameServer, Task<string>> openAccount)
    {
        var hooks = ShellHooks.Instance;
        var serverReady = hooks.ServerReady;
        hooks.ServerReady = async token =>
        {
            await serverReady(token);
            if (LocalPrefs.Instance.AccountId != null)
                return;
            var server = await local.Server;
            LocalPrefs.Instance.SetAccountId(await App.Current.Jobs.Track(Task.Run(() => openAccount(server), token)));
            LocalPrefs.Instance.Set("TERMS_FIRST", true);
        };
    }

    /// <summary>The data folder of this run. A sample player has his own, which is emptied at each start.</summary>
    public static DataFolder FolderOf(Options options)
    {
        string root = options.Data ?? DataFolder.DefaultRoot();
        string world = options.Data == null ? DataFolder.At(root).World : WorldFor(root);
        return options.Player is { } player
            ? FolderFor(Path.Combine(root, "players", player.ToString().ToLowerInvariant()), world)
            : new(root) { World = world, SharedServer = options.Server };
    }

    /// <summary>Building the content takes a while, so all data folders of a checkout share it, if the usual one can be written.</summary>
    static string WorldFor(string root)
    {
        try
        {
            var usual = DataFolder.Default();
            usual.Probe();
            return usual.World;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return DataFolder.At(root).World;
        }
    }

    /// <summary>The first folder with this name that no other game uses: "veteran", "veteran2" and so on.</summary>
    static DataFolder FolderFor(string name, string world)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(name)!);
        string Home(int number) => number == 1 ? name : $"{name}{number}";
        string LockOf(int number) => Home(number) + ".lock";

        int own = 1;
        FileStream? ownLock;
        while ((ownLock = FileLock.TryTake(LockOf(own))) == null)
            own++;
        var folder = new DataFolder(Home(own)) { World = world, Lock = ownLock };
        foreach (string state in (string[])[folder.Player, folder.Server])
            Directory.Delete(state, recursive: true);
        // Delete what earlier games have left in further folders.
        for (int other = own + 1; File.Exists(LockOf(other)); other++)
        {
            using var free = FileLock.TryTake(LockOf(other));
            if (free != null && Directory.Exists(Home(other)))
                Directory.Delete(Home(other), recursive: true);
        }
        return folder;
    }
}
