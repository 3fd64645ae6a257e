namespace QV.Tools;

/// <summary>The index of the developers' scenes: it opens them, and <see cref="DebugMenuPanel"/> leads back.</summary>
public sealed class DebugTransition(DebugTransitionView view) : QVSceneBase
{
    public const string SceneName = "DebugTransitionScene";

    /// <summary>How far the list was scrolled when the index was left.</summary>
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

    /// <summary>Many of the scenes uncover nothing, so the screen is not covered either.</summary>
    Task Open(IndexEntry scene)
    {
        App.Current.Single<Place>().Offset = view.List.Offset;
        UIPanelController.Instance.OnShow<DebugMenuPanelPresenter>();
        return GoCovered(scene.Name, scene.Args?.Invoke());
    }
}
