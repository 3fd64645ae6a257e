using R3;

namespace QV;

/// <summary>A button at the edge of the scenes that were opened from the index. It returns there.</summary>
public sealed class DebugMenuPanel : SceneView
{
    public readonly QVButton BackBtn = Round("BackBtn", "back");

    public Observable<Unit> OnBackBtnAction => BackBtn.Taps;

    // The edge of the screen is free in nearly every scene.
    protected override SceneObject Build() => Group("DebugMenuPanel", BackBtn.At(Edge.Left, 3, 0, 54, 54));
}

public sealed class DebugMenuPanelPresenter : BaseUIPanelPresenter
{
    readonly DebugMenuPanel view = new();

    public override ELayerType LayerType => ELayerType.Dialog;

    protected override SceneObject Build() => view.Open();

    protected override void OnCreated() => OnTap(view.OnBackBtnAction, _ => OpenIndex());

    /// <summary>Closes all scenes except the system scene, which the others need, and opens the index.</summary>
    static async Task OpenIndex()
    {
        var scenes = App.Current.Scenes;
        DialogManager.Instance.HideAll();
        SceneTransitioner.Instance.RemoveSubSceneAll();
        SceneTransitioner.Instance.ResetSceneChain();
        SceneTransitioner.Instance.RegisterSceneChain(Tools.DebugTransition.SceneName);
        Time.Scale = 1;
        foreach (var old in scenes.Loaded.Where(static scene => scene.Name != QVSystemSceneLoader.SYSTEM_SCENE).ToArray())
            scenes.Unload(old).Forget();
        scenes.Active = await scenes.Load(Tools.DebugTransition.SceneName);
    }
}
