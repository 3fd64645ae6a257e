using QV.Contracts;
using QV.LocalServer;
using QV.World;

namespace Client;

/// <summary>Runs the server without a client, until it is interrupted.</summary>
static class ServerOnly
{
    public static async Task Run(DataFolder folder, Options options)
    {
        using var world = SampleWorld.Open(folder, SharedSecrets.Load(folder));
        await world.TitleReady;
        await using var server = await GameServer.Start(
            folder,
            new()
            {
                World = world,
                Port = options.Port,
                IsDeveloper = options.IsDeveloper,
            }
        );
        foreach (var (call, fault) in options.Faults)
            server.Faults.Set(call, fault);
        Console.WriteLine(server.Address);
        var end = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Console.CancelKeyPress += (_, pressed) =>
        {
            pressed.Cancel = true;
            end.TrySetResult();
        };
        await end.Task;
    }
}
