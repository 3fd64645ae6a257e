using QV.Shell;
using static QV.QVConstants.App.SystemSceneConstants;

namespace QV;

/// <summary>Shows the help of each screen: by itself at the first visit, and later from the help button.</summary>
sealed class ScreenHelp(TutorialManager tutorial)
{
    TutorialArgs? args = new();

    /// <summary>The screen whose help is shown in place of the current one's; empty for none.</summary>
    public string SelectSceneName { get; set; } = "";

    public void Run(string scene)
    {
        if (ScenesWithHelpButton.TryGetValue(SelectSceneName != "" ? SelectSceneName : scene, out var script))
            Play(script, args);
    }

    /// <summary>Shows a screen's help when the player is there for the first time, but not during the first steps of the game.</summary>
    /// <param name="visit">The name under which the visit is remembered.</param>
    public void RunFirst(string scene, string visit, TutorialArgs? visitArgs)
    {
        if (UserProxy.IsTutorial || !ScenesWithHelpButton.TryGetValue(scene, out var script) || !TutorialScript.Exists(script))
            return;
        string key = QVConstants.App.Tutorial.TUTORIAL_FIRST_OPEN_KEY + visit;
        if (!ShellHooks.Instance.ShowsFirstHelp || LocalPrefs.Instance.Get<bool>(key))
            return;
        LocalPrefs.Instance.Set(key, true);
        Play(script, visitArgs);
        tutorial.Jump(TutorialScript.FirstVisit);
        // Run the first step now: the shutter has to cover the screen before the player can leave it.
        tutorial.Frame();
    }

    void Play(string script, TutorialArgs? scriptArgs)
    {
        // A quick player can have opened the menu, which would lie over what the help points at.
        QVSystemScene.GetInstance()?.SetMenuToggle(false);
        tutorial.RunTutorial(script);
        tutorial.SetHelpArgs(scriptArgs);
    }

    public void SetArgs(TutorialArgs? to)
    {
        args = to;
        tutorial.SetHelpArgs(to);
    }

    public void ResetArgs()
    {
        if (args != null)
            SetArgs(null);
    }
}
