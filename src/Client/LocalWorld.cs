using QV.Contracts;
using QV.LocalServer;
using QV.World;

namespace Client;

/// <summary>The sample world and its server, inside this process. They start beside the first screens and end with the game.</summary>
sealed class LocalWorld : IAsyncDisposable
{
    readonly SampleWorld world;
    readonly Task<GameServer> server;

    public LocalWorld(DataFolder folder, SharedSecrets secrets, int port = 0)
    {
        world = SampleWorld.Open(folder, secrets);
        server = GameServer.Start(folder, new() { World = world, Port = port });
    }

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
