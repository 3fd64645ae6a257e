/*
 * Runs a match board on an animator whose one input is the IsVisible flag. Show and Hide set that
 * flag, the states Hidden, Show, Shown and Hide follow it, and the two resting states signal the
 * end through the subjects. Such a signal can come within the call of Show or Hide itself, so a
 * listener has to subscribe before it calls them.
 */
using R3;

namespace QV.ADV;

/// <summary>The board of a story's match: two schools that slide in from both sides, and their scores.</summary>
/// <param name="pictures">The preloaded pictures by path.</param>
public sealed class AdvScoreBoard(IReadOnlyDictionary<string, Sprite?> pictures) : UIComponentBase
{
    const string IsVisible = "IsVisible";

    /// <summary>
    /// The tracks find their targets by object name, so Left, Right and Dash must match the names
    /// given in Build and in AdvScoreBoardSide. Left starts 600 to the left of its resting place
    /// and reaches it at .35.
    /// </summary>
    static readonly KeyClip ShowClip = new(
        """
        Left x 0 -600 | .35 0 OutCubic
        Right x 0 600 | .35 0 OutCubic
        Left,Right alpha 0 0 | .2 1
        Dash alpha 0 0 | .25 0 | .4 1
        """
    );
    static readonly KeyClip HideClip = new(
        """
        Left x 0 0 | .25 -400 InCubic
        Right x 0 0 | .25 400 InCubic
        Left,Right alpha 0 1 | .25 0
        Dash alpha 0 1 | .1 0
        """
    );

    readonly CanvasGroup canvasGroup = new();
    readonly Animator animator = new();
    readonly Subject<Unit> finishShowAnimationSubject = new();
    readonly Subject<Unit> finishHideAnimationSubject = new();

    public AdvScoreBoardSide LeftSide { get; } = new(pictures, isLeft: true);
    public AdvScoreBoardSide RightSide { get; } = new(pictures, isLeft: false);
    public Observable<Unit> OnFinishShowAnimation => finishShowAnimationSubject;
    public Observable<Unit> OnFinishHideAnimation => finishHideAnimationSubject;
    public bool IsShown => animator.GetBool(IsVisible);

    public float Alpha
    {
        get => canvasGroup.Alpha;
        set => canvasGroup.Alpha = value;
    }

    protected override SceneObject Build()
    {
        var dash = Shout("Dash", "-", Face.Score);
        dash.Align = TextAlign.Center;
        var board = Group("Board", LeftSide.At(Left, w: 756, h: 300), RightSide.At(Right, w: 756, h: 300), dash.At(Center, 0, 0, 90, 120));
        // Show and Hide can each be broken off by a change of the flag; without one, Then leads on
        // to the resting state.
        animator
            .Add("Hidden")
            .When(_ => IsShown, "Show")
            .Add("Show", ShowClip, board)
            .When(_ => !IsShown, "Hide")
            .Then("Shown")
            .Add("Shown")
            .When(_ => !IsShown, "Hide")
            .Add("Hide", HideClip, board)
            .When(_ => IsShown, "Show")
            .Then("Hidden");
        // Only Hidden switches the board off, so it stays active while the Hide clip plays.
        animator.Entered += state => board.IsActive = state.Name != "Hidden";
        // A state reports in each frame, so that a change which is undone before its animation has started also ends.
        animator.Updated += state =>
        {
            // The flag is checked along with the state, because a resting state may still report
            // after the flag has turned.
            if (state.Name == "Shown" && IsShown)
                OnCompletedShowAnimationAtAnimator();
            else if (state.Name == "Hidden" && !IsShown)
                OnCompletedHdeAnimationAtAnimator();
        };
        return Group("ScoreBoard", board).With(canvasGroup).With(animator);
    }

    public void Show()
    {
        // Setting a flag that is already set starts no transition, so the end is signalled here.
        // IsShown reads the flag, not the state, and is thus true during the slide as well.
        if (IsShown)
            OnCompletedShowAnimationAtAnimator();
        animator.Set(IsVisible, true);
    }

    public void Hide()
    {
        if (!IsShown)
            OnCompletedHdeAnimationAtAnimator();
        animator.Set(IsVisible, false);
    }

    void OnCompletedShowAnimationAtAnimator() => finishShowAnimationSubject.OnNext(Unit.Default);

    void OnCompletedHdeAnimationAtAnimator() => finishHideAnimationSubject.OnNext(Unit.Default);

    protected override void OnDestroyed()
    {
        finishShowAnimationSubject.Dispose();
        finishHideAnimationSubject.Dispose();
    }
}
