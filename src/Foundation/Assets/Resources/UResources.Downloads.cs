using QV.Contracts;
using static Tollbeck.DownloadAssetEvent;

namespace Tollbeck;

// The folder of downloaded bundles, and how files get there and leave it.
public sealed partial class UResources
{
    /// <summary>The disk space that a bundle needs, as a multiple of its size, because it is unpacked when it is stored.</summary>
    const int RoomForBundle = 4;

    string baseUrl = "";
    string cacheDirectoryName = "Asset";

    /// <summary>Sets the address that all download paths are appended to.</summary>
    public static void Initialize(string url) => Instance.baseUrl = url;

    public static string CacheDirectoryName
    {
        get => Instance.cacheDirectoryName;
        set => Instance.cacheDirectoryName = SafeFile.IsPlainName(value) ? value : throw new TollbeckException($"'{value}' is no folder");
    }

    public static string AssetCacheDirectory => Path.Combine(FileAccessor.StoragePath, CacheDirectoryName);

    /// <summary>The path in the cache; null for a name that would lead out of it, since names come from a server.</summary>
    static string? PathOf(AssetData asset) =>
        SafeFile.IsPlainName(asset.FileName) ? Path.Combine(AssetCacheDirectory, asset.FileName) : null;

    /// <summary>Downloads each file once, even if several entries name it. False when an error ended the download.</summary>
    public static async Task<bool> DownloadAndCacheAssetList(
        IReadOnlyList<AssetData> assetList,
        DownloadAssetEvent? callback,
        CancellationToken token
    )
    {
        async Task<bool> MayRetry(ErrorType type, AssetData? asset, ArgsDiskSizeShortage? sizes) =>
            callback?.OnError is { } ask && await ask(type, asset, sizes).WaitAsync(token);

        AssetData[] files = [.. assetList.DistinctBy(HashOf)];
        long needed = assetList.Sum(static asset =>
            (long)asset.Size * (asset.AssetType == AssetData.Type.DefaultAssetBundle ? RoomForBundle : 1)
        );
        while (GameFiles.FreeSpace is var free && free < needed)
            if (!await MayRetry(ErrorType.DiskSizeShortage, null, new(free, needed)))
                return false;
        callback?.OnDownloadOne?.Invoke(0, files.Length);
        for (int i = 0; i < files.Length; i++)
        {
            while (!await Download(files[i], callback, token))
                if (!await MayRetry(ErrorType.DownloadError, files[i], null))
                    return false;
            callback?.OnDownloadOne?.Invoke(i + 1, files.Length);
        }
        return true;
    }

    /// <summary>The expected digest of the download. A file without a digest is stored unchecked.</summary>
    static string HashOf(AssetData asset) =>
        VersionOf(asset) ?? (asset.DownloadFileInfo.Hash is "" ? asset.Hash : asset.DownloadFileInfo.Hash);

    /// <summary>The version of the file. For normal bundles it comes from the manifest, not from the list in which they were registered.</summary>
    static string? VersionOf(AssetData asset) =>
        asset.AssetType == AssetData.Type.DefaultAssetBundle && GetAssetBundleHash(asset.BundleName) is var hash && hash != NoHash
            ? hash
            : null;

    /// <summary>Downloads a file and stores it if its content has the expected digest.</summary>
    static async Task<bool> Download(AssetData asset, DownloadAssetEvent? callback, CancellationToken token)
    {
        if (asset.AssetType is AssetData.Type.Unknown or AssetData.Type.ZipArchive || PathOf(asset) is not { } path)
            return false;
        var progress = new Reporter(part => callback?.OnProgress?.Invoke(asset, Math.Clamp(part, 0, 1)));
        string address = asset.DownloadFileInfo.Path is "" ? asset.BundleName : asset.DownloadFileInfo.Path;
        var answer = await AccessManager.Instance.Fetch(Instance.baseUrl + address, token, progress);
        if (!answer.IsSuccess || !IsSame(SystemUtility.ComputeHashMD5(answer.Body ?? []), HashOf(asset)))
            return false;
        try
        {
            FileAccessor.SaveBytes(path, answer.Body);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Warn($"'{asset.FileName}' cannot be stored: {fault.Message}");
            return false;
        }
    }

