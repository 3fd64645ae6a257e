using Performances;
using R3;

namespace QV.Practice;

/// <summary>One page of the results. A tap anywhere hurries its animation, and leads on once the button shows.</summary>
public abstract class PracticeResultPanel(string name) : SceneView
{
    readonly QVButton plane = Area(name);
    readonly QVButton next = Button("Next", Text("MATCH_RESULT_NEXT"), "right", Kind.Go);

    readonly CanvasGroup nextGroup = new();

    protected CanvasGroup Opacity { get; } = new();

    protected static PracticeTutorialController Tutorial => PracticeTutorialController.Instance;

    Observable<Unit> Taps => plane.Taps.Merge(next.Taps);

    /// <summary>The parts, on a page of 1920 x 1080 in the middle of the window.</summary>
    protected abstract INode[] Content();

    /// <summary>Whether the panel's figures stand on the last menu's field.</summary>
    public virtual bool IsOnField => false;

    /// <summary>Runs behind the cover, while the panel is still hidden.</summary>
    public virtual Task Load() => Task.CompletedTask;

    /// <summary>Ends when the player has left the panel.</summary>
    public abstract Task Play();

    protected sealed override SceneObject Build()
    {
        var footer = Group("Footer", next.At(BottomRight, 48, 30, 360, 96))
            .With(new Canvas { Order = PracticeResultManager.Order + 5 })
            .With(nextGroup);
        plane.At(Fill).Object.AddChild(Group("Page", Content()).At(Center, 0, 0, 1920, 1080));
        plane.Object.AddChild(footer);
        plane.IsAutoAnimationScale = false;
        next.Object.IsActive = false;
        plane.Object.IsActive = false;
        return plane.Object.With(Opacity);
    }

    protected static Label Heading(string text) => Shout("Heading", text, Face.Score).At(TopLeft, 66, 36);

    protected static TextPlate PassMark(bool isShown)
    {
        var mark = Tag("PassBonus", Text("PRACTICE_RESULT_PASS_BONUS"), Tone.Coral);
        mark.Object.IsActive = isShown;
        return mark;
    }

    /// <summary>Plays a motion that a tap takes to its end.</summary>
    protected async Task Hurried(Tween motion)
    {
        using var listening = Taps.Subscribe(_ => motion.Complete());
        await motion.Play(Lifetime);
    }

    protected void ShowNext() => next.Object.IsActive = true;

    /// <summary>Fades in the button that leads on, a little after the panel's content.</summary>
    protected void FadeNextIn()
    {
        const float delay = 0.25f;
        const float time = 0.5f;
        nextGroup.Alpha = 0;
        ShowNext();
        Tween.Sequence().Insert(delay, nextGroup.FadeTo(1, time)).Play(Lifetime).Forget();
    }

    protected async Task WaitForTap()
    {
        ShowNext();
        await Taps.Next(Lifetime);
        next.Object.IsActive = false;
    }
}
