namespace QV.Story;

/// <summary>A view that can lie in a <see cref="StoryTransition"/>.</summary>
public interface IStoryTransition
{
    /// <summary>The record that the view was opened with.</summary>
    StoryTransition.TransitionInfoBase? TransitionInfo { get; set; }

    /// <summary>The record for the view below, when the player goes back.</summary>
    StoryTransition.TransitionInfoBase? GetBackTransitionInfo() => null;
}

/// <summary>A stack of views inside one scene, switched with a cross-fade. The first view shows at the start.</summary>
public sealed class StoryTransition(params SceneObject[] views) : Component
{
    public enum View
    {
        StoryTopView,
        StoryAlbumView,
        StorySchoolEpisodeView,
        StoryCharacterEpisodeView,
        StoryCrossEpisodeView,
        StoryEventEpisodeView,
        StoryEpisodeSelectView,
        StoryCharacterEpisodeSelectView,
        StoryCrossEpisodeCharacterView,
        StoryEventEpisodeSelectView,
        StoryCrossEpisodeSelectView,
        StoryOtherEpisodeView,
        StoryOtherEpisodeSelectView,
        HOME,
    }

    /// <summary>What a view is to show. Each kind of story sets its own values.</summary>
    public sealed record TransitionInfoBase(
        int SchoolId = 0,
        int CharaId = 0,
        int CombinationCharacterId_1 = 0,
        int CombinationCharacterId_2 = 0,
        int EventId = 0,
        int OtherId = 0,
        int Part = 0,
        int Chapter = 0,
        int Section = 0,
        int CombinationPoint = 0
    );

    readonly Stack<int> transitionStack = [];
    readonly CanvasGroupCrossFade fade = new() { Deactivates = true };
    int currentIndex;

    protected override void OnCreated()
    {
        Object.Add(fade);
        foreach (var view in views)
        {
            view.IsActive = view == views[0];
            fade.AddCanvasGroup(view.Add(new CanvasGroup { Alpha = view.IsActive ? 1 : 0 }));
        }
    }

    public void SetTransitionPush(View view) => transitionStack.Push((int)view);

    /// <param name="next">The name of the view's object.</param>
    public void NextView(string next, TransitionInfoBase? info = null, Action? complete = null)
    {
        int index = Array.FindIndex(views, view => view.Name == next);
        if (fade.IsFading || index < 0)
            return;
        if (info != null)
            views[index].Get<IStoryTransition>()?.TransitionInfo = info;
        fade.SetOnComplete(() =>
        {
            transitionStack.Push(currentIndex);
            currentIndex = index;
            complete?.Invoke();
        });
        fade.FadeIn(index, false);
    }

    /// <summary>From the first view the way leads home.</summary>
    public void BackView(Action? complete = null)
    {
        if (fade.IsFading)
            return;
        if (transitionStack.Count == 0)
        {
            StoryManager.Instance.BackToHome().Forget();
            return;
        }
        var left = views[currentIndex].Get<IStoryTransition>();
        currentIndex = transitionStack.Pop();
        if (left != null)
            views[currentIndex].Get<IStoryTransition>()?.TransitionInfo = left.GetBackTransitionInfo();
        fade.SetOnComplete(() => complete?.Invoke());
        fade.FadeIn(currentIndex, false);
    }
}
