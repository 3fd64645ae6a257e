using QV.Contracts;
using SkiaSharp;

namespace QV;

/// <summary>Saves a part of a screen as a picture that the player can share.</summary>
public static class ScreenShotCapture
{
    const string ImageName = "image.png";

    /// <summary>The file of the last picture, which the next one replaces.</summary>
    public static string ImagePath => Path.Combine(GameFiles.Folder.Temporary, "screen_shot", ImageName);

    /// <summary>Draws objects that are in no scene into a picture file of this size, and destroys them.</summary>
    /// <returns>The file, or null if it could not be written; the player has then been told.</returns>
    public static async Task<string?> Capture(SceneObject tree, int width, int height, CancellationToken token)
    {
        var picture = await Draw(tree, width, height, token);
        try
        {
            await App.Current.Jobs.Run(() => Save(picture, width, height), token);
            return ImagePath;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Error($"The picture could not be written: {fault.Message}");
            if (QVConstants.App.File.IsStorageFull(fault))
                await TellThatStorageIsFull(token);
            return null;
        }
    }

    static async Task<byte[]> Draw(SceneObject tree, int width, int height, CancellationToken token)
    {
        var renderer = App.Current.Drawing.Renderer;
        var target = renderer.CreateTarget(width, height);
        var canvas = SceneObject.Flat("ScreenShot", new Canvas { Target = target, TakesHits = false });
        canvas.AddChild(tree);
        canvas.Show();
        try
        {
            await Wait.EndOfFrame(token);
            return renderer.Read(target);
        }
        finally
        {
            canvas.Destroy();
            renderer.Release(target);
        }
    }

    /// <summary>Saves the pixels. Areas on which nothing was drawn become black.</summary>
    static void Save(byte[] pixels, int width, int height)
    {
        using var image = SKImage.FromPixelCopy(new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(ImagePath)!);
        SafeFile.Write(ImagePath, data.AsSpan());
    }

    public static async Task TellThatStorageIsFull(CancellationToken token)
    {
        var texts = TextManager.Instance;
        if (DialogManager.Instance.GetDialog(QVConstants.App.CommonDialog.DIALOG) is { } dialog)
            await dialog.Ask(
                texts.GetText("INSUFFICIENT_STORAGE_CAPACITY_TITLE"),
                texts.GetText("INSUFFICIENT_STORAGE_CAPACITY"),
                [texts.GetText("INSUFFICIENT_STORAGE_BUTTON")],
                token
            );
    }
}
