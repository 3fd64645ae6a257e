using System.Diagnostics;

namespace Engine.Desktop;

/// <summary>Runs frames in real time at the app's frame rate, also where showing a picture does not wait for the display.</summary>
public sealed class FramePacer(App app) : IDisposable
{
    const int ActiveRate = 60;
    const int IdleRate = 30;
    const int MinimizedRate = 5;

    /// <summary>
    /// The seconds after an input during which the full frame rate is kept, because lists still scroll and panels still move.
    /// </summary>
    const double ActiveSeconds = 2;

    const double SecondsBetweenLooks = 0.5;

    /// <summary>Frames start this much early, so that a display with the same rate sets the pace.</summary>
    static readonly TimeSpan Margin = TimeSpan.FromMilliseconds(1);

    /// <summary>The least time between frames. It keeps a flow that posts something in every frame from using a whole core.</summary>
    static readonly TimeSpan Shortest = TimeSpan.FromMilliseconds(4);
    long last = Stopwatch.GetTimestamp();
    readonly SpareCollector garbage = new();
    readonly BackgroundWorkers? workers = app.Drawing.Renderer.IsSoftware && OperatingSystem.IsLinux() ? new() : null;
    double activeUntil;
    double lookedAt;

    public void Dispose() => workers?.Dispose();

    int Rate =>
        app.FrameRate > 0 ? app.FrameRate
        : app.Clock.RealNow < activeUntil ? ActiveRate
        : IdleRate;

    /// <summary>
    /// Runs one frame and waits until the next is due. A minimised window is not drawn. While the picture does not change or a covered
    /// screen loads, posted work starts the next frame at once, so that a screen that loads in many steps does not wait a frame for each.
    /// </summary>
    public void Frame(bool isMinimized)
    {
        long now = Stopwatch.GetTimestamp();
        long drawn = app.Drawing.Drawn;
        app.Drawing.IsHidden = isMinimized;
        app.Frame(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
        last = now;
        if (app.Input.Events.Count > 0 || app.Input.Touches.Count > 0 || app.Jobs.Count > 0)
            activeUntil = app.Clock.RealNow + ActiveSeconds;
        var due = TimeSpan.FromSeconds(1.0 / (isMinimized ? MinimizedRate : Rate)) - Margin;
        bool isLoading = app.Drawing.IsCovered && (app.Jobs.Count > 0 || !app.Scenes.IsSettled);
        bool isStill = (app.Drawing.Drawn == drawn || isLoading) && !isMinimized;
        garbage.Run(due - Stopwatch.GetElapsedTime(now));
        bool isLookDue = app.Clock.RealNow - lookedAt > SecondsBetweenLooks;
        if (isLookDue)
            lookedAt = app.Clock.RealNow;
        workers?.Look(isLookDue);
        WaitUntil(isStill ? Shortest : due, now);
        if (isStill)
            app.Posts.WaitForPost(due - Stopwatch.GetElapsedTime(now));
    }

    void WaitUntil(TimeSpan due, long start)
    {
        // A slow frame leaves no rest, and a negative time would mean for ever.
        if (due - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } rest)
            app.Quitting.Token.WaitHandle.WaitOne(rest);
    }
}
