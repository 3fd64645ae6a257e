using System.Runtime.ExceptionServices;
using QV.AssetBundle;
using QV.Contracts;
using Tarnwick;

namespace QV.World;

/// <summary>Makes the files of all parts on several threads. Files that were made before come from the shelf.</summary>
sealed class WorldBuilder(
    IReadOnlyList<WorldPart> parts,
    string contentFolder,
    WorldShelf shelf,
    SharedSecrets secrets,
    Action<string> tell
)
{
    /// <summary>A part of every recipe. Change it when the format of the files changes, so that all are made again.</summary>
    const string Form = "2";

    /// <summary>One core is left to the game and its server.</summary>
    static readonly int workers = Math.Max(Environment.ProcessorCount - 1, 1);

    readonly AssetTargetFactory.EncryptorResolver ciphers = new(secrets);
    List<Job> jobs = [];
    string[] shipped = [];
    int done;
    volatile Exception? full;

    sealed class Job(WorldFile file, string recipe)
    {
        public WorldFile File => file;
        public string Recipe => recipe;
        public Made? Made;
    }

    /// <summary>The finished part of the files, from 0 to 1.</summary>
    public float Progress => jobs.Count == 0 ? 0 : (float)Volatile.Read(ref done) / jobs.Count;

    /// <summary>Whether every file could be made.</summary>
    public bool IsWhole => jobs.TrueForAll(static job => job.Made != null);

    public static string DigestOfKeys(SharedSecrets secrets) => SourceDigests.Sum(secrets.AssetKey, secrets.AssetVector, secrets.AssetMask);

    public void List()
    {
        var digests = new SourceDigests(contentFolder);
        var context = new WorldContext(contentFolder);
        var all = new Dictionary<string, Job>();
        foreach (var part in parts)
        {
            string state = digests.Of(part);
            foreach (var file in part.Files(context))
            {
                // Encrypted files depend on the keys of this installation.
                string key = file.EncryptionType == 0 ? "" : DigestOfKeys(secrets);
                var job = new Job(file, SourceDigests.Sum(Form, state, file.AssetPath, file.Recipe, key));
                if (!all.TryAdd(file.LoadPath, job))
                    tell($"ロードパスが重複しています：LoadPath={file.LoadPath} ({part.Name})");
            }
        }
        jobs = [.. all.Values];
        shipped = [.. parts.SelectMany(part => part.Ships(context))];
    }

    /// <summary>Makes all files up to this stage, and publishes a catalogue of every file that is there.</summary>
    public string Build(WorldStage stage, CancellationToken token)
    {
        var open = jobs.FindAll(job => job.Made == null && (job.Made = shelf.Find(job.Recipe)) == null && job.File.Stage <= stage);
        done = jobs.Count(static job => job.Made != null);
        full = null;
        int next = -1;
        var crew = Enumerable
            .Range(0, Math.Min(workers, open.Count))
            .Select(_ => new Thread(Work) { IsBackground = true, Priority = Priority(stage) })
            .ToArray();
        // Threads of their own, because the game needs those of the pool.
        foreach (var worker in crew)
            worker.Start();
        foreach (var worker in crew)
            worker.Join();
        if (full != null)
            ExceptionDispatchInfo.Throw(full);
        token.ThrowIfCancellationRequested();
        return shelf.Publish(
            jobs.Where(static job => job is { Made: not null, File: { IsLoose: false, IsShippedOnly: false } }).Select(Entry)
        );

        void Work()
        {
            for (int at; !token.IsCancellationRequested && full == null && (at = Interlocked.Increment(ref next)) < open.Count; )
                Make(open[at]);
        }
    }

    /// <summary>The files that are shipped with the game, and all that they depend on.</summary>
    public IEnumerable<(CatalogItem Item, string Source)> Shipped()
    {
        var made = jobs.Where(static job => job is { Made: not null, File.IsLoose: false }).ToDictionary(static job => job.File.LoadPath);
        var open = new Queue<string>([.. shipped, .. made.Keys.Where(path => made[path].File.IsShippedOnly)]);
        while (open.TryDequeue(out string? path))
            if (made.Remove(path, out var job))
            {
                Array.ForEach(job.File.Dependencies, open.Enqueue);
                yield return (Entry(job), Path.Combine(shelf.Site, job.Made!.Path));
            }
    }

    static ThreadPriority Priority(WorldStage stage) => stage == WorldStage.Title ? ThreadPriority.Normal : ThreadPriority.BelowNormal;

    /// <summary>
    /// Makes one file. If that fails, the file is left out, and the game goes on without it. Only a full disk stops the build, because all
    /// other files would fail too.
    /// </summary>
    void Make(Job job)
    {
        try
        {
            var bytes = ciphers.GetEncryptor(job.File.EncryptionType).Encrypt(job.File.Make());
            job.Made = shelf.Keep(job.Recipe, job.File, bytes);
        }
        catch (Exception fault) when (SafeFile.IsStorageFull(fault))
        {
            full = fault;
        }
        catch (Exception fault)
        {
            object reason = fault is IOException or UnauthorizedAccessException ? fault.Message : fault;
            tell($"{job.File.AssetPath} cannot be made: {reason}");
        }
        Interlocked.Increment(ref done);
    }

    static CatalogItem Entry(Job job) =>
        new()
        {
            LoadPath = job.File.LoadPath,
            AssetPath = job.File.AssetPath,
            FileName = Path.GetFileName(job.Made!.Path),
            IsAssetBundle = job.File.IsBundle,
            Size = job.Made.Size,
            Hash = job.Made.Hash,
            DownloadStep = (int)job.File.Stage,
            EncryptionType = job.File.EncryptionType,
            Dependencies = job.File.Dependencies,
        };

    /// <summary>Releases the memory that was held for making files.</summary>
    public void Release() => jobs = [];

    /// <summary>The recipes of all files that could be made.</summary>
    public string[] Recipes => [.. jobs.Where(static job => job.Made != null).Select(static job => job.Recipe)];
}
