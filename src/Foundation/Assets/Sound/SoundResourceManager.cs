using System.IO.Compression;
using QV.Contracts;
using Tarnwick;

namespace QV.AssetBundle;

/// <summary>
/// Sound files are downloaded in archives. This class finds the archive of a file, and unpacks it into the store for the sound player.
/// </summary>
public sealed class SoundResourceManager : QVSingletonComponent<SoundResourceManager>
{
    /// <param name="ArchiveName">The archive's load path.</param>
    /// <param name="FileName">The unpacked file's name.</param>
    /// <param name="LoadName">The sound file's name in the list.</param>
    public sealed record ArchiveItem(string ArchiveName, string FileName, string LoadName);

    Dictionary<string, ArchiveItem> archiveItems = [];
    readonly Dictionary<string, Task> unpacking = [];
    Task index = Task.CompletedTask;
    bool isListDamaged;

    public IReadOnlyDictionary<string, ArchiveItem> ArchiveItems => archiveItems;
    public bool Initialized { get; private set; }

    /// <summary>
    /// Ends when the list has been read, or when there is none: sounds are then loaded by their own names. If the download of the list
    /// failed, or it arrived damaged, the next call tries it again.
    /// </summary>
    public async Task WaitForInitialize()
    {
        await AssetManager.Instance.WaitForInitialize();
        if (index.IsCompleted && (!Initialized || isListDamaged))
            Refresh();
        await Wait.Until(() => Initialized, Lifetime);
    }

    /// <summary>Reads the list from the installed catalogue.</summary>
    internal void Refresh()
    {
        Initialized = false;
        isListDamaged = false;
        index = ReadIndex();
    }

    async Task ReadIndex()
    {
        var assets = AssetManager.Instance;
        try
        {
            if (assets.ExistsInCatalog(SoundArchiveItems.LoadPath))
            {
                var list = await assets.AssetBundleManager!.LoadRawImmediatelyAsync(SoundArchiveItems.LoadPath, withData: true, Lifetime);
                assets.UnloadAsset(SoundArchiveItems.LoadPath, immediate: true);
                archiveItems = Index(SoundArchiveItems.Read(list?.Data));
            }
        }
        catch (OperationCanceledException)
        {
            // The download failed, and the player was told.
            return;
        }
        catch (Exception fault)
        {
            isListDamaged = fault is AggregateFileBrokenException;
            App.Current.Log.Error($"The list of sound archives cannot be read: {fault.Message}");
        }
        Initialized = true;
    }

    /// <summary>
    /// Indexes the files by their names without folder. Files with the same name, such as a sheet and its stream, are indexed by their full
    /// names.
    /// </summary>
    internal static Dictionary<string, ArchiveItem> Index(SoundArchiveItems list)
    {
        var files =
            from archive in list.items
            from file in archive.list
            where !string.IsNullOrEmpty(file.LoadPath)
            select new ArchiveItem(archive.FileName, NameOf(file.FileName), file.LoadPath);
        var index = new Dictionary<string, ArchiveItem>();
        foreach (var sharing in files.GroupBy(static file => Path.GetFileNameWithoutExtension(NameOf(file.LoadName))))
        {
            var all = sharing.ToArray();
            foreach (var file in all)
                index[all.Length == 1 ? sharing.Key : NameOf(file.LoadName)] = file;
        }
        return index;
    }

    /// <summary>The file name without folders, with the separators of any system.</summary>
    static string NameOf(string path) => path[(path.LastIndexOfAny(['/', '\\']) + 1)..];

    /// <summary>Null while the game uses its shipped assets: there, sounds are separate files.</summary>
    public ArchiveItem? FindArchiveItem(string path) => AssetManager.Instance.IsInner ? null : archiveItems.GetValueOrDefault(path);

    public bool IsArchiveItem(string path) => FindArchiveItem(path) != null;

    public bool HasDownloaded(string path) => FindArchiveItem(path) is { } item && AssetManager.Instance.HasDownloaded(item.ArchiveName);

    /// <summary>The unpacked sound file without its data, because it is played from the disk.</summary>
    public async Task<RawAsset?> LoadSoundAsset(string path, CancellationToken token)
    {
        if (FindArchiveItem(path) is not { } item || await Fetch(item.ArchiveName, [item.FileName], token) is not { } archive)
            return null;
        var file = Path.Combine(FolderOf(archive), item.FileName);
        return new(
            file,
            null,
            new()
            {
                LoadPath = path,
                AssetPath = file,
                FileName = item.FileName,
            }
        );
    }

