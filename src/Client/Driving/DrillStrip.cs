using Engine.Desktop;
using QV.Tools;
using R3;
using SkiaSharp;
using Tollbeck;

namespace Client;

/// <summary>Plays a drill in the preview scene, and writes twelve of its frames into one picture, with their times.</summary>
static class DrillStrip
{
    const int Columns = 3;
    const int Rows = 4;
    const int Width = 632;
    const int Height = 267;

    /// <summary>The seconds between two captured frames, of which some are chosen.</summary>
    const float Step = .2f;

    /// <summary>The seconds for which the result of the drill is captured.</summary>
    const float Afterwards = 1.4f;

    /// <param name="what">The scene's arguments: "Dash,3,Left,Fail".</param>
    /// <param name="span">The part to show in seconds; null shows the whole drill and its result.</param>
    public static void Shoot(Driver driver, string what, string file, (float From, float To)? span)
    {
        driver.See(ScenePracticePresenter.Preview);
        var preview = driver.App.Scenes.Find<ScenePracticePresenter>() ?? throw new DriverException("The scene has not opened.");
        var loading = preview.GoForwardAsync(SceneArgs.Read<PracticePreviewArgs>(Options.ReadArgs(what)));
        driver.Until("the drill", () => loading.IsCompleted);
        double start = Time.Now;
        double end = span?.To ?? Performances.Drills.PracticeBase.TimeLimit;
        double step = span is { } part ? (part.To - part.From) / (Columns * Rows - 1) : Step;
        using var watch = loading
            .GetAwaiter()
            .GetResult()
            .OnCompletedAsObservable.Subscribe(_ => end = span?.To ?? Time.Now - start + Afterwards);
        var frames = new List<(double Time, SKImage Image)>();
        // Only the frames that are kept are drawn.
        driver.App.Drawing.IsHidden = true;
        for (double time = span?.From ?? 2 * Step; time <= end + .001; time += step)
        {
            while (time - (Time.Now - start) is > .001 and var rest)
                driver.App.Frame(Math.Min(rest, 1 / 60.0));
            frames.Add((time, Host.Capture(driver.App)));
        }
        driver.App.Drawing.IsHidden = false;
        FrameSheet.Write(
            [.. Enumerable.Range(0, Columns * Rows).Select(i => frames[i * (frames.Count - 1) / (Columns * Rows - 1)])],
            Columns,
            new(Width, Height),
            file
        );
        frames.ForEach(static frame => frame.Image.Dispose());
    }
}
