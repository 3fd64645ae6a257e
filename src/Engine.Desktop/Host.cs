/*
 * Drives the app's frames, either in a loop tied to a window or once for a picture. Run passes the
 * window's pauses, redraw requests and focus on to the app until the window closes or the app
 * quits. Capture draws one frame and copies its pixels, which Save writes as a PNG.
 */
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>Runs the app in a window, and captures screenshots.</summary>
public static class Host
{
    public static void Run(App app, Window window)
    {
        window.Paused += app.SetPaused;
        window.Exposed += app.Drawing.RedrawAll;
        using var pacer = new FramePacer(app);
        while (!window.IsClosed && !app.Quitting.IsCancellationRequested)
        {
            app.HasFocus = window.HasFocus;
            pacer.Frame(window.IsMinimized);
        }
        window.Exposed -= app.Drawing.RedrawAll;
        window.Paused -= app.SetPaused;
    }

    public static void Save(App app, string file)
    {
        using var image = Capture(app);
        Save(image, file);
    }

    /// <summary>Draws the screen and reads it back.</summary>
    public static SKImage Capture(App app)
    {
        bool wasHidden = app.Drawing.IsHidden;
        // Drawing is unhidden for this one frame only; the previous setting returns before the
        // pixels are read.
        app.Drawing.IsHidden = false;
        app.Drawing.RedrawAll();
        app.Frame(0);
        app.Drawing.IsHidden = wasHidden;
        var (width, height) = app.Drawing.Size;
        var pixels = app.Drawing.Renderer.Read(null);
        return SKImage.FromPixelCopy(new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
    }

    public static void Save(SKImage image, string file)
    {
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        // The full path gives even a bare name such as a.png a folder. Existing folders are kept,
        // an existing file is overwritten.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var output = File.Create(file);
        data.SaveTo(output);
    }
}
