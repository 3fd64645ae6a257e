using QV.Contracts;
using QV.LocalServer;
using QV.World;

namespace Client;

/// <summary>The sample world and its server, inside this process. They start beside the first screens and end with the game.</summary>
sealed class LocalWorld : IAsyncDisposable
{
    readonly SampleWorld world;
    readonly Task<GameServer> server;

    public LocalWorld(DataFolder folder, Options options)
    {
        world = SampleWorld.Open(folder, SharedSecrets.Load(folder));
        server = Start(folder, options);
    }

    async Task<GameServer> Start(DataFolder folder, Options options)
    {
        var started = await GameServer.Start(
            folder,
            new()
            {
                World = world,
                Port = options.Port,
                IsDeveloper = options.IsDeveloper,
            }
        );
        foreach (var (call, fault) in options.Faults)
            started.Faults.Set(call, fault);
        return started;
    }

    /// <summary>For tests, which let it fail and recover while somebody plays.</summary>
    public Task<GameServer> Server => server;

    /// <summary>Ends when everything that the world offers is made.</summary>
    public Task Ready => world.Ready;
    public float Progress => world.Progress;

    /// <summary>The base of all calls, once the server may be asked.</summary>
    public async Task<string> Open()
    {
        var started = await server;
        await world.TitleReady;
        return started.Address;
    }

    public async ValueTask DisposeAsync()
    {
        try
        {
            await (await server).DisposeAsync();
        }
        finally
        {
            world.Dispose();
        }
    }
}
