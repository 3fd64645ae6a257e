using System.Diagnostics;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>Runs the app in a window, or until one picture is done.</summary>
public static class Host
{
    /// <summary>Seconds on the wall: the first picture of all may have to wait for a whole world.</summary>
    const double LongestWaitForPicture = 300;

    public static void Run(App app, Window window)
    {
        window.Paused += app.SetPaused;
        long last = Stopwatch.GetTimestamp();
        while (!window.IsClosed && !app.Quitting.IsCancellationRequested)
        {
            long now = Stopwatch.GetTimestamp();
            long drawn = app.Drawing.Drawn;
            app.Frame(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
            // Showing a frame waits for the display. When there was nothing to show, wait here until something is
            // posted or the next frame is due.
            if (app.Drawing.Drawn == drawn || window.IsMinimized)
                app.Posts.WaitForPost(TimeSpan.FromSeconds(1 / 60.0) - Stopwatch.GetElapsedTime(now));
        }
        window.Paused -= app.SetPaused;
    }

    /// <summary>Draws until everything on the screen is ready, then writes the picture.</summary>
    public static void Shoot(App app, string file, double settleSeconds = 1)
    {
        double ready = -1;
        var watch = Stopwatch.StartNew();
        while (ready < 0 || app.Clock.RealNow < ready + settleSeconds)
        {
            app.Frame(1 / 60.0);
            if (!app.IsSettled)
            {
                // Server and disk need time that frames do not give.
                app.Posts.WaitForPost(TimeSpan.FromMilliseconds(app.Jobs.Count > 0 ? 50 : 2));
                ready = -1;
            }
            else if (ready < 0)
                ready = app.Clock.RealNow;
            if (watch.Elapsed.TotalSeconds > LongestWaitForPicture)
            {
                app.Log.Warn("The screen never came to rest; the picture shows it as it is");
                break;
            }
        }
        Save(app, file);
    }

    public static void Save(App app, string file)
    {
        app.Drawing.Spoil();
        app.Frame(0);
        var (width, height) = app.Drawing.Size;
        var pixels = app.Drawing.Renderer.Read(null);
        using var image = SKImage.FromPixelCopy(new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var output = File.Create(file);
        data.SaveTo(output);
    }
}
