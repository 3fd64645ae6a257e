/*
 * Checks the camera and light controls of the model viewer without a view. The tests give the
 * model orders and drags and then read its reactive properties, either through subscriptions that
 * write to a shared list or directly. What a drag moves depends on OperationMode, so the mode is
 * set before the drag that counts.
 */
using QV.PreviewTool;
using R3;
using static QV.PreviewTool.ModelViewerModel;

namespace Game.Tests.Tools;

public sealed class ModelViewerTests : AppTest
{
    readonly ModelViewerModel model = new();
    readonly List<string> told = [];

    /// <summary>
    /// Takes the distance as a share of the screen. The middle point lies far off the path, and the
    /// expected results follow from the first and last points alone.
    /// </summary>
    void Drag(float right, float up) => model.Drag([new(100, 100), new(7, 7), new(100 + right * Screen.Width, 100 + up * Screen.Height)]);

    [Fact]
    public void Equal_orders_act_again()
    {
        // Skip(1) drops the value that a reactive property hands over on subscribing.
        model.CameraAngle.Skip(1).Subscribe(angle => told.Add($"camera {angle}"));
        model.LightRotate.Skip(1).Subscribe(angles => told.Add($"light {angles.Y:0}"));
        model.SetCameraPosition(CameraDirection.Back);
        model.SetCameraPosition(CameraDirection.Back);
        Drag(0.1f, 0);
        model.OperationMode = Operation.Light;
        Drag(0.1f, 0);
        Drag(0.1f, 0);
        Assert.Equal(["camera 180", "camera 180", "light -30", "light -30"], told);
    }

    /// <summary>
    /// The camera circles (0, 1, 0) at a distance of 3, and a tenth of the screen turns it by 30
    /// degrees. From the left side, 0.3 to the right is a quarter turn to the back. 0.1 upwards
    /// lowers it by 3 * sin 30 = 1.5 to a height of -0.5 and leaves 3 * 0.866 behind the model.
    /// </summary>
    [Fact]
    public void A_drag_goes_on_from_the_side_that_was_chosen()
    {
        model.OperationMode = Operation.Camera;
        Drag(0, 0);
        Assert.True(Vector3.Distance(new(0, 1, 3), model.CameraPosition.Value) < 0.001f);
        model.SetCameraPosition(CameraDirection.SideL);
        Drag(0.3f, 0.1f);
        Assert.True(Vector3.Distance(new(0, -0.5f, -3 * 0.866f), model.CameraPosition.Value) < 0.01f, $"{model.CameraPosition.Value}");
    }
}
