namespace QV.ADV;

/// <summary>The buttons of a script that a developer scene opened: its log, and the way to the other scripts.</summary>
public sealed class AdvDebugModeUIViewer : SceneView
{
    public readonly QVButton DebugLogViewButton = Button("DebugLogView", "ログ", "log", Kind.Glass);
    public readonly QVButton TransitionButton = Button("Transition", "台本", "back", Kind.Glass);

    protected override SceneObject Build()
    {
        var buttons = Across(6, TransitionButton.WithSize(204, 72), DebugLogViewButton.WithSize(204, 72));
        buttons.IsActive = false;
        return buttons.Aligned(0).At(TopLeft, 36, 36, 420, 72);
    }

    public void OnShow() => Tree.IsActive = true;

    public void OnHide() => Tree.IsActive = false;
}
