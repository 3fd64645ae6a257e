/*
 * Gives each test a temporary folder, a content server in memory and an asset manager that joins
 * the two. The constructor loads the secrets and calls Start, which registers the services with
 * the app. Restart begins a new app over the same folder, server and secrets, so stored files
 * outlive it.
 */
using QV.AssetBundle;
using QV.AssetBundle.Downloader;
using QV.Contracts;
using Tollbeck;

namespace Game.Tests.Assets;

/// <summary>A run with its own asset store and a content server in memory.</summary>
public abstract class AssetTest : AppTest
{
    readonly string folder = Directory.CreateTempSubdirectory("asset-test").FullName;
    private protected readonly ContentServer Server = new();
    protected readonly List<string> Told = [];

    protected AssetTest()
    {
        Secrets = SharedSecrets.Load(DataFolder.At(folder));
        Start();
    }

    protected SharedSecrets Secrets { get; }
    protected AppAssetManager Assets { get; private set; } = null!;
    protected string Store => Path.Combine(folder, "downloads", "asset");
    /// <summary>
    /// Folders are listed beside files, by name and in order. Store must exist, or the enumeration
    /// throws.
    /// </summary>
    protected string[] Stored => [.. Directory.EnumerateFileSystemEntries(Store).Select(static path => Path.GetFileName(path)).Order()];

    protected void Restart()
    {
        StartApp();
        Start();
    }

    /// <summary>
    /// Runs once for each app, while Told stays the same list and gathers the lines of them all.
    /// </summary>
    void Start()
    {
        App.Log.Written += (kind, text) => Told.Add($"{kind}: {text}");
        App.SetSingle(DataFolder.At(folder));
        App.SetSingle(Secrets);
        App.SetSingle(new Transport(Server));
        Assets = new(
            Path.Combine(folder, "downloads"),
            new AssetTargetFactory.EncryptorResolver(Secrets),
            new SimpleDownloader(static () => ContentServer.Root)
        );
    }

    protected void Install(string version) => RunUntil(Assets.UpdateVersion(version));

    public override void Dispose()
    {
        // The base goes first, so that the app is finished with the folder before it is deleted.
        base.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
