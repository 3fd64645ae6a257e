using System.Diagnostics;
using Engine.Desktop;
using QV;
using QV.ADV;
using QV.Contracts;
using QV.UI;
using Tarnwick;

namespace Client;

/// <summary>How soon an episode whose files are on the device shows, and a frame of the fullest stage.</summary>
static class StoryBench
{
    const int Episode = 10001;
    const string FivePeople =
        "[import path=house][wear training][place beach][minato in 1][riku in 2][sota in 3][wataru in 4][gaku in 5]"
        + "[textAreaShow][anim2dSpeaker id=sota duration=60][sota plate]負けた日の海は、なぜか静かだろ\\nだから、ここで息を整える";

    public static IEnumerable<Figure> Run()
    {
        string root = Directory.CreateTempSubdirectory("bench").FullName;
        var folder = new DataFolder(root) { World = DataFolder.Default().World };
        var options = Options.Read(["--scene", SceneConstants.HOME, "--player", "veteran"]);
        var local = new LocalWorld(folder, options);
        local.Start();
        try
        {
            using var window = new Window("Bench", 1280, 720, isHidden: true);
            using var app = new App(new(window.Renderer, window));
            Launch.Start(app, options, folder, local);
            var driver = new Driver { IsStarting = () => local.IsStarting };
            driver.See(SceneConstants.HOME);
            driver.Settle();

            yield return new("an episode opens, with its downloads", Open([Episode]), "ms", 0);
            yield return new("an episode opens", Open([Episode]), "ms", 1500);
            Open([new TextAsset("five people", System.Text.Encoding.UTF8.GetBytes(FivePeople))]);
            driver.Until("the line", () => driver.Shows("負けた日"));
            yield return new("story, five people and a line", Bench.Median(150, Frame), "ms", 12);

            void Frame()
            {
                app.Frame(1 / 60.0);
                window.Renderer.Finish();
            }

            // From the covered screen to the script's start, on the real clock.
            double Open(object[] args)
            {
                var old = app.Scenes.Find<AdvController>();
                Navigation.Go(SceneConstants.ADVSCENE, args).Forget();
                driver.Until("the cover", () => app.Scenes.Find<AdvController>() != old);
                long start = Stopwatch.GetTimestamp();
                driver.Until("the script", () => app.Scenes.Find<AdvController>()?.Script != null);
                double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                driver.Settle();
                return time;
            }
        }
        finally
        {
            Task.Run(async () => await local.DisposeAsync()).GetAwaiter().GetResult();
            Directory.Delete(root, recursive: true);
        }
    }
}