    public async Task PreloadSoundAsset(IEnumerable<string> paths)
    {
        foreach (var group in paths.Select(FindArchiveItem).OfType<ArchiveItem>().GroupBy(static item => item.ArchiveName))
            await Fetch(group.Key, [.. group.Select(static item => item.FileName)], Lifetime);
    }

    /// <summary>Downloads an archive and unpacks these files. A damaged archive is deleted, and the second attempt downloads it again.</summary>
    static async Task<RawAsset?> Fetch(string archiveName, IReadOnlyCollection<string> files, CancellationToken token)
    {
        for (bool isFirst = true; ; isFirst = false)
            try
            {
                var archive = await Fetch(archiveName, token);
                if (archive != null)
                    await Instance.Unpack(archive, files);
                return archive;
            }
            catch (InvalidDataException) when (isFirst) { }
    }

    static async Task<RawAsset?> Fetch(string archiveName, CancellationToken token)
    {
        var assets = AssetManager.Instance.AssetBundleManager!;
        var archive = await assets.LoadRawImmediatelyAsync(archiveName, withData: false, token);
        // The file stays in the store; nothing of it is in memory.
        if (archive != null)
            assets.Unload(archiveName);
        return archive;
    }

    static string FolderOf(RawAsset archive)
    {
        string name = archive.CatalogItem.FileName;
        return AppAssetManager.UnpackFolder(Path.GetDirectoryName(archive.AbsolutePath)!, name)
            ?? throw new InvalidDataException($"The name of the sound archive '{name}' has no part before a '_'");
    }

    /// <summary>Unpacks the archives among newly downloaded files, which replace the files of older ones.</summary>
    internal Task Unpack(IReadOnlyList<DownloadData> files)
    {
        var archives = archiveItems.Values.Select(static item => item.ArchiveName).ToHashSet();
        return Task.WhenAll(
            files
                .Where(file => archives.Contains(file.CatalogItem.LoadPath))
                .Select(file => Unpack(new RawAsset(file.StorePath, null, file.CatalogItem), wanted: null))
        );
    }

    /// <summary>Unpacks one archive at a time for each folder, because two requests for a sound would write the same file.</summary>
    /// <param name="wanted">Unpacks only these files, and only if they are missing; null unpacks all.</param>
    Task Unpack(RawAsset archive, IReadOnlyCollection<string>? wanted)
    {
        string folder = FolderOf(archive);
        var work = UnpackAfter(unpacking.GetValueOrDefault(folder, Task.CompletedTask), archive.AbsolutePath, folder, wanted);
        unpacking[folder] = work;
        return work;
    }

    static async Task UnpackAfter(Task other, string archivePath, string folder, IReadOnlyCollection<string>? wanted)
    {
        // The exception of the previous unpacking is reported to the caller that started it.
        await other.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        var missing = wanted?.Where(name => !IsWhole(Path.Combine(folder, name))).ToHashSet();
        if (missing is not { Count: 0 })
            await App.Current.Jobs.Run(() => Unpack(archivePath, folder, missing));
    }

    /// <summary>Sound files are texts, so a zero byte means that a power failure has damaged the file.</summary>
    static bool IsWhole(string file) => new FileInfo(file) is { Exists: true, Length: > 0 } && !File.ReadAllBytes(file).Contains((byte)0);

    static void Unpack(string archivePath, string folder, HashSet<string>? wanted)
    {
        Directory.CreateDirectory(folder);
        try
        {
            using var archive = ZipFile.OpenRead(archivePath);
            foreach (var entry in archive.Entries)
            {
                string name = NameOf(entry.FullName);
                if (!SafeFile.IsPlainName(name) || wanted?.Contains(name) == false)
                    continue;
                // Unpack under a temporary name, because a file with the final name counts as complete.
                string target = Path.Combine(folder, name);
                string part = target + ".part";
                entry.ExtractToFile(part, overwrite: true);
                File.Move(part, target, overwrite: true);
            }
        }
        catch (InvalidDataException)
        {
            // The next request downloads the archive again.
            File.Delete(archivePath);
            throw;
        }
    }
}
