using SkiaSharp;

namespace Engine;

/// <summary>A picture on a 3D object. It is uploaded when it is first visible.</summary>
public sealed class Surface(SKBitmap? bitmap, bool repeats = false) : IDisposable
{
    SKBitmap? source = bitmap;
    Texture? texture;
    bool isDisposed;

    /// <summary>Ends when a surface that is painted in a job can be shown.</summary>
    public Task Painted { get; private set; } = Task.CompletedTask;

    /// <summary>Creates a surface that is painted on a worker thread. Objects with it are invisible until then.</summary>
    public static Surface Paint(Func<SKBitmap> paint, bool repeats = false)
    {
        var surface = new Surface(null, repeats);
        surface.Painted = surface.Await(App.Current.Jobs.Run(paint));
        surface.Painted.Forget();
        return surface;
    }

    async Task Await(Task<SKBitmap> painting)
    {
        source = await painting;
        if (isDisposed)
            Dispose();
        else
            App.Current.Drawing.World.MarkChanged();
    }

    /// <summary>None while the surface is being painted, and after it was released.</summary>
    public Texture? Take()
    {
        if (source == null)
            return texture;
        texture = App.Current.Drawing.Renderer.CreateSurface(source.Width, source.Height, source.GetPixelSpan(), repeats);
        source.Dispose();
        source = null;
        return texture;
    }

    public void Dispose()
    {
        isDisposed = true;
        source?.Dispose();
        source = null;
        if (texture != null && App.IsRunning)
            App.Current.Drawing.Renderer.Release(texture);
        texture = null;
    }
}
