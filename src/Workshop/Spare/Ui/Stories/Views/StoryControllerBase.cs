namespace QV.Story;

/// <summary>Base of scenes with several story views. The current one is stored in a preference.</summary>
/// <param name="sceneName">The scene whose title is shown in the back bar.</param>
public abstract class StoryControllerBase(StoryCanvasGroupFade views, string sceneName, string sceneTypeKey) : MenuSceneBase
{
    /// <summary>The index of the current view.</summary>
    protected int SceneType { get; private set; }

    /// <summary>The scene to which the back button leads from the first view.</summary>
    protected string PrevScene { get; set; } = SceneConstants.STORY;

    /// <summary>Reads the selection from the arguments or the preferences, and returns the first view.</summary>
    protected abstract int InitTransition();

    /// <summary>Stores the selection and updates the current view.</summary>
    protected abstract Task SwitchViewType();

    protected override Task Initialize()
    {
        SystemScene.SetVisible(true, true);
        SystemScene.SetLabel(QVConstants.App.SystemSceneConstants.ScenesWithBackButton[sceneName]);
        SceneType = InitTransition();
        views.OnViewObject(SceneType);
        return Enter();
    }

    /// <summary>Returns to <see cref="PrevScene"/>, or by one step if the scene was opened from elsewhere.</summary>
    protected Task Leave(SceneArgs args) =>
        SceneTransitioner.Instance.HasPrev(PrevScene) ? Navigation.GoBack(PrevScene, args) : Navigation.GoBack();

    protected void OnCanvasFadeTransition(int nextIndex)
    {
        SceneType = nextIndex;
        views.FadeIn(nextIndex, () => Enter().Forget());
    }

    protected static int Stored(string key, int fallback) => LocalPrefs.Instance.TryGet(key, out int value) ? value : fallback;

    /// <summary>Reads a flag that the previous screen has set, and resets it.</summary>
    protected static bool TakeFlag(string key)
    {
        bool isSet = LocalPrefs.Instance.Get<bool>(key);
        LocalPrefs.Instance.Set(key, false, autoSave: false);
        return isSet;
    }

    Task Enter()
    {
        LocalPrefs.Instance.Set(sceneTypeKey, SceneType, autoSave: false);
        return SwitchViewType();
    }
}
