namespace QV.Tools;

/// <summary>The index of the developers' scenes. It opens them, and <see cref="DebugMenuPanel"/> returns to it.</summary>
public sealed class DebugTransition(DebugTransitionView view) : QVSceneBase
{
    public const string SceneName = "DebugTransitionScene";

    /// <summary>The scroll position of the list when the index was left.</summary>
    sealed class Place
    {
        public Vector2 Offset;
    }

    protected override async Task Initialize()
    {
        await UIPanelController.Instance.OnHide<DebugMenuPanelPresenter>();
        view.List.Offset = App.Current.Single<Place>().Offset;
        foreach (var (button, scene) in view.Buttons)
            OnTap(button, () => Open(scene));
        await PracticeSceneFadeManager.Instance.FadeIn();
    }

    /// <summary>Opens a scene without covering the screen, because many of these scenes would not uncover it.</summary>
    Task Open(IndexEntry scene)
    {
        App.Current.Single<Place>().Offset = view.List.Offset;
        UIPanelController.Instance.OnShow<DebugMenuPanelPresenter>();
        return GoCovered(scene.Name, scene.Args?.Invoke());
    }
}
