/*
 * Waits for the screen that asks for a tap, taps it and times each of the next 1,080 frames. They
 * are sorted, so that the slow ones show up beside the median.
 */
using System.Diagnostics;
using QV;
using QV.UI;

namespace Client;

/// <summary>Measures the drawing animation of an SSR card.</summary>
static class ScoutBench
{
    const int Frames = 60 * 18;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", SceneConstants.SCOUT_EFFECT, "--player", "veteran");
        QVButton? prompt;
        while ((prompt = game.App.Scenes.FindAll<QVButton>().FirstOrDefault(static button => button.Name == "TapScreen")) == null)
            game.Settle(0.1);
        prompt.Click();
        var times = new double[Frames];
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            game.Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        yield return new("staged SSR, median frame", times[Frames / 2], "ms", 16);
        // Index 1080 * 99 / 100 = 1069 leaves ten slower frames above it.
        yield return new("staged SSR, 99 of 100 frames", times[Frames * 99 / 100], "ms", 33);
    }
}
