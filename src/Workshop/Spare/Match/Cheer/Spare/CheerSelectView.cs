/*
 * Shows a row of TEAM_MEMBER_MAX members and offers the clicks on each as a stream by index,
 * leaving the reaction to the caller. Show slows the match, slides the row in and blurs the
 * background. Hide must follow each Show, as it sets the time scale back to 1.
 */
using R3;

namespace QV.Match.CheerSelect;

/// <summary>The simplest selection of a member. The members slide in over the blurred match, which runs very slowly.</summary>
public sealed class CheerSelectView() : ClipPerformer("CheerSelectView", MatchLayers.CheerSelect)
{
    const string WAIT_SLIDE_STATE = "WaitSlide";
    static readonly KeyClip Sliding = new("Across x 0 2000 | .4 0 OutCubic");

    readonly UIBlur blur = Make("Blur", new UIBlur());

    public IReadOnlyList<CheerSelectItemView> CheerSelectItems { get; } =
    [.. Enumerable.Range(0, QVConstants.Match.InGame.TEAM_MEMBER_MAX).Select(static i => new CheerSelectItemView($"Member{i}"))];
    public QVButton BackButton { get; } = Button("Back", Text("DIALOG_CLOSE"), "back", Kind.Glass);
    public bool IsShowCheerSelectView => IsShown;

    protected override bool TakesHits => true;
    protected override Phase[] Phases => [new(WAIT_SLIDE_STATE, Sliding)];

    protected override SceneObject Stage()
    {
        // Show sets the time scale to 0.01. In scaled time the slide of 0.4 seconds would take 40
        // seconds.
        Anim.IsRealTime = true;
        return Group("Selection", blur.At(Fill), Across(42, [.. CheerSelectItems]), BackButton.At(TopLeft, 30, 27));
    }

    public Observable<Unit> OnItemClickAsObservable(int index) => CheerSelectItems[index].OnCharaClickAsObservable();

    public void Show()
    {
        Time.Scale = 0.01f;
        Anim.Play(WAIT_SLIDE_STATE);
        blur.Show(0.5f, Lifetime).Forget();
    }

    public override void Hide()
    {
        Time.Scale = 1;
        base.Hide();
    }
}
