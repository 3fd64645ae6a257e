/*
 * Shows the debug console as soon as the scene starts, offers a button that shows it again after
 * it was closed, and hides it when the scene is destroyed.
 */
namespace QV.Tools;

/// <summary>Opens the debug console without its key.</summary>
public sealed class DebugConsoleView : SceneView
{
    public readonly QVButton OpenConsole = Button("OpenConsole", "コンソールを開く", "settings", Kind.Go);

    protected override SceneObject Build() =>
        Group(
            "DebugConsole",
            Image("Ground", Parts.Ground).At(Fill),
            Line("Hint", "--developer で始めると、どの画面でも F1 で開く", Face.Lead, Tone.Muted, TextAlign.Center)
                .At(Center, 0, 108, 1200, 48),
            OpenConsole.At(Center, 0, 0, 480, 108)
        );
}

public sealed class DebugConsoleScene(DebugConsoleView view) : QVSceneBase
{
    public const string SceneName = "DebugConsole";

    protected override Task Initialize()
    {
        OnTap(view.OpenConsole, static () => UIPanelController.Instance.OnShow<DebugConsole>());
        UIPanelController.Instance.OnShow<DebugConsole>();
        return PracticeSceneFadeManager.Instance.FadeIn();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The console is shown through the panel controller and is not part of this scene's view,
        // so the scene has to hide it itself.
        DebugConsole.Hide();
    }
}
