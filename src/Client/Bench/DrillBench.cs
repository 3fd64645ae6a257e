/*
 * Opens a scene with one drill, moves on to a second drill and times that change, then takes the
 * median time and the mean allocation of the second drill's frames. The figures are yielded one by
 * one, so each measurement runs only when the caller asks for the next figure.
 */
using System.Diagnostics;
using QV.Tools;

namespace Client;

/// <summary>Measures a drill with three players and a ball, and the change to the next drill.</summary>
static class DrillBench
{
    const int Frames = 480;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", ScenePracticePresenter.Preview, "--args", "Dash,3,Center,Success,false");
        game.Settle(1);
        var preview = game.App.Scenes.Find<ScenePracticePresenter>()!;
        long start = Stopwatch.GetTimestamp();
        for (var loading = preview.GoForwardAsync(new("Balltouch")); !loading.IsCompleted; )
            game.Frame();
        game.Frame();
        yield return new("from one drill to the next", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", 1000);
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        yield return new("a drill's frame", Bench.Median(Frames, game.Frame), "ms", 8);
        // The division is between whole numbers, so fewer than 480 bytes over all the frames count
        // as 0.
        yield return new("what such a frame allocates", (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames, "bytes", 0);
    }
}
