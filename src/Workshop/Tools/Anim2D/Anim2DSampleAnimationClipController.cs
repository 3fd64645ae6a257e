/*
 * Playback and slider drive each other: Frame copies the figure's place in its motion to the
 * slider and the time text, and a drag writes it back. Until SetAnimator is called there is no
 * figure, and the controls change only the panel.
 */
namespace QV.Tools;

/// <summary>Repeats one motion of a figure, pauses it, and jumps to any time in it.</summary>
public sealed class Anim2DSampleAnimationClipController : SceneView, IFrame
{
    readonly Slider animationSlider = Slider("Time");
    readonly Label animationTimeLineText = Label("TimeText", "0.00", Face.Small, align: TextAlign.Right);
    readonly Label name = Line("Motion", "", Face.Small);
    readonly QVButton startOrStopBtn = Button("StartOrStop", "再生");
    Figure? viewAnimator;
    bool isPlayAnimation = true;

    protected override SceneObject Build() =>
        Panel(
            "Timeline",
            name.At(TopLeft, 24, 24, 240, 66),
            startOrStopBtn.At(TopRight, 24, 24, 210, 66),
            animationSlider.At(BottomLeft, 24, 27, 390),
            animationTimeLineText.At(BottomRight, 24, 27, 78, 60)
        );

    protected override void OnStarted()
    {
        OnTap(startOrStopBtn, SetAnimationStartOrStop);
        // Kept below 1, so that a drag to the right end stays just before the end of the motion.
        On(animationSlider.Changes, part => viewAnimator?.Motions.Part = Math.Min(part, 0.999f));
    }

    /// <summary>Shows or hides the panel. The motion continues.</summary>
    public void OnAnimationAreaActive() => Tree.IsActive = !Tree.IsActive;

    public void SetAnimator(Figure animator)
    {
        viewAnimator = animator;
        // Follows the assignment, so that the new figure gets the normal pace even if the last one
        // was paused.
        Hold(false);
        // Needs a figure with at least one motion.
        SetCurrentAnimationName(animator.Motions.All[0].Name);
    }

    public void SetCurrentAnimationName(string animationName)
    {
        name.Text = animationName;
        viewAnimator?.Motions.Play(animationName, FigurePriority.Force, loops: true).Forget();
    }

    /// <summary>
    /// The flag is true while playing, so passing it on as isHeld reverses the state.
    /// </summary>
    void SetAnimationStartOrStop() => Hold(isPlayAnimation);

    void Hold(bool isHeld)
    {
        isPlayAnimation = !isHeld;
        // The text tells the state, as on the other switches of these tools.
        startOrStopBtn.Text = isHeld ? "停止" : "再生";
        viewAnimator?.Motions.Pace = isHeld ? 0 : 1;
    }

    public void Frame()
    {
        if (viewAnimator.Alive() is not { } figure)
            return;
        // Set silently, so that playback does not return through Changes as a jump.
        animationSlider.SetSilently(figure.Motions.Part);
        animationTimeLineText.Text = $"{figure.Motions.Part:0.00}";
    }
}
