using System.Text.Json;
using QV.Contracts;
using Tarnwick;

namespace QV.World;

/// <summary>
/// The world that comes with the game, built from its content sources at the first start and whenever they change: first
/// what launch and title load, then everything, under another version.
/// </summary>
public sealed class SampleWorld : IWorld, IDisposable
{
    sealed record Finished(string Sources, string Keys, string Version);

    readonly string folder;
    readonly string contentFolder;
    readonly string keys;
    readonly WorldShelf shelf;
    readonly ShippedStore shipped;
    readonly WorldBuilder builder;
    readonly Action<string> tell;
    readonly CancellationTokenSource leaving = new();
    readonly TaskCompletionSource<string> title = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly TaskCompletionSource ready = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly Thread thread;
    readonly Lazy<string> sources;
    volatile string version = "";

    SampleWorld(string folder, SharedSecrets secrets, WorldOptions options)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        contentFolder = options.ContentFolder;
        keys = WorldBuilder.DigestOfKeys(secrets);
        tell = options.Tell;
        shelf = new(folder);
        shipped = new(folder);
        builder = new(options.Parts, contentFolder, shelf, secrets, tell);
        sources = new(() => new SourceDigests(contentFolder).OfAll());
        thread = new(Build) { IsBackground = true };
    }

    /// <summary>Begins to build beside the caller.</summary>
    public static SampleWorld Open(DataFolder folder, SharedSecrets secrets, WorldOptions? options = null)
    {
        var world = new SampleWorld(folder.World, secrets, options ?? new());
        world.thread.Start();
        return world;
    }

    /// <summary>Ends when the server may offer the world, with its first version, or with the mistake in its sources.</summary>
    public Task<string> TitleReady => title.Task;

    /// <summary>Ends when everything is there. Players get it at their next visit to the title.</summary>
    public Task Ready => ready.Task;

    /// <summary>From 0 to 1.</summary>
    public float Progress => Ready.IsCompletedSuccessfully ? 1 : builder.Progress;

    public string Files => shelf.Site;
    public string ResourceVersion => version;

    /// <summary>Kept until the sources or the month change: building and checking them takes longer than a start may.</summary>
    public IReadOnlyDictionary<string, byte[]> Tables(DateTime month)
    {
        var kept = Directory.CreateDirectory(Path.Combine(folder, "tables"));
        var file = Path.Combine(kept.FullName, $"{sources.Value}-{month:yyyy-MM}");
        if (File.Exists(file))
            try
            {
                return Bundle
                    .Open(File.ReadAllBytes(file))
                    .Entries.ToDictionary(static table => table.Name, static table => table.Content.ToArray());
            }
            catch (InvalidDataException)
            {
                // Only a cache is lost.
            }
        var tables = MasterWorld.Build(contentFolder, month).Files;
        var bundle = new BundleWriter();
        foreach (var (name, json) in tables)
            bundle.Data(name, json);
        foreach (var old in kept.GetFiles())
            old.Delete();
        SafeFile.Write(file, bundle.ToBytes());
        return tables;
    }

    public IReadOnlyList<Notice> Notices(DateTime month) => NewsTable.Read(new(contentFolder, new Month(month)));

    string FinishedFile => Path.Combine(folder, "finished.json");

    void Build()
    {
        FileStream? turn = null;
        try
        {
            turn = WaitForTurn();
            shelf.Load();
            if (
                ReadFinished() is { } finished
                && (finished.Sources, finished.Keys) == (sources.Value, keys)
                && shelf.HasCatalog(finished.Version)
                && shelf.IsWhole
                && shipped.IsWhole
            )
            {
                version = finished.Version;
                title.SetResult(version);
                ready.SetResult();
                return;
            }
            builder.List();
            string first = version = builder.Build(WorldStage.Title, leaving.Token);
            title.SetResult(first);
            string whole = builder.Build(WorldStage.Everything, leaving.Token);
            shipped.Write(builder.Shipped());
            version = whole;
            builder.Tidy(first, whole);
            if (builder.IsWhole)
                SafeFile.Write(FinishedFile, JsonSerializer.Serialize(new Finished(sources.Value, keys, whole)));
            ready.SetResult();
        }
        catch (OperationCanceledException)
        {
            title.TrySetCanceled();
            ready.TrySetCanceled();
        }
        catch (Exception fault)
        {
            tell(fault.ToString());
            title.TrySetException(fault);
            ready.TrySetException(fault);
        }
        finally
        {
            if (turn != null)
                KeepShelf();
            turn?.Dispose();
            builder.Rest();
        }
    }

    /// <summary>Games that share the folder build one after another, so that none deletes what another has just made.</summary>
    FileStream WaitForTurn()
    {
        string file = Path.Combine(folder, "building");
        while (true)
            try
            {
                return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                leaving.Token.WaitHandle.WaitOne(TimeSpan.FromMilliseconds(50));
                leaving.Token.ThrowIfCancellationRequested();
            }
    }

    /// <summary>A full disk costs the next start some time, not this one its life.</summary>
    void KeepShelf()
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

    Finished? ReadFinished()
    {
        try
        {
            return File.Exists(FinishedFile) ? JsonSerializer.Deserialize<Finished>(File.ReadAllText(FinishedFile)) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>What is made so far stays for the next start.</summary>
    public void Dispose()
    {
        leaving.Cancel();
        thread.Join();
    }
}

public sealed record WorldOptions
{
    public string ContentFolder { get; init; } = Content.Delivered;
    public IReadOnlyList<WorldPart> Parts { get; init; } = WorldParts.All;

    /// <summary>Hears of content that could not be made.</summary>
    public Action<string> Tell { get; init; } = static text => Console.Error.WriteLine(text);
}
