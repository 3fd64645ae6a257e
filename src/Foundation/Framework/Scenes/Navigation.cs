namespace QV.UI;

/// <summary>
/// Changes the screen. It is the only way to pass arguments to a scene, and is imported everywhere in the game. Each change covers the
/// screen; the next scene uncovers it.
/// </summary>
public static class Navigation
{
    static SceneTransitioner Transitioner => SceneTransitioner.Instance;

    /// <summary>Opens another screen. If the screen is not part of the game, the player gets a short notice.</summary>
    /// <param name="backScene">The screen to which the way back from there leads, instead of this one.</param>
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

    /// <summary>Like <see cref="Go"/>, for a screen that is already covered or has to stay visible.</summary>
    public static Task GoCovered(string scene, SceneArgs? args = null, string? backScene = null)
    {
        Transitioner.RemoveSubSceneAll();
        return Transitioner.NextScene(scene, args, backScene: backScene);
    }

    /// <summary>
    /// Returns to the previous screen, or to an earlier one by its name. Without a previous screen, home is opened; a name that is not on
    /// the way back changes nothing.
    /// </summary>
    /// <param name="args">New arguments for a named earlier screen. A single step back always restores the old ones.</param>
    public static async Task GoBack(string scene = "", SceneArgs? args = null)
    {
        await Cover(TransitionType.BACK);
        var change = scene == "" ? Transitioner.PrevScene() : Transitioner.JumpBack(scene, args);
        // Without a previous scene nothing loads, and nothing else would uncover the screen.
        await (Transitioner.IsLoading ? change : PracticeSceneFadeManager.Instance.FadeIn());
    }

    /// <summary>Opens a scene above this one. This one is switched off until the other one closes.</summary>
    public static Task GoAbove(string scene, SceneArgs args) => Transitioner.AddSubScene(scene, deactivate: true, args);

    /// <summary>Replaces a scene's arguments, so that it opens in its current state when the player returns, for example on the same page.</summary>
    public static void KeepArgs(SceneBase scene, SceneArgs? args) => scene.Entry.Args = args;

    /// <summary>Sets the arguments of the first scene, before that is made.</summary>
    public static void StartWith(SceneArgs args) => Transitioner.StartWith(args);

    /// <summary>Covers the screen before the last request of a scene, so that a slow answer does not delay the transition.</summary>
    public static async Task Cover(TransitionType type)
    {
        var fade = PracticeSceneFadeManager.Instance;
        await fade.Uncovering;
        if (type == TransitionType.BACK)
            fade.TransitionType = type;
        await fade.FadeOut();
    }
}
