using QV.Contracts;
using QV.LocalServer;
using QV.World;

namespace Client;

/// <summary>Runs the server without a client, until it is interrupted.</summary>
static class ServerOnly
{
    public static async Task Run(int port, bool isDeveloper, IEnumerable<(string Call, Fault Fault)> faults)
    {
        var folder = DataFolder.Default();
        using var world = SampleWorld.Open(folder, SharedSecrets.Load(folder));
        await world.TitleReady;
        await using var server = await GameServer.Start(
            folder,
            new()
            {
                World = world,
                Port = port,
                IsDeveloper = isDeveloper,
            }
        );
        foreach (var (call, fault) in faults)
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
