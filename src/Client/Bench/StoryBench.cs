/*
 * Opens one episode twice by scene navigation, then a built-in script with five characters, and
 * measures frames while its line is on screen. The local function Open navigates, times the
 * opening and lets the game settle, so that each step begins from a resting scene. The figures are
 * made lazily, in the order in which the caller takes them.
 */
using System.Diagnostics;
using QV;
using QV.ADV;
using QV.UI;
using Tarnwick;

namespace Client;

/// <summary>Measures how fast a downloaded episode opens, and a frame of its fullest stage.</summary>
static class StoryBench
{
    const int Episode = 10001;
    const int Frames = 150;
    const string FivePeople =
        "[import path=house][wear training][place beach][minato in 1][riku in 2][sota in 3][wataru in 4][gaku in 5]"
        + "[textAreaShow][anim2dSpeaker id=sota duration=60][sota plate]負けた日の海は、なぜか静かだろ\\nだから、ここで息を整える";

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", SceneConstants.HOME, "--player", "veteran");
        var driver = new Driver();
        game.Settle(1);
        yield return new("an episode opens, with its downloads", Open(Episode), "ms", 0);
        yield return new("an episode opens", Open(Episode), "ms", 1500);
        Open(new TextAsset("five people", System.Text.Encoding.UTF8.GetBytes(FivePeople)));
        driver.Until("the line", () => driver.Shows("負けた日"));
        var before = Environment.CpuUsage.TotalTime;
        yield return new("story, five people and a line being typed", Bench.Median(Frames, game.Frame), "ms", 12);
        yield return new("its processor time, all threads", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames, "ms", 0);

        // From the covered screen to the script's start, on the real clock.
        double Open(object selection)
        {
            // After the first call a controller may still be there, so the new scene is recognised
            // by a change from this one. A change to null counts too, so the clock may start
            // before the new controller exists.
            var old = game.App.Scenes.Find<AdvController>();
            Navigation.Go(SceneConstants.ADVSCENE, new AdvArgs(selection)).Forget();
            driver.Until("the cover", () => game.App.Scenes.Find<AdvController>() != old);
            long start = Stopwatch.GetTimestamp();
            driver.Until("the script", () => game.App.Scenes.Find<AdvController>()?.Script != null);
            double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Settling comes after the time is taken, so it does not count.
            driver.Settle();
            return time;
        }
    }
}
