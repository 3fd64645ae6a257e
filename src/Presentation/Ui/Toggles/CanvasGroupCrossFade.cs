namespace QV.UI;

/// <summary>Fades one of several groups in while the others fade out. A new fade starts from the current state of the previous one.</summary>
public sealed class CanvasGroupCrossFade : Component
{
    readonly List<CanvasGroup> groups = [];
    Tween? motion;
    Action? completed;

    public float Duration { get; init; } = 0.25f;

    /// <summary>Whether the groups' objects are also switched on and off.</summary>
    public bool Deactivates { get; init; }
    public bool IsFading => motion is { IsPlaying: true };

    public void AddCanvasGroup(CanvasGroup? group)
    {
        if (group != null)
            groups.Add(group);
    }

    public void SetOnComplete(Action complete) => completed = complete;

    public float GetAlpha(int index) => index >= 0 && index < groups.Count ? groups[index].Alpha : 0;

    public void FadeIn(CanvasGroup group, bool isBeginSetBlocksRaycast) => FadeIn(groups.IndexOf(group), isBeginSetBlocksRaycast);

    public void FadeOut(CanvasGroup group, bool isBeginSetBlocksRaycast) => FadeOut(groups.IndexOf(group), isBeginSetBlocksRaycast);

    public void FadeIn(int index, bool isBeginSetBlocksRaycast) => Fade(1, Duration, index, isBeginSetBlocksRaycast);

    public void FadeOut(int index, bool isBeginSetBlocksRaycast) => Fade(0, Duration, index, isBeginSetBlocksRaycast);

    public void In(int index, bool isBeginSetBlocksRaycast) => Fade(1, 0, index, isBeginSetBlocksRaycast);

    public void Out(int index, bool isBeginSetBlocksRaycast) => Fade(0, 0, index, isBeginSetBlocksRaycast);

    /// <param name="to">The final alpha of the group with this index. The others get the opposite one.</param>
    /// <param name="isBeginSetBlocksRaycast">Whether the groups accept or refuse taps from the start of the fade instead of its end.</param>
    void Fade(float to, float time, int index, bool isBeginSetBlocksRaycast)
    {
        if (index < 0 || index >= groups.Count || (groups[index].Alpha == to && !IsFading))
            return;
        motion?.Kill();
        var all = Tween.Sequence();
        for (int i = 0; i < groups.Count; i++)
        {
            var group = groups[i];
            float end = i == index ? to : 1 - to;
            if (isBeginSetBlocksRaycast)
                group.TakesHits = end > 0;
            if (Deactivates && end > 0)
                group.Object.IsActive = true;
            all.Insert(0, group.FadeTo(end, time, Ease.Linear));
        }
        all.OnComplete(() => Finish(index, to));
        motion = all.Start();
        if (time <= 0 || !IsRunning)
            motion.Complete();
    }

    void Finish(int index, float to)
    {
        for (int i = 0; i < groups.Count; i++)
        {
            bool shows = (i == index ? to : 1 - to) > 0;
            groups[i].TakesHits = shows;
            if (Deactivates)
                groups[i].Object.IsActive = shows;
        }
        if (IsRunning)
            completed?.Invoke();
    }

    protected override void OnDisabled() => motion?.Complete();
}
