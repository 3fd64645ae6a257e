/*
 * Holds two small scenes, each with its page as a nested View. The first plays a voice whenever
 * the pointer goes down. The second can lie on top of itself: Initialize asks the transitioner
 * whether its scene is open as an overlay and enables either the opening or the closing button.
 */
using QV.Tools;

namespace QV.SandBox;

/// <summary>Tests a scene's sound player: each tap plays a morning greeting.</summary>
public sealed class SoundTest : QVSceneBase
{
    const string Sheet = "Voice_Home_Time_Morning_Chara0005";

    protected override Task Initialize() => Task.CompletedTask;

    public override void Frame()
    {
        base.Frame();
        // Frame may run before the scene is initialized, so taps are ignored until then.
        if (!IsInitialized || !App.Current.Input.PointerWentDown)
            return;
        // The sheet is loaded right before it is played, on every tap, as Initialize loads
        // nothing.
        SoundPlayer.LoadVoice(Sheet);
        SoundPlayer.PlayVoice(Sheet);
    }

    public sealed class View : SceneView
    {
        protected override SceneObject Build() =>
            ToolKit.ToolPage(
                "SoundTest",
                "どこでもタップすると、朝のあいさつが聞こえる",
                Image("Mascot", Parts.Mascot()).At(Center, 0, 0, 420, 420)
            );
    }
}

/// <summary>An overlay that closes itself. If it is opened as the main scene, it first opens a second one above itself.</summary>
public sealed class TransitionTest(TransitionTest.View view) : QVSceneBase
{
    static SceneTransitioner Routes => SceneTransitioner.GetHandler();

    protected override Task Initialize()
    {
        OnTap(view.Add, static () => Routes.AddSubScene(SceneConstants.TRANSITION_TEST_SCENE));
        OnTap(view.Remove, () => Routes.RemoveSubScene(GetSceneName));
        // The same class serves as main scene and as overlay, so its role is looked up here. The
        // main scene can add an overlay but not remove itself, and the overlay can do just the
        // reverse.
        bool isOverlay = Routes.IsSubScene(GetSceneName);
        view.Add.IsInteractable = !isOverlay;
        view.Remove.IsInteractable = isOverlay;
        App.Current.Scenes.Active = Object.Scene!;
        return Task.CompletedTask;
    }

    public sealed class View : SceneView
    {
        public readonly QVButton Add = Button("AddSubScene", "重ねて開く", "plus");
        public readonly QVButton Remove = Button("RemoveSubScene", "これを閉じる", "back");

        protected override SceneObject Build() =>
            ToolKit.ToolPage(
                "TransitionTest",
                "シーンの上に同じシーンを重ね、また外す",
                Across(36, Add.WithSize(420, 108), Remove.WithSize(420, 108)).At(Center, 0, 0, 1200, 120)
            );
    }
}
