/*
 * Runs two independent fades: an endless one on the target's own canvas group, and a single one on
 * the group of the component's object, so that showing or hiding the prompt leaves its pulse
 * running.
 */
namespace QV.UI;

/// <summary>Lets a prompt such as "tap the screen" fade in and out until the player follows it.</summary>
public sealed class TapScreenAnimation : Component
{
    readonly CanvasGroup fade = new();
    readonly CanvasGroup breath = new();
    Tween? motion;

    /// <summary>The object that fades.</summary>
    public required SceneObject Target { get; init; }
    public bool IsVisible { get; private set; } = true;

    protected override void OnAttached()
    {
        Object.Add(fade);
        Target.Add(breath);
    }

    protected override void OnStarted() => breath.FadeTo(0, 1, Ease.Linear).Loop(-1, Repeat.BackAndForth).RealTime().Start();

    public void SetIsVisible(bool isVisible, bool isUsingFadeAnimation)
    {
        if (isVisible == IsVisible)
            return;
        IsVisible = isVisible;
        motion?.Kill();
        // The target must be active before it fades in, since the completion callback sets its
        // state only at the end.
        if (isVisible)
            Target.IsActive = true;
        motion = fade.FadeTo(isVisible ? 1 : 0, isUsingFadeAnimation ? 1 : 0)
            .RealTime()
            .OnComplete(() => Target.IsActive = isVisible)
            .Start();
        if (!isUsingFadeAnimation)
            motion.Complete();
    }
}
