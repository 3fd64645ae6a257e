/*
 * Builds a highlight in a hidden window, then measures the time and allocation of its frames,
 * first with four samples and then with none. Both passes play the same cut from its start, so
 * their figures can be compared.
 */
using System.Diagnostics;
using Art.World3D;
using Engine.Desktop;

namespace Client;

/// <summary>A highlight with twelve moving players before full stands.</summary>
static class WorldBench
{
    const int Frames = 180;

    public static IEnumerable<Figure> Run()
    {
        using var window = new Window("Bench", 1280, 720, isHidden: true);
        using var app = new App(new(window.Renderer, window));
        long start = Stopwatch.GetTimestamp();
        var making = Highlight.Create(CancellationToken.None);
        while (!making.IsCompleted)
        {
            // Frames of zero length let the loading go on without advancing the game's time.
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
            // The first cut, in which all twelve play; once before, so that whoever comes near has his models.
            highlight.Start(0);
            Bench.Median(Frames, Frame);
            // Back to the start, so that the measured frames repeat those just played as a
            // warm-up.
            highlight.Start(0);
            long before = GC.GetAllocatedBytesForCurrentThread();
            double time = Bench.Median(Frames, Frame);
            // Deducts a fixed allowance of 180 * 8 + 200 = 1,640 bytes. A smaller total turns
            // negative, which Math.Max below reports as 0.
            long used = GC.GetAllocatedBytesForCurrentThread() - before - Frames * 8 - 200;
            yield return new(samples > 0 ? "3D frame, smooth edges" : "3D frame, edges with steps", time, "ms", 16);
            yield return new("allocation in a 3D frame", Math.Max(used, 0) / (double)Frames, "bytes", 1);
        }
    }
}
