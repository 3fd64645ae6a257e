using QV.Contracts;
using Tarnwick;

namespace QV.AssetBundle;

/// <summary>The asset manager of the game. It tells the player when a download fails, and unpacks sound archives.</summary>
public sealed class AppAssetManager(string storeRoot, IEncryptorResolver resolver, IDownloader downloader, bool isShipped = false)
    : RuntimeAssetManager(
        storeRoot,
        resolver,
        downloader,
        new QVSimpleSceneLoader(),
        new SimpleAssetFileCollector(),
        new SimpleAssetFileDeleter(),
        isShipped
    )
{
    const string ErrorTitle = "ネットワークエラー";

    /// <summary>Ends as cancelled when a download fails, because the error dialog returns to the title.</summary>
    protected override async Task Fetch(IReadOnlyList<DownloadData> files, CancellationToken token)
    {
        if (!Transport.Instance.CanReach(ProxyBase.Resource))
            throw GiveUp(null, token);
        try
        {
            await base.Fetch(files, token);
        }
        catch (AggregateDownloadFailedException fault)
        {
            throw GiveUp(fault, token);
        }
        await SoundResourceManager.Instance.Unpack(files);
    }

    OperationCanceledException GiveUp(AggregateDownloadFailedException? fault, CancellationToken token)
    {
        App.Current.Log.Error(fault?.Message ?? "There is no network to fetch assets from");
        TellPlayer(isStorageFull: fault?.Files.Any(static file => file.IsStorageFull) ?? false).Forget();
        return new("The assets cannot be fetched", fault, token);
    }

    async Task TellPlayer(bool isStorageFull)
    {
        await (
            isStorageFull
                ? ProxyBase.GoTitleDialog(QVConstants.App.File.CONFIRM, QVConstants.App.File.CAPACITY_SHORTAGE)
                : ProxyBase.NotReachableDialog(ErrorTitle)
        );
        WaitClear();
    }

    /// <summary>Deletes sound archives together with the files that were unpacked from them.</summary>
    public override async Task DeleteFilesAsync(IReadOnlyCollection<AssetFileInfo> deleteFileInfo, CancellationToken token)
    {
        await base.DeleteFilesAsync(deleteFileInfo, token);
        var folders = deleteFileInfo
            .Select(file => UnpackFolder(AssetDirectory, file.FileName))
            .OfType<string>()
            .Where(Directory.Exists)
            .ToArray();
        if (folders.Length > 0)
            await App.Current.Jobs.Run(() => Array.ForEach(folders, TryDeleteFolder), token);
    }

    public void DeleteAtOnce(IEnumerable<CatalogItem> items)
    {
        foreach (var item in items)
        {
            SimpleAssetFileDeleter.TryDelete(GetStorePath(item.FileName));
            if (UnpackFolder(AssetDirectory, item.FileName) is { } folder && Directory.Exists(folder))
                TryDeleteFolder(folder);
        }
    }

    static void TryDeleteFolder(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Warn(fault.Message);
        }
    }

    /// <summary>
    /// The folder for a sound archive's files: the archive's name up to the first "_". Null for a name that would lead to the store itself
    /// or out of it.
    /// </summary>
    public static string? UnpackFolder(string assetDirectory, string fileName)
    {
        int end = fileName.IndexOf('_');
        return end > 0 && SafeFile.IsPlainName(fileName[..end]) ? Path.Combine(assetDirectory, fileName[..end]) : null;
    }
}
