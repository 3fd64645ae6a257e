using Engine.Desktop;
using QV;
using QV.Contracts;
using Tollbeck;

namespace Client;

/// <summary>The home screen of a new player, where the game stands most of the time: only one person moves.</summary>
static class HomeBench
{
    const double GreetingSeconds = 6;

    public static IEnumerable<Figure> Run()
    {
        string root = Directory.CreateTempSubdirectory("bench").FullName;
        var folder = new DataFolder(root) { World = DataFolder.Default().World };
        var local = new LocalWorld(folder, Options.Read([]));
        local.Start();
        try
        {
            using var window = new Window("Bench", 1280, 720, isHidden: true);
            using var app = new App(new(window.Renderer, window));
            Launch.Start(app, Options.Read(["--scene", SceneConstants.HOME]), folder, local);
            void Frame()
            {
                app.Frame(1 / 60.0);
                window.Renderer.Finish();
            }
            for (double rest = GreetingSeconds; rest > 0; rest = app.IsSettled ? rest - 1 / 60.0 : GreetingSeconds)
            {
                Frame();
                if (!app.IsSettled)
                    app.Posts.WaitForPost(TimeSpan.FromMilliseconds(5));
            }
            DialogManager.Instance.HideAll();
            for (int i = 0; i < 60; i++)
                Frame();
            yield return new("home, one person moves", Bench.Median(300, Frame), "ms", 5);
            GC.Collect();
            yield return new("memory at home", Environment.WorkingSet / 1048576.0, "MB", 400);
        }
        finally
        {
            Task.Run(async () => await local.DisposeAsync()).GetAwaiter().GetResult();
            Directory.Delete(root, recursive: true);
        }
    }
}
