namespace QV.Tools;

/// <summary>A developer scene. The back button and Escape lead to where it was opened.</summary>
/// <param name="title">Beside the back button.</param>
public abstract class ToolScene(string title) : MenuSceneBase
{
    protected override Task Initialize()
    {
        SystemScene.SetVisible(false, true);
        SystemScene.CommonBackButton.SetLabel(title);
        return Task.CompletedTask;
    }
}
