using QV.Contracts;
using QV.LocalServer;
using QV.World;

namespace Client;

/// <summary>The sample content and its server inside this process. They start in parallel with the first screens, and end with the game.</summary>
sealed class LocalWorld : IAsyncDisposable
{
    readonly TaskCompletionSource begun = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly Task<SampleWorld> world;
    SampleWorld? opened;

    /// <param name="seed">Makes the server's random results repeatable.</param>
    public LocalWorld(DataFolder folder, Options options, int? seed = null)
    {
        try
        {
            Secrets = LoadSecrets(folder, options);
        }
        catch (IOException fault) when (SafeFile.IsStorageFull(fault) && !options.WantsServerOnly)
        {
            // The window tells the player. Until it closes, it works with keys that are never stored.
            Secrets = SharedSecrets.Draw();
            begun.SetException(fault);
        }
        ShippedStore = Path.Combine(folder.World, Tarnwick.RuntimeConst.ShippedStoreName);
        world = OpenWorld(folder, Secrets);
        Server = StartServer(folder, options, seed);
        Ready = UntilReady();
    }

    static SharedSecrets LoadSecrets(DataFolder folder, Options options)
    {
        // The first start generates the keys. Do it here, before client and server ask for them at the same time.
        var own = SharedSecrets.Load(folder);
        // Shared content is enciphered with the keys of the data folder that contains it. Remote players of a server bring their own keys.
        return options.WantsServerOnly ? own : own.WithAssetKeysOf(SharedSecrets.Load(new(Path.GetDirectoryName(folder.World)!)));
    }

    /// <summary>The keys that a client needs for this server.</summary>
    public SharedSecrets Secrets { get; }

    /// <summary>The assets that are shipped with the game. They are built with the content, in the same folder.</summary>
    public string ShippedStore { get; }

    /// <summary>Starts to build the content and the server. Earlier requests wait for this call.</summary>
    public void Start() => begun.TrySetResult();

    async Task<SampleWorld> OpenWorld(DataFolder folder, SharedSecrets secrets)
    {
        await begun.Task.ConfigureAwait(false);
        return opened = SampleWorld.Open(folder, secrets, new() { Tell = text => Failed(text) });
    }

    async Task<GameServer> StartServer(DataFolder folder, Options options, int? seed)
    {
        var started = await GameServer.Start(
            folder,
            new()
            {
                World = await world.ConfigureAwait(false),
                Port = options.Port,
                Clock = Clock,
                Seed = seed,
                IsDeveloper = options.IsDeveloper,
                Failed = text => Failed(text),
            }
        );
        foreach (var (call, fault) in options.Faults)
            started.Faults.Set(call, fault);
        return started;
    }

    /// <summary>The server's clock, which tests can change.</summary>
    public ShiftedClock Clock { get; } = new();

    public sealed class ShiftedClock : TimeProvider
    {
        public TimeSpan Shift { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Shift;
    }

    /// <summary>For tests, which let the server fail and recover during a game.</summary>
    public Task<GameServer> Server { get; }

    /// <summary>Ends when all content is complete.</summary>
    public Task Ready { get; }

    async Task UntilReady() => await (await world.ConfigureAwait(false)).Ready;

    public bool IsStarting => !Ready.IsCompleted || !Server.IsCompleted;

    /// <summary>Called on any thread for errors inside the server and for content that could not be built.</summary>
    public Action<string> Failed { get; set; } = Console.Error.WriteLine;

    public float Progress => opened?.Progress ?? 0;

    /// <summary>Returns the base address of all requests, as soon as the server accepts them.</summary>
    public async Task<string> Open()
    {
        var started = await Server;
        await (await world).TitleReady;
        return started.Address;
    }

    public async ValueTask DisposeAsync()
    {
        if (!begun.Task.IsCompleted)
            return;
        try
        {
            await (await Server).DisposeAsync();
        }
        catch (Exception) when (!Server.IsCompletedSuccessfully)
        {
            // The server never started, and the player has been told.
        }
        finally
        {
            opened?.Dispose();
        }
    }
}
