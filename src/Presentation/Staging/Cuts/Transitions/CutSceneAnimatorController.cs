using R3;

namespace QV.Timeline;

/// <summary>
/// One transition between cuts. The trigger "Play" closes a cover over the screen, which stays closed while <paramref name="staysClosed"/>
/// returns true, and then opens again.
/// </summary>
/// <param name="staysClosed">Called in every frame while the cover is closed, with the number of the frame in which it covered the screen.</param>
public sealed class CutSceneAnimatorController(
    CutSceneTransitionController.TransitionType transitionType,
    SceneObject cover,
    CutSceneAnimatorController.Clips clips,
    Func<long, bool> staysClosed
) : SceneView
{
    /// <param name="Close">The clip's event marks the moment at which the screen is covered.</param>
    /// <param name="Closed">Repeats until the cover may open.</param>
    public sealed record Clips(KeyClip Close, KeyClip Closed, KeyClip Open);

    readonly Subject<CutSceneTransitionController.TransitionType> switchingScreen = new();
    bool isAwaited;
    long coveredFrame;

    public Animator Animator { get; } = new() { IsRealTime = true };

    /// <summary>True after the transition was requested, until it covers the screen.</summary>
    public bool IsClosing => isAwaited && Animator.IsRunning;

    /// <summary>Fires when the screen is fully covered.</summary>
    public Observable<CutSceneTransitionController.TransitionType> OnSwitchingScreenAsObservable() => switchingScreen;

    public void Play()
    {
        isAwaited = true;
        Animator.SetTrigger("Play");
    }

    public void OnSwitchingScreen()
    {
        isAwaited = false;
        coveredFrame = Time.Frame;
        switchingScreen.OnNext(transitionType);
    }

    protected override SceneObject Build()
    {
        var root = Group($"{transitionType}", cover);
        // Each part is a state of its own, so that no frame is long enough to step over the closed cover.
        Animator.Add("Idle");
        Animator.Add("Play", clips.Close, root, _ => OnSwitchingScreen()).Then("Closed");
        Animator.Add("Closed", clips.Closed, root, loops: true).When(_ => !staysClosed(coveredFrame), "Open");
        Animator.Add("Open", clips.Open, root).Then("Idle").OnAnywhere("Play", "Play");
        Animator.Entered += state => cover.IsActive = state.Name != "Idle";
        return root.With(Animator);
    }
}
