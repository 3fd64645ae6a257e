using QV.Contracts;
using QV.LocalServer;
using QV.World;

namespace Client;

/// <summary>The sample world and its server, inside this process. They run beside the first screens and end with the game.</summary>
sealed class LocalWorld : IAsyncDisposable
{
    readonly DataFolder folder;
    readonly Options options;
    readonly TaskCompletionSource<SampleWorld> opened = new(TaskCreationOptions.RunContinuationsAsynchronously);
    SampleWorld? world;
    Task<GameServer>? server;

    public LocalWorld(DataFolder folder, Options options)
    {
        (this.folder, this.options) = (folder, options);
        Ready = UntilReady();
    }

    /// <summary>Begins to make both, beside the caller. Whoever asked for them earlier has waited for this.</summary>
    public void Start() => server = Task.Run(StartServer);

    async Task<GameServer> StartServer()
    {
        try
        {
            world = SampleWorld.Open(folder, SharedSecrets.Load(folder));
            opened.SetResult(world);
        }
        catch (Exception fault)
        {
            opened.SetException(fault);
            throw;
        }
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

    /// <summary>Ends when everything that the world offers is made.</summary>
    public Task Ready { get; }

    async Task UntilReady() => await (await opened.Task).Ready;

    public float Progress => world?.Progress ?? 0;

    /// <summary>The base of all calls, once the server may be asked.</summary>
    public async Task<string> Open()
    {
        await (await opened.Task).TitleReady;
        return (await server!).Address;
    }

    public async ValueTask DisposeAsync()
    {
        if (server == null)
            return;
        try
        {
            await (await server).DisposeAsync();
        }
        finally
        {
            world?.Dispose();
        }
    }
}
