using Engine.Desktop;
using QV.Contracts;
using QV.Tools;

namespace Client;

/// <summary>Twelve moving players before full stands, loaded as a match loads them.</summary>
static class PeopleBench
{
    const int Frames = 180,
        OtherPage = 6,
        StadiumPage = 4;

    public static IEnumerable<Figure> Run()
    {
        string root = Directory.CreateTempSubdirectory("bench").FullName;
        var folder = new DataFolder(root) { World = DataFolder.Default().World };
        var options = Options.Read(["--scene", nameof(ModelTest), "--page", $"{OtherPage}"]);
        var local = new LocalWorld(folder, options);
        local.Start();
        try
        {
            using var window = new Window("Bench", 1280, 720, isHidden: true);
            using var app = new App(new(window.Renderer, window));
            Launch.Start(app, options, folder, local);
            void Frame()
            {
                app.Frame(1 / 60.0);
                window.Renderer.Finish();
            }
            void Finish(Task work)
            {
                while (!work.IsCompleted || !app.IsSettled)
                {
                    Frame();
                    app.Posts.WaitForPost(TimeSpan.FromMilliseconds(1));
                }
            }
            Finish(Task.CompletedTask);
            var test = app.Scenes.Find<ModelTest>()!;
            Finish(test.Show(StadiumPage - 1));
            yield return new(
                "twelve players and a stadium fetched and loaded",
                ((StadiumExhibit)test.Shown!).LoadTime.TotalMilliseconds,
                "ms",
                1000
            );

            Bench.Median(Frames, Frame);
            long before = GC.GetAllocatedBytesForCurrentThread();
            double time = Bench.Median(Frames, Frame);
            // The benchmark's own list of times is no part of a frame.
            long used = GC.GetAllocatedBytesForCurrentThread() - before - Frames * 8 - 200;
            yield return new("3D frame with twelve players", time, "ms", 16);
            yield return new("allocation in a 3D frame", Math.Max(used, 0) / (double)Frames, "bytes", 1);
        }
        finally
        {
            Task.Run(async () => await local.DisposeAsync()).GetAwaiter().GetResult();
            Directory.Delete(root, recursive: true);
        }
    }
}
