/*
 * Opens the model test scene on another page, switches to the stadium and reports how long that
 * took, then measures frames once the scene has settled. Processor time covers all threads of the
 * process, while allocation counts this thread only.
 */
using QV.Tools;

namespace Client;

/// <summary>Measures twelve moving players in a full stadium, loaded as for a match.</summary>
static class PeopleBench
{
    const int Frames = 180;
    const int OtherPage = 6;
    const int StadiumPage = 4;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", nameof(ModelTest), "--page", $"{OtherPage}");
        game.Settle(1);
        var test = game.App.Scenes.Find<ModelTest>()!;
        var used = Environment.CpuUsage.TotalTime;
        // Show gets the page number less one, so 3 stands for page 4.
        for (var showing = test.Show(StadiumPage - 1); !showing.IsCompleted; game.Frame())
            game.App.Posts.WaitForPost(TimeSpan.FromMilliseconds(5));
        yield return new(
            "twelve players and a stadium fetched and loaded",
            ((StadiumExhibit)test.Shown!).LoadTime.TotalMilliseconds,
            "ms",
            1000
        );
        yield return new(
            "  processor time of all threads, with the movie",
            (Environment.CpuUsage.TotalTime - used).TotalMilliseconds,
            "ms",
            0
        );

        game.Settle(2);
        // Both counters are read anew after the settling, which keeps the loading out of the frame
        // figures.
        used = Environment.CpuUsage.TotalTime;
        long before = GC.GetAllocatedBytesForCurrentThread();
        double time = Bench.Median(Frames, game.Frame);
        // The benchmark's own list of times is no part of a frame.
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before - Frames * 8 - 200;
        yield return new("3D frame with twelve players", time, "ms", 16);
        yield return new("  processor time of all threads", (Environment.CpuUsage.TotalTime - used).TotalMilliseconds / Frames, "ms", 0);
        // The deduction of 180 * 8 + 200 = 1,640 bytes can exceed what was allocated, so a
        // negative rest counts as 0.
        yield return new("allocation in a 3D frame", Math.Max(allocated, 0) / (double)Frames, "bytes", 1);
    }
}
