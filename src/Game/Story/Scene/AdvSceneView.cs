namespace QV.ADV;

/// <summary>The story scene from back to front: stage, message windows, choices, menu.</summary>
public sealed class AdvSceneView : SceneView
{
    /// <summary>Canvas orders. The stage lies below the windows, its telops above the menu.</summary>
    public const int WindowOrder = 20;
    public const int MenuOrder = 40;
    public const int MaskOrder = 90;

    public readonly AdvStage Stage = new();
    public readonly TextAreaPresenter TextAreas = new();
    public readonly SelectionPresenter Selection = new();
    public readonly MenuViewer Menu = new();
    public readonly TextPlate Title = Band("EpisodeTitle", indent: 42);

    /// <summary>Shown for a script that a developer scene opened.</summary>
    public readonly AdvDebugModeUIViewer DebugMode = new();

    /// <summary>Holds the log panel, which collects in every read and shows only when a developer asks for it.</summary>
    public readonly CanvasGroup DebugLog = Make("DebugLog", new CanvasGroup { Alpha = 0, TakesHits = false });

    /// <summary>Covers the scene until the script starts.</summary>
    public readonly Image BlackMask = Image("BlackMask", color: Color.Black);

    public AdvOverlays Overlays => field ??= new(Stage);

    protected override SceneObject Build()
    {
        Stage.OverlayRoot.AddChild(Overlays.Open());
        Title.Sprite = Parts.Glass;
        Stage.SkipBehind(() => TextAreas.DefaultTextAreaItemPresenter.OpaqueArea);
        return Group(
            "ADVScene",
            Stage,
            Layer("Messages", WindowOrder, TextAreas),
            Layer("Choices", WindowOrder + 10, Selection, Title.At(TopLeft, -42, 39, h: 66)),
            Layer("Controls", MenuOrder, Menu),
            Layer("Debug", MenuOrder + 10, DebugLog.At(Fill), DebugMode),
            Layer("Mask", MaskOrder, BlackMask.At(Fill))
        );
    }

    static SceneObject Layer(string name, int order, params ReadOnlySpan<INode> parts) =>
        Group(name, parts).With(new Canvas { Order = order });
}