    /// <summary>Passes the progress from a worker thread to the frame thread.</summary>
    sealed class Reporter(Action<float> tell) : IProgress<float>
    {
        readonly SynchronizationContext frame = App.Current.Posts;

        public void Report(float value) => frame.Post(_ => tell(value), null);
    }

    static bool IsSame(string digest, string other) => digest.Equals(other, StringComparison.OrdinalIgnoreCase);

    /// <param name="simpleCheck">Compares only the size.</param>
    public static bool CheckCachedAsset(AssetData? asset, bool simpleCheck)
    {
        if (asset == null || PathOf(asset) is not { } path || !File.Exists(path))
            return false;
        return simpleCheck && VersionOf(asset) == null
            ? new FileInfo(path).Length == asset.Size
            : IsSame(SystemUtility.ComputeHashMD5(FileAccessor.LoadBytes(path)), VersionOf(asset) ?? asset.Hash);
    }

    /// <summary>The files of the list that have to be downloaded. A long list is checked over several frames.</summary>
    /// <param name="progressStep">The smallest change of the progress that is reported.</param>
    public static async Task<AssetData[]> CheckCachedAssetList(
        IReadOnlyList<AssetData> assetList,
        bool simpleCheck,
        CancellationToken token,
        Action<float>? progress = null,
        float progressStep = 0
    )
    {
        var missing = new List<AssetData>();
        var steps = new ProgressSteps(progress, progressStep, assetList.Count);
        long since = TimeProvider.System.GetTimestamp();
        foreach (var asset in assetList)
        {
            bool isThere = simpleCheck ? CheckCachedAsset(asset, true) : await CheckWhole(asset, token);
            if (!isThere)
                missing.Add(asset);
            steps.Next();
            if (TimeProvider.System.GetElapsedTime(since).TotalSeconds < GetAvoidSlowdownIntervalTime())
                continue;
            await Wait.Frame(token);
            since = TimeProvider.System.GetTimestamp();
        }
        return [.. missing];
    }

    /// <summary>The seconds that a check may use in each frame.</summary>
    public static float GetAvoidSlowdownIntervalTime() => 1f / (App.Current.FrameRate < 1 ? 60 : App.Current.FrameRate) - 0.001f;

    /// <summary>Reports the progress in a list, but not every small step.</summary>
    sealed class ProgressSteps(Action<float>? tell, float step, int count)
    {
        int done;
        float told;

        public void Next()
        {
            float part = (float)++done / count;
            if (part - told <= step)
                return;
            told = part;
            tell?.Invoke(part);
        }
    }

    static Task<bool> CheckWhole(AssetData asset, CancellationToken token)
    {
        string? path = PathOf(asset);
        string hash = VersionOf(asset) ?? asset.Hash;
        return App.Current.Jobs.Run(
            () => path != null && File.Exists(path) && IsSame(SystemUtility.ComputeHashMD5(File.ReadAllBytes(path)), hash),
            token
        );
    }

    /// <summary>Deletes all files in the cache that the list does not name; without a list, all files.</summary>
    public static void ClearUnusedCache(IEnumerable<AssetData>? useAssetList = null, Action<float>? progress = null, float progressStep = 0)
    {
        var used = (useAssetList ?? []).Select(static asset => asset.FileName).ToHashSet();
        string[] files = Directory.Exists(AssetCacheDirectory) ? Directory.GetFiles(AssetCacheDirectory) : [];
        var steps = new ProgressSteps(progress, progressStep, files.Length);
        foreach (string file in files)
        {
            if (!used.Contains(Path.GetFileName(file)))
                FileAccessor.Delete(file);
            steps.Next();
        }
        if (files.Length == 0)
            progress?.Invoke(1);
    }
}
