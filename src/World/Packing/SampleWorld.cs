using QV.Contracts;

namespace QV.World;

/// <summary>
/// The world that comes with the game. It is built from the content folder at the first start and whenever that changes: first what launch
/// and title load, then everything, as another version.
/// </summary>
public sealed class SampleWorld : IWorld, IDisposable
{
    readonly string folder;
    readonly string contentFolder;
    readonly TimeSpan life;
    readonly WorldShelf shelf;
    readonly ShippedStore shipped;
    readonly WorldBuilder builder;
    readonly Action<string> tell;
    readonly CancellationTokenSource leaving = new();
    readonly TaskCompletionSource<string> title = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly TaskCompletionSource ready = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly Thread thread;
    readonly SemaphoreSlim renewal = new(1);
    readonly Lazy<string> sources;
    readonly Lazy<FinishedWorlds> finished;
    volatile string version = "";

    SampleWorld(string folder, SharedSecrets secrets, WorldOptions options)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        contentFolder = options.ContentFolder;
        life = options.Life;
        tell = options.Tell;
        shelf = new(folder);
        shipped = new(folder);
        builder = new(options.Parts, contentFolder, shelf, secrets, tell);
        sources = new(() => new SourceDigests(contentFolder).OfAll());
        finished = new(() => new(folder, $"{sources.Value}-{WorldBuilder.DigestOfKeys(secrets)}", life));
        thread = new(Build) { IsBackground = true };
    }

    /// <summary>Starts building on a thread of its own.</summary>
    public static SampleWorld Open(DataFolder folder, SharedSecrets secrets, WorldOptions? options = null)
    {
        var world = new SampleWorld(folder.World, secrets, options ?? new());
        world.thread.Start();
        return world;
    }

    /// <summary>Ends when the title can be served, with the first version of the catalogue. Fails when the content has a mistake.</summary>
    public Task<string> TitleReady => title.Task;

    /// <summary>Ends when every file is there. Players get the whole catalogue at their next visit to the title.</summary>
    public Task Ready => ready.Task;

    /// <summary>The finished part of the files, from 0 to 1.</summary>
    public float Progress => Ready.IsCompletedSuccessfully ? 1 : builder.Progress;

    public string Files => shelf.Site;
    public string ResourceVersion => version;

    /// <summary>
    /// The master tables of a month. They are cached until the content, the shared rules or the month change, because building and checking
    /// them would delay the start.
    /// </summary>
    public IReadOnlyDictionary<string, byte[]> Tables(DateTime month)
    {
        var cache = new TablesCache(folder, life);
        // The columns and some of the values come from the assembly that client and server share.
        var rules = typeof(IWorld).Module.ModuleVersionId;
        string name = $"{sources.Value}-{rules:N}-{month:yyyy-MM}";
        if (cache.Find(name) is { } kept)
            return kept;
        var tables = MasterWorld.Build(contentFolder, month).Files;
        try
        {
            cache.Keep(name, tables);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            tell(fault.Message);
        }
        return tables;
    }

    public IReadOnlyList<Notice> Notices(DateTime month) => NewsTable.Read(new(contentFolder, new Month(month)));

    void Build()
    {
        FileStream? turn = null;
        try
        {
            turn = WaitForTurn();
            shelf.Load();
            finished.Value.Use();
            if (
                finished.Value.Own is { IsWhole: true } own
                && shelf.HasCatalog(own.Versions[^1])
                && Array.TrueForAll(own.Recipes, recipe => shelf.Find(recipe) != null)
                && shipped.Offer(own.Shipped)
            )
            {
                version = own.Versions[^1];
                title.SetResult(version);
                ready.SetResult();
                return;
            }
            builder.List();
            string first = version = builder.Build(WorldStage.Title, leaving.Token);
            title.SetResult(first);
            string whole = builder.Build(WorldStage.Everything, leaving.Token);
            var catalog = shipped.Write(builder.Shipped());
            version = whole;
            var used = finished.Value.Keep(new([first, whole], builder.Recipes, catalog, builder.IsWhole));
            shelf.Tidy(used);
            shipped.Tidy(used);
            ready.SetResult();
        }
        catch (OperationCanceledException)
        {
            title.TrySetCanceled();
            ready.TrySetCanceled();
        }
        catch (Exception fault)
        {
            tell(fault is IOException or UnauthorizedAccessException ? fault.Message : fault.ToString());
            title.TrySetException(fault);
            ready.TrySetException(fault);
        }
        finally
        {
            if (turn != null)
                SaveShelf();
            turn?.Dispose();
            builder.Release();
        }
    }

    /// <summary>Makes a file again that was damaged and has been deleted. Does nothing while the world is still being built.</summary>
    public async Task Renew(string file)
    {
        if (!Ready.IsCompletedSuccessfully)
            return;
        await renewal.WaitAsync(leaving.Token);
        try
        {
            // An earlier caller may have made all missing files.
            if (!File.Exists(file))
                await Task.Factory.StartNew(MakeMissing, leaving.Token, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        }
        finally
        {
            renewal.Release();
        }
    }

    void MakeMissing()
    {
        using var turn = WaitForTurn();
        try
        {
            builder.List();
            builder.Build(WorldStage.Everything, leaving.Token);
        }
        finally
        {
            builder.Release();
        }
    }

    /// <summary>Games that share the folder build one after another, so that none deletes files that another has just made.</summary>
    FileStream WaitForTurn()
    {
        string file = Path.Combine(folder, "building");
        while (true)
        {
            if (FileLock.TryTake(file) is { } taken)
                return taken;
            leaving.Token.WaitHandle.WaitOne(TimeSpan.FromMilliseconds(50));
            leaving.Token.ThrowIfCancellationRequested();
        }
    }

    /// <summary>Saves the list of finished files. When the disk is full, this start goes on, and the next one makes them again.</summary>
    void SaveShelf()
    {
        try
        {
            shelf.Save();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            tell(fault.Message);
        }
    }

    /// <summary>Cancels the build. Files that are finished stay for the next start.</summary>
    public void Dispose()
    {
        leaving.Cancel();
        thread.Join();
        if (finished.IsValueCreated)
            finished.Value.Dispose();
    }
}

public sealed record WorldOptions
{
    public string ContentFolder { get; init; } = Content.Delivered;
    public IReadOnlyList<WorldPart> Parts { get; init; } = WorldParts.All;

    /// <summary>
    /// How long unused files are kept. Copies of the game outside a checkout share one folder, perhaps in several versions. A checkout has
    /// its own, which would grow with each change of the sources, so unused files go at once there.
    /// </summary>
    public TimeSpan Life { get; init; } = DataFolder.Checkout() == null ? TimeSpan.FromDays(14) : TimeSpan.Zero;

    /// <summary>Receives the messages about content that could not be made.</summary>
    public Action<string> Tell { get; init; } = static text => Console.Error.WriteLine(text);
}
