using System.Diagnostics;
using Art.World3D;
using Engine.Desktop;

namespace Client;

/// <summary>A highlight with twelve moving players before full stands.</summary>
static class WorldBench
{
    public static IEnumerable<Figure> Run()
    {
        using var window = new Window("Bench", 1280, 720, isHidden: true);
        using var app = new App(new(window.Renderer, window));
        long start = Stopwatch.GetTimestamp();
        var making = Highlight.Create(CancellationToken.None);
        while (!making.IsCompleted)
        {
            app.Frame(0);
            app.Posts.WaitForPost(TimeSpan.FromMilliseconds(20));
        }
        var highlight = making.GetAwaiter().GetResult();
        highlight.Object.Show();
        yield return new("twelve players and a stadium made", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", 0);

        void Frame()
        {
            app.Frame(1 / 60.0);
            window.Renderer.Finish();
        }
        foreach (int samples in (int[])[4, 0])
        {
            highlight.Camera.Samples = samples;
            highlight.Start(0);
            for (int i = 0; i < 20; i++)
                Frame();
            long before = GC.GetAllocatedBytesForCurrentThread();
            // As long as the first cut lasts, in which all twelve play.
            double time = Bench.Median(180, Frame);
            long used = GC.GetAllocatedBytesForCurrentThread() - before - 180 * 8 - 200;
            yield return new(samples > 0 ? "3D frame, smooth edges" : "3D frame, edges with steps", time, "ms", 16);
            yield return new("allocation in a 3D frame", Math.Max(used, 0) / 180.0, "bytes", 1);
        }
    }
}
