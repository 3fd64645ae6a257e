/*
 * Checks that screenshots and render targets end up as picture files of the requested or fixed
 * size, and how a failure is reported. Capture runs over several frames, so RunUntil drives it to
 * its result, while RenderTextureCapture has written its file when it returns.
 */
using Game.Tests.Net;
using QV;
using QV.Utility;
using SkiaSharp;
using Tollbeck;

namespace Game.Tests.Framework;

public sealed class CaptureTests : NetTest
{
    [Fact]
    public void A_part_of_the_screen_becomes_a_picture()
    {
        var file = RunUntil(ScreenShotCapture.Capture(SceneObject.Flat("Card", new Image()), 64, 48, default));
        using var picture = SKBitmap.Decode(file);
        Assert.Equal((64, 48), (picture.Width, picture.Height));
        Assert.Equal(SKColors.Black, picture.GetPixel(1, 1));
    }

    [Fact]
    public void A_render_target_is_written_at_the_fixed_size()
    {
        var capture = new ScreenCapture { RenderTextureRef = App.Drawing.Renderer.CreateTarget(30, 20) };
        string file = Path.Combine(GameFiles.Folder.Temporary, "capture.png");
        // An empty path writes nothing and leaves IsSave false.
        capture.RenderTextureCapture("");
        Assert.False(capture.IsSave);
        capture.RenderTextureCapture(file);
        using var picture = SKBitmap.Decode(file);
        // The 30 by 20 target is scaled up to the fixed 960 by 640.
        Assert.Equal((960, 640, true), (picture.Width, picture.Height, capture.IsSave));
    }

    [Fact]
    public void A_picture_that_cannot_be_written_is_no_picture()
    {
        // An older picture must not pass for the new one.
        string old = RunUntil(ScreenShotCapture.Capture(SceneObject.Flat("Card"), 8, 8, default))!;
        Directory.Delete(Path.GetDirectoryName(old)!, recursive: true);
        // A file with the folder's name keeps the folder from being made again, so writing must
        // fail, and the result is null rather than the old path.
        File.WriteAllText(Path.GetDirectoryName(old)!, "in the way");
        Assert.Null(RunUntil(ScreenShotCapture.Capture(SceneObject.Flat("Card"), 8, 8, default)));
    }
}
