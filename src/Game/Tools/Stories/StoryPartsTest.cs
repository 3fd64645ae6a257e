namespace QV.Tools;

public sealed class StoryPartsTestView : SceneView
{
    public readonly StoryPartsPage Samples = new();

    protected override SceneObject Build() => Page("StoryPartsTest", Samples);
}

/// <summary>Shows the story helpers that no story uses.</summary>
public sealed class StoryPartsTest() : ToolScene("ストーリーの部品");
