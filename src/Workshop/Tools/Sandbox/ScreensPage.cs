/*
 * Draws one panel for each entry of the device table, two to a row, with the device's screen
 * reduced to a height of 240. Build only places the panels; Show computes a preview from the
 * device's SafeArea. The sizes come from CanvasScalerUtility and OutCanvasScaleUtility, so the
 * previews follow a change to those rules.
 */
namespace QV.Tools;

/// <summary>Shows a screen of the game on devices with other shapes: the picture fills the screen, all else avoids the notch.</summary>
sealed class ScreensPage : SceneView
{
    static readonly (string Name, SafeArea Safe)[] Devices =
    [
        ("タブレット", new(new(1440, 1080), new(0, 0, 1440, 1080))),
        ("モニター", new(new(1920, 1080), new(0, 0, 1920, 1080))),
        ("スマートフォン", new(new(2400, 1080), new(100, 0, 2300, 1080))),
        ("ワイドモニター", new(new(2560, 1080), new(0, 0, 2560, 1080))),
    ];

    protected override SceneObject Build() =>
        Group(
            "Screens",
            [
                .. Devices.Select(
                    static (device, i) => Show(device.Name, device.Safe).At(TopLeft, 60 + i % 2 * 924, 174 + i / 2 * 447, 876, 399)
                ),
            ]
        );

    static SceneObject Show(string name, SafeArea safe)
    {
        const float height = 240;
        // Two scales are at work: pixel turns device pixels into preview units (240 / 1080 =
        // 0.22), and unit does so for canvas units. Their quotient in the label is therefore the
        // plain scale factor.
        float pixel = height / safe.Screen.Y;
        float unit = CanvasScalerUtility.GetScaleFactor(safe) * pixel;
        var picture = CanvasScalerUtility.BaseCanvasSize * unit * OutCanvasScaleUtility.ToOutScaleAspect(safe, isMax: true);
        var canvas = CanvasScalerUtility.BaseCanvasSize * unit;
        var middle = safe.Position * unit;
        var screen = Group(
            "Screen",
            Image("Picture", Parts.Ground).At(Center, 0, 0, picture.X, picture.Y),
            Image("Canvas", null, Tone.Main).At(Center, middle.X, middle.Y, canvas.X, canvas.Y),
            Image("Ball", Parts.Ball).At(Center, middle.X, middle.Y, 96, 96)
        );
        // Cuts off the picture where it reaches past the device's edge.
        screen.Add(new RectMask());
        return Panel(
            name,
            Band("Name", name).At(TopLeft, -18, -27, h: 60),
            screen.At(Center, 0, 12, safe.Screen.X * pixel, height),
            Label("Size", $"{safe.Screen.X}×{safe.Screen.Y}　×{unit / pixel:0.00}", Face.Lead).At(Bottom, 0, 18, 800, 48)
        );
    }
}
