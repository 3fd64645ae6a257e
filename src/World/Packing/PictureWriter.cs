using Tarnwick;

namespace QV.World;

/// <summary>Paints and encodes the pictures in bundles.</summary>
public static class PictureWriter
{
    // Light compression: the files never leave this machine, so time counts more than size.
    static readonly SKPngEncoderOptions fast = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 1);

    /// <param name="scale">Pixels per canvas unit.</param>
    public static PictureContent Paint(int width, int height, Action<SKCanvas> paint, float scale = 1)
    {
        var size = new SKImageInfo(
            (int)MathF.Ceiling(width * scale),
            (int)MathF.Ceiling(height * scale),
            SKColorType.Rgba8888,
            SKAlphaType.Premul
        );
        using var bitmap = new SKBitmap(size);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Scale(scale);
            paint(canvas);
        }
        return Encode(bitmap, scale);
    }

    public static PictureContent Encode(SKBitmap bitmap, float pixelsPerUnit = 1)
    {
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(fast) ?? throw new InvalidOperationException("The picture cannot be encoded");
        return new(data.ToArray()) { PixelsPerUnit = pixelsPerUnit };
    }

    /// <summary>Encodes a painting. There are many, so opaque ones become JPEG files, which are small and quickly made.</summary>
    public static PictureContent EncodePainting(SKImage painting, float pixelsPerUnit = 1)
    {
        using var pixels = painting.PeekPixels();
        using var data =
            (painting.AlphaType == SKAlphaType.Opaque ? painting.Encode(SKEncodedImageFormat.Jpeg, 90) : pixels.Encode(fast))
            ?? throw new InvalidOperationException("The painting cannot be encoded");
        return new(data.ToArray()) { PixelsPerUnit = pixelsPerUnit };
    }
}
