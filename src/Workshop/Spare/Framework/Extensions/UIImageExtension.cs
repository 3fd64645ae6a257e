namespace QV.Extensions;

/// <summary>Changes graphics and widgets, and ignores those that are missing.</summary>
public static class UIImageExtension
{
    public static void SetImage(this Image? image, Sprite? sprite) => image.Alive()?.Sprite = sprite;

    /// <summary>Shows all of a texture; null clears the image.</summary>
    public static void SetImage(this Image? image, Texture? texture, float pixelPerUnit = 100) =>
        image.SetImage(texture == null ? null : new TextureSprite(texture, pixelPerUnit));

    public static void SetRawImage(this RawImage? rawImage, Texture? texture, bool isSetNativeSize = false)
    {
        rawImage.Alive()?.Texture = texture;
        if (isSetNativeSize && texture != null)
            rawImage.Alive()?.Rect.Size = new(texture.Width, texture.Height);
    }

    /// <summary>Clears the image and releases its picture, which no other image may show.</summary>
    public static void UnloadAsset(this Image? image)
    {
        var sprite = image.Alive()?.Sprite;
        image.SetImage(sprite: null);
        sprite?.Dispose();
    }

    public static void SetImageNativeSize(this Image? image, Sprite? sprite)
    {
        image.SetImage(sprite);
        image.Alive()?.SetNativeSize();
    }

    public static void SetSprite(this Image? image, Sprite? sprite) => image.SetImage(sprite);

    /// <summary>The width that the image covers in the world, also when it is turned.</summary>
    public static float GetWidth(this Image? image) => image.Alive() is { } there ? Extent(there, Vector3.UnitX) : 0;

    public static float GetHeight(this Image? image) => image.Alive() is { } there ? Extent(there, Vector3.UnitY) : 0;

    static float Extent(Image image, Vector3 axis) =>
        Math.Abs(Vector3.Dot(Vector3.TransformNormal(new(image.Rect.Width, 0, 0), image.Transform.World), axis))
        + Math.Abs(Vector3.Dot(Vector3.TransformNormal(new(0, image.Rect.Height, 0), image.Transform.World), axis));

    public static void SetFillAmount(this Image? image, float amount) => image.Alive()?.FillAmount = amount;

    public static void SetTextAlpha(this Label label, float alpha) => label.Alpha = alpha;

    public static void SetValue(this Slider? slider, float value) => slider.Alive()?.Value = value;

    /// <summary>Scrolls to a place between the start (0) and the end (1) in each direction; vertically 1 is the top.</summary>
    public static void ResetPosition(this ScrollView? scrollView, float v, float h) => scrollView.Alive()?.NormalizedPosition = new(h, v);
}
