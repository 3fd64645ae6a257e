/*
 * Reads render targets into bitmaps and resizes bitmaps, leaving the source as it is.
 */
using SkiaSharp;

namespace Tollbeck;

public static class TextureUtility
{
    /// <summary>Copies a render target's pixels into a bitmap, which the caller disposes.</summary>
    public static SKBitmap ToTexture2D(this Texture texture, SKAlphaType alpha = SKAlphaType.Premul)
    {
        var bitmap = new SKBitmap(texture.Width, texture.Height, SKColorType.Rgba8888, alpha);
        // The bitmap has four bytes for each pixel, and CopyTo throws if the pixels that were read
        // need more room than that.
        App.Current.Drawing.Renderer.Read(texture).CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }
}

/// <summary>Makes resized copies of a bitmap.</summary>
public static class TextureScale
{
    public static SKBitmap Bilinear(SKBitmap texture, int newWidth, int newHeight) =>
        Resize(texture, newWidth, newHeight, SKFilterMode.Linear);

    public static SKBitmap Point(SKBitmap texture, int newWidth, int newHeight) =>
        Resize(texture, newWidth, newHeight, SKFilterMode.Nearest);

    /// <summary>
    /// Colour type and alpha are kept, but not the proportions: 1920 by 1080 made into 960 by 640
    /// is halved in width and less reduced in height.
    /// </summary>
    static SKBitmap Resize(SKBitmap texture, int width, int height, SKFilterMode filter) =>
        texture.Resize(texture.Info.WithSize(width, height), new SKSamplingOptions(filter));
}
