/*
 * Builds the controls of a waiting drill, and shows, hides and slides them away. Visibility is
 * split over three canvas groups, for the progress panel, the toggles and the lower part with the
 * items, and UpdateDispState switches them together or in part. SetViewContents has to come before
 * StartEffect, because it also prepares the starter's effect; OnHideAnimation later moves the
 * controls out and puts them back unseen. The tutorial arrow runs apart from this:
 * PlaceTutorialCharacter gives its target, SetTutorialAnimation starts its loop and
 * HideTutorialArrows stops it.
 */
using Performances;
using QV.Sound;

namespace QV.Practice;

/// <summary>The controls over a waiting drill: progress and toggles above, items at the left, starter and the change button below.</summary>
public sealed class PracticeOprationMenuView : SceneView
{
    const float SlideOut = 250;
    const float SlideTime = 0.5f;

    public readonly PracticeToggleBtn AutoModeBtn = new("Auto", Text("PRACTICE_RUN_AUTO"), "auto");
    public readonly PracticeToggleBtn DoubleSpeedModeBtn = new("DoubleSpeed", Text("PRACTICE_RUN_DOUBLE_SPEED"), "fast");
    public readonly QVButton CharaChangeBtn = Button("ChangeJoined", Text("PRACTICE_RUN_CHANGE"), "swap");
    public readonly PracticeOprationItemView ItemList = new();
    public readonly PracticeOprationBallFlickView Starter = new();

    readonly PracticeOprationProgressDataView progressDataView = new();
    readonly Image tutorialArrow = Image("TutorialArrow", PracticeOprationArrowView.Head);
    readonly RoundArea tutorialCharacterUnmask = Make("TutorialCharacter", new RoundArea());
    readonly CanvasGroup menuGroup = new();
    readonly CanvasGroup autoGroup = new();
    readonly CanvasGroup operationGroup = new();
    SceneObject upper = null!;
    SceneObject lower = null!;
    Tween? slide;
    Tween? pointing;

    protected override SceneObject Build()
    {
        upper = Group(
            "Upper",
            progressDataView.At(TopLeft, 36, 30, 600, 132).With(menuGroup),
            Across(18, AutoModeBtn, DoubleSpeedModeBtn).At(TopRight, 36, 36, 498, 78).With(autoGroup)
        );
        lower = Group("Lower", CharaChangeBtn.At(BottomRight, 42, 42, 330, 96), Starter.At(Bottom, 0, 48, 168, 168), ItemList)
            .With(operationGroup);
        // Drawn one above the tutorial's order so that it stays visible, and without hits so that
        // a drag can begin on the control beneath it.
        tutorialArrow.At(Center, 0, 0, 84, 84).With(new Canvas { Order = CanvasOrder.Tutorial + 1, TakesHits = false });
        tutorialArrow.Object.IsActive = false;
        UpdateDispState(false, false);
        return Group("OprationMenu", upper, lower, tutorialCharacterUnmask.At(Center, 0, 0, 210, 360), tutorialArrow);
    }

    public void SetViewContents(PracticeMenuMaster menu, int number, int count, ISoundPlayer sound)
    {
        // A slide still under way would go on moving the controls with the new contents in them,
        // so it is brought to its end first.
        slide?.Complete();
        progressDataView.SetViewContents(menu, number, count);
        Starter.Effect.OnInit((QVConstants.Practice.StartType)menu.StartType, sound);
    }

    public void UpdateDispState(bool updateState, bool autoState)
    {
        // Alpha alone would leave an unseen group taking taps, so both values change together.
        static void Show(CanvasGroup group, bool isShown)
        {
            group.Alpha = isShown ? 1 : 0;
            group.TakesHits = isShown;
        }
        Show(menuGroup, updateState);
        Show(operationGroup, updateState);
        // With (false, true) the toggles alone stay visible and usable; (true, false) shows all
        // three groups.
        Show(autoGroup, updateState || autoState);
    }

    public Task StartEffect(StartType direction) => Starter.Effect.StartEffect(direction);

    /// <summary>
    /// ItemList lies inside lower, so its own +250 cancels lower's -250 and it leaves straight to
    /// the left, by 500.
    /// </summary>
    public void OnHideAnimation() =>
        slide = Tween
            .Sequence()
            .Append(upper.MoveYTo(SlideOut, SlideTime, Ease.Linear))
            .Join(lower.MoveYTo(-SlideOut, SlideTime, Ease.Linear))
            .Join(ItemList.MoveTo(new(-2 * SlideOut, SlideOut), SlideTime, Ease.Linear))
            .Call(() =>
            {
                // The slide can outlast the view, and then there is nothing left to put back.
                if (IsDestroyed)
                    return;
                // The groups are hidden in the same step that returns them to rest, or the
                // controls would reappear in their places.
                UpdateDispState(false, false);
                upper.Rect.AnchoredPosition = lower.Rect.AnchoredPosition = ItemList.Rect.AnchoredPosition = Vector2.Zero;
            })
            .Start();

    public void PlaceTutorialCharacter(Func<Vector2> screenPoint, SceneObject figure) =>
        tutorialCharacterUnmask.Follow(figure, screenPoint);

    /// <summary>Off while the player carries what the arrow points out: it would lie over that.</summary>
    public bool ShowsTutorialArrow
    {
        // Only the alpha changes, so the loop keeps running, and the value holds through later
        // calls that start or hide the arrow.
        set => tutorialArrow.Color = Color.White.Fade(value ? 1 : 0);
    }

    /// <summary>An arrow shows the drag from a control to the tutorial's character, again and again.</summary>
    public void SetTutorialAnimation(SceneObject source)
    {
        // One arrow serves every call, and an older loop left running would pull it towards its
        // own target.
        HideTutorialArrows();
        Vector2 from = Screen.ToLocal(Screen.FromWorld(source.Transform.ToWorld(new(source.Rect.Area.Center, 0)), source), Object);
        // Read once, so the character has to be in place by now; a later move of it does not
        // redirect the arrow. Both are anchored at the centre, which makes their positions
        // comparable.
        Vector2 to = tutorialCharacterUnmask.Rect.AnchoredPosition;
        tutorialArrow.Object.IsActive = true;
        tutorialArrow.Rect.AnchoredPosition = from;
        tutorialArrow.Transform.Turn = PracticeOprationArrowView.AngleOf(to - from) - 90;
        pointing = Tween.Sequence().Append(tutorialArrow.MoveTo(to, 1)).Gap(0.2f).Loop().Start();
    }

    public void HideTutorialArrows()
    {
        pointing?.Kill();
        tutorialArrow.Object.IsActive = false;
    }

    protected override void OnDestroyed() => pointing?.Kill();
}
