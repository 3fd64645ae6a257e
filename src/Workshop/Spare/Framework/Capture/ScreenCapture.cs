using QV.Contracts;
using SkiaSharp;

namespace Tollbeck;

/// <summary>Saves the content of a render target as a PNG file of a fixed size.</summary>
public sealed class ScreenCapture : Component
{
    const int WriteWidth = 960;
    const int WriteHeight = 640;

    public required Texture RenderTextureRef { get; init; }

    /// <summary>The last picture that was written.</summary>
    public Sprite? CapturedTexture { get; private set; }
    public bool IsSave { get; private set; }

    public void RenderTextureCapture(string saveCapturePath)
    {
        if (saveCapturePath == "")
            return;
        using var whole = RenderTextureRef.ToTexture2D(SKAlphaType.Opaque);
        using var scaled = TextureScale.Bilinear(whole, WriteWidth, WriteHeight);
        using var png = scaled.Encode(SKEncodedImageFormat.Png, 100);
        CapturedTexture = ConversionTexture(png.ToArray());
        SafeFile.Write(saveCapturePath, png.AsSpan());
        IsSave = true;
    }

    /// <summary>Decodes a PNG or JPEG file; null for other data.</summary>
    public static Sprite? ConversionTexture(byte[] bytes) => SKBitmap.Decode(bytes) is { } bitmap ? new PictureSprite(bitmap) : null;
}
