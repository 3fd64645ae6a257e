/*
 * Adds a copy of one figure to a group on each tap and shows how many there are, while a second
 * view shows a smoothed frame rate. The template must be set before a copy can be added. The
 * children of the crowd group are the only record of the copies: the newest is the last child, and
 * the label is rewritten from their number after each tap.
 */
namespace QV.Tools;

/// <summary>Shows many copies of a figure at random places, to test the speed.</summary>
public sealed class Anim2DSampleModelSpawner : SceneView
{
    /// <summary>The number of canvas orders for the figures. Further figures share the last one.</summary>
    public const int Most = 50;
    const float Zoom = 0.5f;
    readonly SceneObject crowd = Group("Crowd");
    readonly Label modelCountUi = Label("Count", "0", Face.Number, align: TextAlign.Center);
    readonly QVButton increase = Round("Increase", "plus", Kind.Go);
    readonly QVButton decrease = Round("Decrease", "minus");

    public FigureSource? ModelTemplate { get; set; }

    protected override SceneObject Build() =>
        Group(
            "Spawner",
            crowd,
            Panel("Amount", Across(24, decrease.WithSize(84, 84), modelCountUi.WithSize(120, 84), increase.WithSize(84, 84)))
                .At(Top, 0, 0, 420, 126)
                .With(new Canvas { Order = Most + 1 })
        );

    protected override void OnStarted()
    {
        OnTap(increase, IncreaseInstances);
        OnTap(decrease, DecreaseInstances);
    }

    public void OnInit() => modelCountUi.Text = "0";

    public void IncreaseInstances()
    {
        var random = App.Current.Random;
        var room = crowd.Rect.Size;
        // The order is the new copy's number up to the limit: the first gets 1, the 50th and those
        // after it 50. The panel at 51 so stays above them.
        var actor = Figure.Open(ModelTemplate!, out var figure, order: Math.Min(crowd.Children.Count + 1, Most), Zoom);
        // Offsets are shares of the room, so they fit any panel size: x runs from -0.5 to about
        // 0.5 of the width, y from -0.65 to about 0.3 of the height. A draw of 100 for y gives 100
        // / 200 - 0.7 = -0.2.
        figure.Rect.AnchoredPosition = new(random.Next(-200, 200) / 400f * room.X, (random.Next(10, 200) / 200f - 0.7f) * room.Y);
        crowd.AddChild(actor);
        ShowCount();
    }

    public void DecreaseInstances()
    {
        // With an empty crowd the pattern does not match, and nothing is destroyed.
        if (crowd.Children is [.., var last])
            last.Destroy();
        ShowCount();
    }

    void ShowCount() => modelCountUi.Text = $"{crowd.Children.Count}";

    public void OnHide() => crowd.DestroyChildObject();
}

public sealed class Anim2dSampleFpsCounter : SceneView, IFrame
{
    const float Share = 0.1f;
    readonly Label fpsUI = Label("Fps", "", Face.Number, align: TextAlign.Center);
    float deltaTime;

    protected override SceneObject Build() =>
        Group("FpsCounter", fpsUI.At(Fill)).With(new Canvas { Order = Anim2DSampleModelSpawner.Most + 1 });

    public void Frame()
    {
        // A running mean that moves a tenth of the way to the newest frame time, so that the
        // number does not flicker: from 0.020, a frame of 0.030 gives 0.021.
        deltaTime += (Time.Delta - deltaTime) * Share;
        if (deltaTime > 0)
            fpsUI.Text = $"({1 / deltaTime:0.}) fps";
    }
}
