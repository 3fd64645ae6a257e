namespace QV.Story;

/// <summary>Several views in one scene. A white cover hides the switch from one to another.</summary>
public class StoryCanvasGroupFade(params SceneView[] groups) : SceneView
{
    readonly CanvasGroup cover = new() { Alpha = 0, TakesHits = false };
    Tween? sequence;

    /// <summary>The index of the visible view.</summary>
    protected int Shown { get; private set; }

    protected override SceneObject Build() =>
        Group("Views", [.. groups.Select(static group => group.At(Fill)), Ground("Cover", null, Tone.Paper).With(cover)]);

    /// <summary>Shows only this view, without a transition.</summary>
    public void OnViewObject(int index)
    {
        if (!Has(index))
            return;
        Shown = index;
        for (int i = 0; i < groups.Length; i++)
            groups[i].Object.IsActive = i == index;
    }

    /// <summary>True during a transition. A new one can begin at any time, and replaces it.</summary>
    public bool IsFading => sequence is { IsPlaying: true };

    /// <summary>Changes the view while the screen is covered. A running transition is cancelled.</summary>
    /// <param name="onComplete">Called while the screen is covered.</param>
    public void FadeIn(int index, Action onComplete) => Fade(1, index, onComplete);

    /// <summary>Plays the transition backwards: the cover opens, the view changes visibly, and the cover closes.</summary>
    public void FadeOut(int index, Action onComplete) => Fade(0, index, onComplete);

    void Fade(float to, int index, Action onComplete)
    {
        if (!Has(index))
            return;
        sequence?.Kill();
        cover.TakesHits = true;
        sequence = Tween
            .Sequence()
            .Append(cover.FadeTo(to, QVConstants.Story.FadeDuration, Ease.Linear))
            .Call(() => OnViewObject(index))
            .Call(onComplete)
            .Append(cover.FadeTo(1 - to, QVConstants.Story.FadeDuration, Ease.Linear))
            .Call(() => cover.TakesHits = false)
            .Start();
    }

    protected T View<T>() => groups.OfType<T>().Single();

    bool Has(int index) => index >= 0 && index < groups.Length;
}
