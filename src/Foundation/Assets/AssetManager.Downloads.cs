using Tarnwick;

namespace QV.AssetBundle;

// What is still to be downloaded, how large it is, and how it goes again.
public sealed partial class AssetManager
{
    const string PREFS_KEY_CLEANUP_UNUSABLE_FILES = "PREFS_KEY_CLEANUP_UNUSABLE_FILES";
    const string FIRST_DOWNLOADED = "FIRST_DOWNLOADED";

    /// <summary>The catalogue changed, so the store may hold files that nobody needs.</summary>
    static bool IsCleanupUnusableAssets
    {
        get => PlayerPrefsUtility.Instance.GetInt(PREFS_KEY_CLEANUP_UNUSABLE_FILES, 1) > 0;
        set => PlayerPrefsUtility.Instance.SetInt(PREFS_KEY_CLEANUP_UNUSABLE_FILES, value ? 1 : 0);
    }

    // ---- what is not in the store yet

    /// <param name="ignores">Leaves out load paths that contain one of these texts.</param>
    public CatalogItem[] GetDownloadAssets(IEnumerable<string> paths, params string[] ignores)
    {
        var waiting = Working.NonDownloadCatalogItem;
        return Without(ignores, paths.Select(ArchiveOf).Distinct().Where(waiting.ContainsKey).Select(path => waiting[path]));
    }

    public CatalogItem[] GetDownloadAllAssets(params string[] ignores) => Without(ignores, Working.NonDownloadCatalogItem.Values);

    /// <param name="folders">Texts of which the path in the asset tree must contain one.</param>
    public CatalogItem[] GetDownloadFolderAssets(IReadOnlyCollection<string> folders, params string[] ignores) =>
        Without(ignores, InFolders(Working.NonDownloadCatalogItem.Values, folders));

    static CatalogItem[] Without(string[] ignores, IEnumerable<CatalogItem> items) =>
        [.. items.Where(item => !ignores.Any(text => item.LoadPath.Contains(text, StringComparison.Ordinal)))];

    static IEnumerable<CatalogItem> InFolders(IEnumerable<CatalogItem> items, IReadOnlyCollection<string> folders) =>
        items.Where(item => folders.Any(folder => item.AssetPath.Contains(folder, StringComparison.Ordinal)));

    /// <summary>Downloaded or not.</summary>
    public CatalogItem[] GetLoadAssets(string path) => [.. InFolders(Working.AllCatalogItems, [path])];

    public long GetDownloadSize(params IEnumerable<string> items) => SizeOf(GetDownloadAssets(items));

    public long GetAllDownloadSize(params string[] ignores) => SizeOf(GetDownloadAllAssets(ignores));

    public long GetDownloadFoldersSize(IReadOnlyCollection<string> folders, params string[] ignores) =>
        SizeOf(GetDownloadFolderAssets(folders, ignores));

    public int GetDownloadFolderCount(IReadOnlyCollection<string> folders) => GetDownloadFolderAssets(folders).Length;

    static long SizeOf(IEnumerable<CatalogItem> items) => items.Sum(static item => item.Size);

    // ---- downloads

    /// <summary>
    /// Ends when all have arrived. When they cannot be had the player is told and led to the title, and this ends as
    /// cancelled. <see cref="SimpleDownloadProgressReceiver"/> tells how far it is.
    /// </summary>
    /// <param name="onDownload">Called once for each file that arrives.</param>
    public async Task DownloadAssets(IReadOnlyCollection<CatalogItem> list, Action? onDownload = null)
    {
        if (list.Count == 0)
            return;
        var manager = Working;
        manager.OnDownload = onDownload;
        try
        {
            foreach (var item in list)
                manager.Download(item.LoadPath);
            await manager.Wait();
        }
        finally
        {
            manager.OnDownload = null;
        }
    }

    public Task DownloadAssets(IEnumerable<string> paths, Action? onDownload = null) =>
        DownloadAssets(GetDownloadAssets(paths), onDownload);

    public Task DownloadAssetFolders(IReadOnlyCollection<string> folders, string[] ignores, Action? onDownload = null) =>
        DownloadAssets(GetDownloadFolderAssets(folders, ignores), onDownload);

    public Task DownloadAssetAll(string[] ignores, Action? onDownload = null) => DownloadAssets(GetDownloadAllAssets(ignores), onDownload);

    // ---- removal

    public Task RemoveAssets(IEnumerable<string> paths)
    {
        var stored = Working.DownloadedCatalogItem;
        return Remove(paths.Select(ArchiveOf).Distinct().Where(stored.ContainsKey).Select(path => stored[path]));
    }

    public Task RemoveAssetFolders(IReadOnlyCollection<string> folders) => Remove(InFolders(Working.DownloadedCatalogItem.Values, folders));

    /// <summary>For a closing game, which cannot wait for a worker. It leaves what the game was shipped with.</summary>
    public void RemoveAssetFoldersAtOnce(IReadOnlyCollection<string> folders) =>
        remote?.DeleteAtOnce(InFolders(remote.DownloadedCatalogItem.Values, folders));

    Task Remove(IEnumerable<CatalogItem> items) =>
        items.ToArray() is { Length: > 0 } found ? Working.DeleteFilesAsync(found, Lifetime) : Task.CompletedTask;

    /// <summary>Deletes all that came from the server, never what was shipped with the game.</summary>
    public async Task ClearDownloadedAllData()
    {
        if (remote == null)
            return;
        await remote.DeleteFilesAsync(await remote.CollectAllAssetFilesAsync(Lifetime), Lifetime);
        LocalPrefs.Instance.Remove(FIRST_DOWNLOADED, autoSave: false);
        await Reload();
    }

    /// <summary>Deletes what the catalogue no longer names; once after each change of it.</summary>
    public async Task ClearUnusableDownloadedAsset()
    {
        if (remote == null || !IsCleanupUnusableAssets)
            return;
        var files = await remote.CollectUnusableFilesAsync(Lifetime);
        if (files.Length > 0)
            await remote.DeleteFilesAsync(files, Lifetime);
        IsCleanupUnusableAssets = false;
    }

    public void ReserveClearUnusableDownloadAsset() => IsCleanupUnusableAssets = true;
}
