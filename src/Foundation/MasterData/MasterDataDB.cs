namespace QV.Master.Database;

/// <summary>
/// The loading of the master data. First <see cref="Initialize"/>, which learns what the server has and loads the common
/// tables, then <see cref="InitializeDataBase"/> for all others. Both may be called again to bring in what has changed;
/// a call while the same loading runs waits for it. A failed one throws and can be tried again.
/// </summary>
public static partial class MasterDataDB
{
    /// <summary>At least this much is worth a question before it is downloaded.</summary>
    const int Megabyte = 1 << 20;

    static MasterLoader Loader => App.Current.Single<MasterLoader>();

    public static DatabaseManager DB => DatabaseManager.Instance;

    /// <summary>Where the master data is, without a slash at the end.</summary>
    public static string CDN => MasterDownload.Address;
    public static bool IsMasterCommonLoaded => Loader.Common.IsLoaded;
    public static bool IsMasterDataLoaded => Loader.Main.IsLoaded;
    public static bool IsLoading => Loader.Common.IsLoading || Loader.Main.IsLoading;

    /// <summary>Why the tables are missing, when their last loading failed.</summary>
    public static Exception? Failure => Loader.Common.Failure ?? Loader.Main.Failure;

    /// <summary>Percent of each download under way, by its path.</summary>
    public static IReadOnlyDictionary<string, int> DownloadProgressHandler => Loader.Download.Progress;

    public static Task Initialize() => Loader.Common.Run();

    public static Task InitializeDataBase() => Loader.Main.Run();

    /// <summary>Loads everything again, also after a failure. Does nothing before the first loading.</summary>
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

    /// <summary>In bytes.</summary>
    public static int GetDownloadDataSize() => Loader.Outdated.Sum(table => table.Node.Size);

    public static bool IsDownLoadDataMB() => GetDownloadDataSize() >= Megabyte;

    public static bool IsDownLoadData() => GetDownloadDataSize() > 0;
}
