using Game.Tests.Net;
using QV.Common;
using QV.Utility;
using static QV.Common.GameConfig;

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
        Frames(1);
        Assert.Equal(sharpness, App.Drawing.World.Sharpness, 0.001f);
    }
}
