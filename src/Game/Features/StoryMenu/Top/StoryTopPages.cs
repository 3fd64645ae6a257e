/*
 * Holds one full-size picture per tab, stacked in a masked window, and keeps StoryCurrentIndex,
 * which the presenter reads as the screen's current tab. OnInit starts the loads and shows the
 * first page; after that OnToggled animates each change. Show sets the resting state that every
 * animation starts from.
 */
namespace QV.Story;

/// <summary>The large pictures of the story top, one for each tab, and the dots that count them.</summary>
public sealed class StoryTopPages : SceneView
{
    const float Way = 50;
    const float MoveSeconds = 0.5f;
    const float FadeSeconds = 0.4f;

    public readonly SwipeDetector Swipes = new();

    readonly ImageLoader[] pages = [.. Enumerable.Range(1, StoryTabBase.TAB_MAX).Select(static number => Picture($"Page{number}"))];
    readonly Image[] dots = [.. Enumerable.Range(0, StoryTabBase.TAB_MAX).Select(static _ => Image("Dot", Parts.Dot).WithSize(15, 15))];
    Tween? motion;

    public int StoryCurrentIndex { get; private set; }

    protected override SceneObject Build()
    {
        var window = Group("Window", [.. pages.Select(static page => page.At(Fill))]).With(new RectMask());
        var paginate = Ground("Dots", Parts.Glass, Color.White, Across(12, [.. dots])).At(TopRight, 24, 24, 312, 36);
        return StoryFrames.Framed("Pages", window, paginate).With(Swipes);
    }

    public Task OnInit(int index)
    {
        // ToArray starts all loads here; the lazy query would otherwise run only inside WhenAll,
        // after Show.
        var loads = pages.Zip(Paths, static (page, path) => page.LoadImage(path)).ToArray();
        Show(index);
        return Task.WhenAll(loads);
    }

    /// <summary>The pictures of all pages.</summary>
    public static IEnumerable<string> Paths => Enumerable.Range(1, StoryTabBase.TAB_MAX).Select(PathOf);

    static string PathOf(int number) => QVConstants.Story.GetEventStoryTopPath(number, (int)StoryManager.State.Event);

    /// <summary>Fades a page in over the last one. After a swipe both also move sideways.</summary>
    public void OnToggled(int index, bool isSwipe)
    {
        // Finishes a running change first, so that its tweens cannot go on writing to the same
        // pictures.
        motion?.Complete();
        var ghost = pages[StoryCurrentIndex].Image!;
        var page = pages[index].Image!;
        if (page == ghost)
            return;
        // Worked out before Show overwrites StoryCurrentIndex. A swipe from 2 to 3 gives 50: the
        // new page enters from 50 and the old one leaves to -50.
        float way = isSwipe ? Math.Sign(index - StoryCurrentIndex) * Way : 0;
        // Hides all pages but the new one, so the old page must be made visible again below to
        // fade out.
        Show(index);
        ghost.Color = Color.White;
        page.Color = Color.White.Fade(0);
        page.Rect.AnchoredPosition = new(way, 0);
        motion = Tween
            .Sequence()
            .Insert(0, page.FadeTo(1, FadeSeconds / 2))
            .Insert(0, page.MoveXTo(0, MoveSeconds, Ease.OutCubic))
            .Insert(0, ghost.FadeTo(0, FadeSeconds))
            .Insert(0, ghost.MoveXTo(-way, MoveSeconds, Ease.OutCubic))
            .Start();
    }

    void Show(int index)
    {
        StoryCurrentIndex = index;
        for (int i = 0; i < pages.Length; i++)
        {
            pages[i].Image!.Color = Color.White.Fade(i == index ? 1 : 0);
            dots[i].Color = i == index ? Tone.Lemon : Tone.Paper.Fade(0.5f);
        }
    }
}
