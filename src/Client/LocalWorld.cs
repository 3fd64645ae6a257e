using QV.Contracts;
using QV.LocalServer;
using QV.World;

namespace Client;

/// <summary>The sample world and its server, inside this process. They run beside the first screens and end with the game.</summary>
sealed class LocalWorld : IAsyncDisposable
{
    readonly TaskCompletionSource begun = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly Task<SampleWorld> world;
    SampleWorld? opened;
    DataLoss? loss;

    /// <param name="seed">Makes the server's draws repeatable.</param>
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
        // A shared world is enciphered with the keys of the data folder that it lies in. A server's remote players bring their own.
        return options.WantsServerOnly ? own : own.WithAssetKeysOf(SharedSecrets.Load(new(Path.GetDirectoryName(folder.World)!)));
    }

    /// <summary>The keys with which a client reads this world.</summary>
    public SharedSecrets Secrets { get; }

    /// <summary>The assets that come with the game. They are made with the world, and lie in its folder.</summary>
    public string ShippedStore { get; }

    /// <summary>Begins to make both, beside the caller. Whoever asked for them earlier has waited for this.</summary>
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

    /// <summary>The server's clock. Tests move it on.</summary>
    public ShiftedClock Clock { get; } = new();

    public sealed class ShiftedClock : TimeProvider
    {
        public TimeSpan Shift { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Shift;
    }

    /// <summary>For tests, which let it fail and recover while somebody plays.</summary>
    public Task<GameServer> Server { get; }

    /// <summary>Ends when everything that the world offers is made.</summary>
    public Task Ready { get; }

    async Task UntilReady() => await (await world.ConfigureAwait(false)).Ready;

    public bool IsStarting => !Ready.IsCompleted || !Server.IsCompleted;

    /// <summary>Hears, on any thread, of faults inside the server and of content that could not be made.</summary>
    public Action<string> Failed { get; set; } = Console.Error.WriteLine;

    public float Progress => opened?.Progress ?? 0;

    /// <summary>The base of all calls, once the server may be asked.</summary>
    public async Task<string> Open()
    {
        var started = await Server;
        await (await world).TitleReady;
        loss = started.Loss;
        return started.Address;
    }

    /// <summary>What this start has lost of the players' data. It is told once.</summary>
    public DataLoss? TakeLoss()
    {
        var told = loss;
        loss = null;
        return told;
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
