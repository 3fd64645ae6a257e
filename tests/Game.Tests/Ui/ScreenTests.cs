/*
 * Tests how the picture adapts to the device: the sharpness of the world by window width and
 * stored quality, and the scale and offsets of the canvas by screen shape and notch.
 */
using Game.Tests.Net;
using QV.Common;
using QV.UI;
using QV.Utility;

namespace Game.Tests.Ui;

public sealed class ScreenTests : NetTest
{
    [Theory]
    [InlineData(1280, 20, 0.9f)]
    [InlineData(1600, 30, 1)]
    [InlineData(3200, 30, 0.5f)]
    [InlineData(3200, 40, 1)]
    [InlineData(3200, 25, 0.5f)] // no choice of the game: as if nothing had been chosen
    public void Wide_windows_and_low_quality_draw_the_world_with_fewer_pixels(int width, int stored, float sharpness)
    {
        PlayerPrefsUtility.Instance.SetInt("DEVICE_SCREENSIZE_SETTING", stored);
        ScreenController.InitializeScreenSize();
        ((RecordingRenderer)App.Drawing.Renderer).Size = (width, 900);
        // The size changes after InitializeScreenSize, so the sharpness has to follow it with the
        // next frame.
        Frames(1);
        Assert.Equal(sharpness, App.Drawing.World.Sharpness, 0.001f);
    }

    /// <summary>
    /// At 1440 x 1080 the width decides: 1440 / 1920 = 0.75, and the cover is 1920 / 1440 = 1.3333.
    /// At 2400 the height decides, and the cover is 2400 / 1920 = 1.25.
    /// </summary>
    [Theory]
    [InlineData(1440, 1080, 0, 0, 0.75f, 1.3333f, 0)]
    [InlineData(1920, 1080, 0, 1, 1, 1, 0)]
    [InlineData(2340, 1080, 0, 1, 1, 1.21875f, 0)]
    [InlineData(2400, 1080, 100, 1, 1, 1.25f, 35)]
    public void Devices_of_other_shapes_show_the_whole_canvas_beside_their_notch(
        int width,
        int height,
        int notch,
        float match,
        float scale,
        float cover,
        float aside
    )
    {
        var safe = new SafeArea(new(width, height), new(notch, 0, width - notch, height));
        Assert.Equal(match, CanvasScalerUtility.GetMatchWidthOrHeight(safe.Screen));
        Assert.Equal(scale, CanvasScalerUtility.GetScaleFactor(safe), 0.001f);
        Assert.Equal(cover, OutCanvasScaleUtility.ToOutScaleAspect(safe, isMax: true), 0.001f);
        Assert.Equal((notch > 0, notch * 0.7f / width), (safe.IsNotch, safe.AnchorMin.X));
        // Seven tenths of a notch of 100 are kept free, 70, and the centre shifts by half of that,
        // 35.
        Assert.Equal(-aside, OutCanvasScaleUtility.ToOutCanvasSafeAreaPosition(default, safe).X, 0.01f);
    }
}
