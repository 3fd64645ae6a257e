namespace QV.Story;

/// <summary>Several views in one scene. A white cover hides the switch from one to another.</summary>
public class StoryCanvasGroupFade(params SceneView[] groups) : SceneView
{
    readonly CanvasGroup cover = new() { Alpha = 0, TakesHits = false };
    Tween? sequence;

    protected override SceneObject Build() =>
        Group("Views", [.. groups.Select(static group => group.At(Fill)), Ground("Cover", null, Tone.Paper).With(cover)]);

    /// <summary>Shows only this view, at once.</summary>
    public void OnViewObject(int index)
    {
        if (!Has(index))
            return;
        for (int i = 0; i < groups.Length; i++)
            groups[i].Object.IsActive = i == index;
    }

    /// <summary>Switches to a view under the cover. A switch that is under way is dropped.</summary>
    /// <param name="onComplete">Runs while the screen is covered.</param>
    public void FadeIn(int index, Action onComplete)
    {
        if (!Has(index))
            return;
        sequence?.Kill();
        cover.TakesHits = true;
        sequence = Tween
            .Sequence()
            .Append(cover.FadeTo(1, QVConstants.Story.FadeDuration, Ease.Linear))
            .Call(() => OnViewObject(index))
            .Call(onComplete)
            .Append(cover.FadeTo(0, QVConstants.Story.FadeDuration, Ease.Linear))
            .Call(() => cover.TakesHits = false)
            .Start();
    }

    protected T View<T>() => groups.OfType<T>().Single();

    bool Has(int index) => index >= 0 && index < groups.Length;
}
