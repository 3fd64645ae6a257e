namespace Performances;

/// <summary>Slides the groups of a screen in from the side, and out again.</summary>
public abstract class SlideInPerformer(params SlideInPerformer.Slide[] slides) : Component
{
    /// <param name="From">The start of the motion, relative to the group's place.</param>
    /// <param name="Slowness">The duration of the entrance as a multiple of the usual one.</param>
    public sealed record Slide(INode Group, Vector2 From, float Slowness = 1);

    protected const float AnimDuration = 0.5f;
    const float AnimDurationEnd = 0.3f;
    Vector2[] targets = [];

    /// <summary>Takes the groups' present places as the ends of their motions, and moves the groups to the starts.</summary>
    public virtual void Initialize()
    {
        targets = [.. slides.Select(static slide => slide.Group.Object.Rect.AnchoredPosition)];
        foreach (var slide in slides)
            slide.Group.Object.Rect.AnchoredPosition += slide.From;
    }

    public virtual Task Begin() => Play((slide, target) => slide.Group.Object.MoveTo(target, AnimDuration * slide.Slowness, Ease.OutExpo));

    public Task End() => Play(static (slide, target) => slide.Group.Object.MoveTo(target + slide.From, AnimDurationEnd, Ease.InExpo));

    Task Play(Func<Slide, Vector2, Tween> move)
    {
        var all = Tween.Sequence();
        foreach (var (slide, target) in slides.Zip(targets))
            all.Insert(0, move(slide, target));
        return all.Play(Lifetime);
    }
}

public sealed class HomeUICanvasPerformer(INode playerInfo, INode upperRight, INode banner, INode movie, INode arrowR, INode arrowL)
    : SlideInPerformer(
        new(playerInfo, new(0, 250)),
        new(upperRight, new(0, 250)),
        new(banner, new(0, -250)),
        new(movie, new(350, 0)),
        new(arrowR, new(270, -30)),
        new(arrowL, new(-270, 30))
    );

public sealed class CommonUICanvasPerformer(INode menu, INode footer)
    : SlideInPerformer(new(menu, new(0, -150)), new(footer, new(0, -150)));

/// <param name="buttons">Album, continue, the school reward with its balloon, and the right arrow.</param>
/// <param name="listFooter">What stands below the list, if anything.</param>
public sealed class StoryTopViewPerformer(
    CanvasGroup group,
    INode list,
    INode story,
    INode arrowL,
    INode[] buttons,
    INode? listFooter = null
)
    : SlideInPerformer([
        new(list, new(-200, 0)),
        .. listFooter == null ? Array.Empty<Slide>() : [new(listFooter, new(0, -200))],
        new(story, new(200, 0)),
        new(arrowL, new(-200, 0), 2),
        .. buttons.Select(static button => new Slide(button, new(200, 0), 2)),
    ])
{
    public override void Initialize()
    {
        group.Alpha = 0;
        base.Initialize();
    }

    public override Task Begin() => Task.WhenAll(group.FadeTo(1, AnimDuration / 2).Play(Lifetime), base.Begin());
}
