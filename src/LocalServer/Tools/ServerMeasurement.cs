/*
 * Starts a server on an empty temporary folder and times it through a Caller. The start is timed
 * once, up to the first answer; then a veteran is added and logged in, and two requests are each
 * repeated to find their median. The folder is deleted at the end, even after a failure.
 */
using System.Diagnostics;

namespace QV.LocalServer;

/// <summary>The times for which a client waits, in milliseconds, with a player who owns everything.</summary>
public sealed record ServerMeasurement(double Start, double HomeTop, double WholeUserGet, int Rows)
{
    const int Runs = 30;

    public static async Task<ServerMeasurement> Take(IWorld world)
    {
        string root = Directory.CreateTempSubdirectory("measure").FullName;
        try
        {
            var folder = new DataFolder(root);
            long start = Stopwatch.GetTimestamp();
            await using var server = await GameServer.Start(folder, new() { World = world });
            using var caller = new Caller(server, SharedSecrets.Load(folder));
            // The start counts as finished only when a request has been answered.
            await caller.Ask<VersionCheckResponseVO>("version/check");
            double started = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            caller.Login = await server.AddVeteran();
            await caller.LogIn();
            var all = new UserGetRequestVO { data = [.. UserTable.All.Select(static table => table.Name)] };
            // Counts the elements of all array fields in the answer; null and other fields count
            // as 0.
            int rows = (await caller.Ask<UserGetResponseVO>("user/get", all)).action is { } answer
                ? typeof(UserGetVO).GetFields().Sum(field => (field.GetValue(answer) as Array)?.Length ?? 0)
                : 0;
            return new(
                started,
                await Median(() => caller.Ask<HomeTopResponseVO>("home/top", new HomeTopRequestVO())),
                await Median(() => caller.Ask<UserGetResponseVO>("user/get", all)),
                rows
            );
        }
        finally
        {
            // Caller and server are declared inside the try block, so both are disposed before
            // their folder is deleted.
            Directory.Delete(root, recursive: true);
        }
    }

    static async Task<double> Median(Func<Task> call)
    {
        var times = new double[Runs];
        for (int i = 0; i < Runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            await call();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        // With 30 sorted times this is index 15, the upper of the two middle ones.
        return times[Runs / 2];
    }
}
