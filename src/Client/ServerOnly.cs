using QV.Contracts;

namespace Client;

/// <summary>Runs the server without a client, until it is interrupted.</summary>
static class ServerOnly
{
    public static async Task Run(DataFolder folder, Options options)
    {
        using var folderLock = folder.Lock;
        await using var local = new LocalWorld(folder, options);
        local.Start();
        string address = await local.Open();
        // Players who connected before all assets exist would have to return to the title to get the others.
        await local.Ready;
        var server = await local.Server;
        if (server.Loss is { } loss)
        {
            string copy = loss.CopyFrom is { } from
                ? $"The copy from {from:g} has taken its place"
                : "There was no copy, so all players begin anew";
            Console.Error.WriteLine($"The players' file was damaged. {copy}.");
            server.ForgetLoss();
        }
        Console.WriteLine(address);
        var end = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Console.CancelKeyPress += (_, pressed) =>
        {
            pressed.Cancel = true;
            end.TrySetResult();
        };
        await end.Task;
    }
}
