namespace QV.UI;

/// <summary>
/// Changes of screen, and the only way to give a scene its arguments. In scope everywhere in the game. Each change covers the
/// screen; the scene that comes uncovers it.
/// </summary>
public static class Navigation
{
    static SceneTransitioner Transitioner => SceneTransitioner.Instance;

    /// <summary>Leaves for another screen. One that is not part of the game is told in a short notice.</summary>
    /// <param name="backScene">The earlier screen to which a step back from there leads, in place of this one.</param>
    public static async Task Go(string scene, SceneArgs? args = null, string? backScene = null)
    {
        if (!App.Current.Scenes.Has(scene))
        {
            Transitioner.TellMissing();
            return;
        }
        await Cover(TransitionType.IN);
        await GoCovered(scene, args, backScene);
    }

    /// <summary>The same when the screen is covered already, or is not to be.</summary>
    public static Task GoCovered(string scene, SceneArgs? args = null, string? backScene = null)
    {
        Transitioner.RemoveSubSceneAll();
        return Transitioner.NextScene(scene, args, backScene: backScene);
    }

    /// <summary>Returns to the screen before, or to an earlier one by its name. Without one the way leads home.</summary>
    /// <param name="args">What the earlier screen gets in place of its old arguments. A single step back always restores those.</param>
    public static async Task GoBack(string scene = "", SceneArgs? args = null)
    {
        await Cover(TransitionType.BACK);
        var change = Transitioner.HasPrev(scene) ? Transitioner.JumpBack(scene, args) : Transitioner.PrevScene();
        // Without a previous scene nothing loads, and nothing else would uncover the screen.
        await (Transitioner.IsLoading ? change : PracticeSceneFadeManager.Instance.FadeIn());
    }

    /// <summary>Opens a scene above this one, which is switched off until the other closes.</summary>
    public static Task GoAbove(string scene, SceneArgs args) => Transitioner.AddSubScene(scene, deactivate: true, args);

    /// <summary>Replaces a scene's own arguments, so that a step back opens it as it is now, such as on the same page.</summary>
    public static void KeepArgs(SceneBase scene, SceneArgs? args) => scene.Entry.Args = args;

    /// <summary>Gives the scene that the game starts with its arguments, before it is made.</summary>
    public static void StartWith(SceneArgs args) => Transitioner.StartWith(args);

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
