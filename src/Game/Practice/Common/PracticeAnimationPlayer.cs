namespace QV.Practice;

/// <summary>Starts an animation by its trigger, and reports when a state tagged "Finish" is left.</summary>
public sealed class PracticeAnimationPlayer
{
    readonly Animator playAnimator;
    Action? compEvent;

    public PracticeAnimationPlayer(Animator animator)
    {
        playAnimator = animator;
        animator.Left += state =>
        {
            if (state.Tag == "Finish")
                compEvent?.Invoke();
        };
    }

    /// <param name="compPlayAnim">Takes the place of an earlier animation's.</param>
    public void PlayAnim(string animName, Action compPlayAnim)
    {
        playAnimator.SetTrigger(animName);
        compEvent = compPlayAnim;
    }

    public void UpdateAnimatorEnable(bool isEnabled) => playAnimator.IsEnabled = isEnabled;
}
