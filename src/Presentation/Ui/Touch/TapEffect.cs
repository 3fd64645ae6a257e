namespace QV.UI;

/// <summary>Shows sparks wherever the player touches the screen.</summary>
public sealed class TapEffect : QVSingletonComponent<TapEffect>, IFrame
{
    SceneObject room = null!;

    /// <summary>Called once, when the game starts.</summary>
    public static void Initialize() => _ = Instance;

    protected override void OnInit()
    {
        room = SceneObject.Flat("TapEffect", new Canvas { Order = CanvasOrder.Touches, TakesHits = false });
        Object.AddChild(room);
    }

    public void Frame()
    {
        if (!App.Current.Input.PointerWentDown)
            return;
        var at = Screen.ToLocal(App.Current.Input.Position, room);
        room.AddChild(new TapPerformer().At(Edge.Center, at.X, at.Y, 1, 1));
    }
}
