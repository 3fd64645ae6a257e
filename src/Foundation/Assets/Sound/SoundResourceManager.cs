using System.IO.Compression;
using QV.Contracts;
using Tarnwick;

namespace QV.AssetBundle;

/// <summary>
/// Sound files travel in archives. This knows which archive holds which file, and unpacks them into the store, where the
/// sound player opens them.
/// </summary>
public sealed class SoundResourceManager : QVSingletonComponent<SoundResourceManager>
{
    /// <param name="ArchiveName">The archive's load path.</param>
    /// <param name="FileName">The unpacked file's name.</param>
    /// <param name="LoadName">The sound file as the list names it.</param>
    public sealed record ArchiveItem(string ArchiveName, string FileName, string LoadName);

    Dictionary<string, ArchiveItem> archiveItems = [];
    readonly Dictionary<string, Task> unpacking = [];
    Task index = Task.CompletedTask;

    public IReadOnlyDictionary<string, ArchiveItem> ArchiveItems => archiveItems;
    public bool Initialized { get; private set; }

    /// <summary>
    /// Ends when the list was read, also when there is none: sounds are then looked for as they are named. A list that
    /// could not be fetched is asked for again by whoever waits next.
    /// </summary>
    public async Task WaitForInitialize()
    {
        await AssetManager.Instance.WaitForInitialize();
        if (index.IsCompleted && !Initialized)
            Refresh();
        await Wait.Until(() => Initialized, Lifetime);
    }

    /// <summary>Reads the list of the installed catalogue.</summary>
    internal void Refresh()
    {
        Initialized = false;
        index = ReadIndex();
    }

    async Task ReadIndex()
    {
        var assets = AssetManager.Instance;
        try
        {
            if (assets.ExistsInCatalog(SoundArchiveItems.LoadPath))
            {
                var list = await LoadList();
                assets.UnloadAsset(SoundArchiveItems.LoadPath, immediate: true);
                archiveItems = Index(SoundArchiveItems.Read(list?.Data));
            }
        }
        catch (OperationCanceledException)
        {
            // It could not be fetched, and the player was told.
            return;
        }
        catch (Exception fault)
        {
            App.Current.Log.Error($"The list of sound archives cannot be read: {fault.Message}");
        }
        Initialized = true;
    }

    /// <summary>A damaged list is deleted when it is opened, and the second load fetches it anew: without it the whole run would be silent.</summary>
    async Task<RawAsset?> LoadList()
    {
        Task<RawAsset?> Load() =>
            AssetManager.Instance.AssetBundleManager!.LoadRawImmediatelyAsync(SoundArchiveItems.LoadPath, withData: true, Lifetime);
        try
        {
            return await Load();
        }
        catch (AggregateFileBrokenException)
        {
            return await Load();
        }
    }

    /// <summary>
    /// A file is found under its bare name. Two that share it, a sheet and its stream, are found under their full names.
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

    /// <summary>Without any folder, whichever system wrote it.</summary>
    static string NameOf(string path) => path[(path.LastIndexOfAny(['/', '\\']) + 1)..];

    /// <summary>None while the game plays from its shipped assets: there sounds are files of their own.</summary>
    public ArchiveItem? FindArchiveItem(string path) => AssetManager.Instance.IsInner ? null : archiveItems.GetValueOrDefault(path);

    public bool IsArchiveItem(string path) => FindArchiveItem(path) != null;

    public bool HasDownloaded(string path) => FindArchiveItem(path) is { } item && AssetManager.Instance.HasDownloaded(item.ArchiveName);

    /// <summary>The unpacked sound file, without data: it is played from where it lies.</summary>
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

    /// <summary>Brings an archive in and unpacks these files. A damaged one is deleted, and the second try fetches it anew.</summary>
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

    /// <summary>Unpacks the archives among freshly downloaded files; what was unpacked before is out of date.</summary>
    internal Task Unpack(IReadOnlyList<DownloadData> files)
    {
        var archives = archiveItems.Values.Select(static item => item.ArchiveName).ToHashSet();
        return Task.WhenAll(
            files
                .Where(file => archives.Contains(file.CatalogItem.LoadPath))
                .Select(file => Unpack(new RawAsset(file.StorePath, null, file.CatalogItem), wanted: null))
        );
    }

    /// <summary>One at a time in a folder: two requests for the same sound would write the same file.</summary>
    /// <param name="wanted">Only these files, and only those that are not there yet; otherwise all.</param>
    Task Unpack(RawAsset archive, IReadOnlyCollection<string>? wanted)
    {
        string folder = FolderOf(archive);
        var work = UnpackAfter(unpacking.GetValueOrDefault(folder, Task.CompletedTask), archive.AbsolutePath, folder, wanted);
        unpacking[folder] = work;
        return work;
    }

    static async Task UnpackAfter(Task other, string archivePath, string folder, IReadOnlyCollection<string>? wanted)
    {
        // Whoever asked for the other one hears of its fault.
        await other.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        var missing = wanted?.Where(name => !IsWhole(Path.Combine(folder, name))).ToHashSet();
        if (missing is not { Count: 0 })
            await App.Current.Jobs.Run(() => Unpack(archivePath, folder, missing));
    }

    /// <summary>Sounds travel as texts. Those have no zeros, which a power failure leaves in a file.</summary>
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
                // Under another name until it is whole, since a file that is there counts as unpacked.
                string target = Path.Combine(folder, name);
                string part = target + ".part";
                entry.ExtractToFile(part, overwrite: true);
                File.Move(part, target, overwrite: true);
            }
        }
        catch (InvalidDataException)
        {
            // The next request fetches a whole one.
            File.Delete(archivePath);
            throw;
        }
    }
}
