using QV.AssetBundle;
using QV.AssetBundle.Downloader;
using QV.Contracts;
using Tollbeck;

namespace Game.Tests.Assets;

/// <summary>A run with a store of its own and a content server in memory.</summary>
public abstract class AssetTest : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("asset-test").FullName;
    private protected readonly ContentServer Server = new();
    protected readonly List<string> Told = [];
    AppAssetManager assets = null!;

    protected AssetTest()
    {
        Secrets = SharedSecrets.Load(DataFolder.At(folder));
        Start();
    }

    protected SharedSecrets Secrets { get; }
    protected App App { get; private set; } = null!;

    /// <summary>Tests begin work between frames, and it must come back to them.</summary>
    protected AppAssetManager Assets
    {
        get
        {
            App.Enter();
            return assets;
        }
    }
    protected string Store => Path.Combine(folder, "downloads", "asset");
    protected string[] Stored => [.. Directory.EnumerateFileSystemEntries(Store).Select(static path => Path.GetFileName(path)).Order()];

    protected void Restart()
    {
        App.Dispose();
        Start();
    }

    void Start()
    {
        App = new(new(new RecordingRenderer(1920, 1080), new NoInput())) { IsStrict = true };
        App.Log.Written += (kind, text) => Told.Add($"{kind}: {text}");
        App.SetSingle(DataFolder.At(folder));
        App.SetSingle(Secrets);
        App.SetSingle(new Transport(Server));
        assets = new(
            Path.Combine(folder, "downloads"),
            new AssetTargetFactory.EncryptorResolver(Secrets),
            new SimpleDownloader(static () => ContentServer.Root)
        );
    }

    protected void Install(string version) => Ended(Assets.UpdateVersion(version));

    protected void Ended(Task work)
    {
        for (var limit = DateTime.UtcNow.AddSeconds(20); !work.IsCompleted; App.Frame(0))
        {
            Assert.True(DateTime.UtcNow < limit, "the work does not end");
            App.Posts.WaitForPost(TimeSpan.FromMilliseconds(2));
        }
        work.GetAwaiter().GetResult();
    }

    protected T Ended<T>(Task<T> work)
    {
        Ended((Task)work);
        return work.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
