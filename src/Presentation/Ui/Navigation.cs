namespace QV.UI;

/// <summary>Changes of screen. Each covers the screen; the scene that comes uncovers it. In scope everywhere in the game.</summary>
public static class Navigation
{
    /// <summary>Leaves for another screen. One that is not part of the game is told in a short notice.</summary>
    /// <param name="backScene">The earlier screen to which a step back from there leads, in place of this one.</param>
    public static Task Go(string scene, SceneArgs? args = null, string? backScene = null) => Go(scene, args?.Pack() ?? [], backScene);

    /// <summary>The same with the slots themselves, for arguments that come from a table or a script.</summary>
    public static async Task Go(string scene, object[] args, string? backScene = null)
    {
        if (!App.Current.Scenes.Has(scene))
        {
            Toasts.Show("この画面はまだ開いていません", "lock");
            return;
        }
        await Cover(TransitionType.IN);
        var transitioner = SceneTransitioner.Instance;
        transitioner.RemoveSubSceneAll();
        transitioner.Args = args;
        await transitioner.NextScene(scene, backScene: backScene);
    }

    /// <summary>Returns to the screen before, or to an earlier one by its name. Without one the way leads home.</summary>
    public static async Task GoBack(string scene = "")
    {
        await Cover(TransitionType.BACK);
        var transitioner = SceneTransitioner.Instance;
        var change = transitioner.PrevScene(transitioner.HasPrev(scene) ? scene : "");
        // Where there is no way back, no scene comes that would uncover the screen.
        await (transitioner.IsLoading ? change : PracticeSceneFadeManager.Instance.FadeIn());
    }

    /// <summary>Hides the screen before a last call, so that a slow answer does not hold up the step to the next one.</summary>
    public static async Task Cover(TransitionType type)
    {
        var fade = PracticeSceneFadeManager.Instance;
        await fade.Uncovering;
        if (type == TransitionType.BACK)
            fade.TransitionType = type;
        await fade.FadeOut();
    }
}
