using SkiaSharp;

namespace Engine.Desktop;

/// <summary>Runs the app in a window, and takes pictures of it.</summary>
public static class Host
{
    public static void Run(App app, Window window)
    {
        window.Paused += app.SetPaused;
        var pacer = new FramePacer(app);
        while (!window.IsClosed && !app.Quitting.IsCancellationRequested)
            pacer.Frame(window.IsMinimized);
        window.Paused -= app.SetPaused;
    }

    public static void Save(App app, string file)
    {
        bool wasHidden = app.Drawing.IsHidden;
        app.Drawing.IsHidden = false;
        app.Drawing.Spoil();
        app.Frame(0);
        app.Drawing.IsHidden = wasHidden;
        var (width, height) = app.Drawing.Size;
        var pixels = app.Drawing.Renderer.Read(null);
        using var image = SKImage.FromPixelCopy(new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var output = File.Create(file);
        data.SaveTo(output);
    }
}
