using QV.ADV;

namespace QV.Tools;

public sealed class StoryPartsTestView : SceneView
{
    public readonly ADVLogDialog Log = new();
    public readonly StoryPartsPage Samples = new();

    protected override SceneObject Build() => Page("StoryPartsTest", Samples, Log).With(new AdvMenuController(Log));
}

/// <summary>Shows the story helpers that no story uses.</summary>
public sealed class StoryPartsTest(StoryPartsTestView view) : ToolScene("ストーリーの部品")
{
    /// <summary>The key L opens and closes the backlog.</summary>
    public override void Frame()
    {
        base.Frame();
        if (App.Current.Input.WentDown(Key.L))
            view.Object.Get<AdvMenuController>()!.OnShowLogDialog();
    }
}
