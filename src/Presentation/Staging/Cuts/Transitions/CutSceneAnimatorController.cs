using R3;

namespace QV.Timeline;

/// <summary>One transition between cuts: a cover that comes and goes when its animator gets the trigger "Play".</summary>
public sealed class CutSceneAnimatorController(CutSceneTransitionController.TransitionType transitionType, SceneObject cover, KeyClip clip)
    : SceneView
{
    readonly Subject<CutSceneTransitionController.TransitionType> switchingScreen = new();

    public Animator Animator { get; } = new() { IsRealTime = true };

    /// <summary>Reports the moment at which the screen is fully covered.</summary>
    public Observable<CutSceneTransitionController.TransitionType> OnSwitchingScreenAsObservable() => switchingScreen;

    public void OnSwitchingScreen() => switchingScreen.OnNext(transitionType);

    protected override SceneObject Build()
    {
        var root = Group($"{transitionType}", cover);
        Animator.Add("Idle").Add("Play", clip, root, _ => OnSwitchingScreen()).Then("Idle").OnAnywhere("Play", "Play");
        Animator.Entered += state => cover.IsActive = state.Name == "Play";
        return root.With(Animator);
    }
}
