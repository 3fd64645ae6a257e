namespace QV.Tools;

/// <summary>Base of developers' scenes. The back button and Escape return to the scene from which it was opened.</summary>
/// <param name="title">The text beside the back button.</param>
public abstract class ToolScene(string title) : MenuSceneBase
{
    protected override Task Initialize()
    {
        SystemScene.SetVisible(false, true);
        SystemScene.CommonBackButton.SetLabel(title);
        return Task.CompletedTask;
    }
}
