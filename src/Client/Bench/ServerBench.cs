/*
 * Opens the sample world with the secrets of the default data folder and reports what
 * ServerMeasurement finds.
 */
using QV.Contracts;
using QV.LocalServer;
using QV.World;

namespace Client;

/// <summary>Measures the server inside the client's process, for a player who has everything.</summary>
static class ServerBench
{
    public static IEnumerable<Figure> Run()
    {
        var folder = DataFolder.Default();
        using var world = SampleWorld.Open(folder, SharedSecrets.Load(folder));
        // An iterator like this cannot await, so it blocks. Task.Run keeps the asynchronous work
        // from needing this blocked thread to continue.
        var measured = Task.Run(() => ServerMeasurement.Take(world)).GetAwaiter().GetResult();
        yield return new("server: start to the first answer", measured.Start, "ms", 1000);
        yield return new("server: home/top", measured.HomeTop, "ms", 20);
        yield return new($"server: user/get, all {measured.Rows} rows", measured.WholeUserGet, "ms", 100);
    }
}
