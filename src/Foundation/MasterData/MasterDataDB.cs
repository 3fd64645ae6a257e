namespace QV.Master.Database;

/// <summary>
/// Loads the master data: first <see cref="Initialize"/>, which reads the server's catalogue and loads the common tables, then <see
/// cref="InitializeDataBase"/> for all others. Both can be repeated to load what has changed. A call during the same load waits for that
/// one. A failed load throws and can be repeated.
/// </summary>
public static partial class MasterDataDB
{
    /// <summary>The size from which the player is asked before a download.</summary>
    const int Megabyte = 1 << 20;

    static MasterLoader Loader => App.Current.Single<MasterLoader>();

    public static DatabaseManager DB => DatabaseManager.Instance;

    /// <summary>The address of the master data, without a slash at the end.</summary>
    public static string CDN => MasterDownload.Address;
    public static bool IsMasterCommonLoaded => Loader.Common.IsLoaded;
    public static bool IsMasterDataLoaded => Loader.Main.IsLoaded;
    public static bool IsLoading => Loader.Common.IsLoading || Loader.Main.IsLoading;

    /// <summary>The exception of the last load, if it failed.</summary>
    public static Exception? Failure => Loader.Common.Failure ?? Loader.Main.Failure;

    /// <summary>The progress of the running downloads in percent, by path.</summary>
    public static IReadOnlyDictionary<string, int> DownloadProgressHandler => Loader.Download.Progress;

    public static Task Initialize() => Loader.Common.Run();

    public static Task InitializeDataBase() => Loader.Main.Run();

    /// <summary>Loads everything again, even after a failure. Does nothing before the first load.</summary>
    public static async Task Reload()
    {
        if (!Loader.Common.WasStarted)
            return;
        if (!Loader.Common.IsLoading)
            await Initialize();
        if (!Loader.Main.IsLoading)
            await InitializeDataBase();
    }

    /// <summary>The tables that have to be downloaded.</summary>
    public static IReadOnlyList<string> GetDownloadData() => [.. Loader.Outdated.Select(table => table.Key)];

    public static int GetDownloadDataCount() => Loader.Outdated.Count();

    /// <summary>The total size of these tables in bytes.</summary>
    public static int GetDownloadDataSize() => Loader.Outdated.Sum(table => table.Node.Size);

    public static bool IsDownLoadDataMB() => GetDownloadDataSize() >= Megabyte;

    public static bool IsDownLoadData() => GetDownloadDataSize() > 0;
}
