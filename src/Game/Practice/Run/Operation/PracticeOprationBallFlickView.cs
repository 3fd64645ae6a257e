/*
 * Turns a drag on the starter into a flick and shows an arrow meanwhile. Press notes the point and
 * reports the hold, dragging moves the arrow, and Release sends the flick before it reports the
 * end of the hold. A cancelled drag only retracts the arrow. The view does not judge its own
 * flicks: the listener passes the way and the number of joined characters to IsStartFlick.
 */
using Performances;
using R3;

namespace QV.Practice;

/// <summary>The starter: a ball or a whistle, from which the player drags an arrow to a character.</summary>
public sealed class PracticeOprationBallFlickView : SceneView, IRound
{
    /// <summary>
    /// A way of exactly 70 units still counts.
    /// </summary>
    const float RANGE_PLAY_FLICK = 70;
    /// <summary>
    /// With two characters, 90 degrees and more means left, and 0 up to just under 90 means right.
    /// </summary>
    const float BORDER_PAIR_RIGHT_LEFT = 90;
    /// <summary>
    /// With three characters, 60 to 120 degrees, both ends included, is the centre; 59 is right and
    /// 121 is left. A single character gets the centre for any upward angle.
    /// </summary>
    const float BORDER_TRIO_RIGHT_CENTER = 60;
    const float BORDER_TRIO_LEFT_CENTER = 120;

    readonly PracticeOprationTouchEvent tapEvent = new() { IsNextStep = true };
    readonly PracticeOprationArrowView arrowView = new();
    readonly CanvasGroup canvasGroup = new();
    readonly Subject<bool> onUpdateStartActionState = new();
    readonly Subject<Vector2> onFlick = new();
    readonly Image ring = Image("Ring", Parts.Ring, Tone.Lemon);
    SceneObject startGuide = null!;
    /// <summary>
    /// Measured from the starter's middle, as FromMiddle returns it.
    /// </summary>
    Vector2 tapDownPos;
    Tween? pulse;

    /// <summary>The points of the screen at which it is let go with the keyboard.</summary>
    public IEnumerable<Vector2> Goals
    {
        set => tapEvent.Goals = value;
    }

    internal PracticeMenuStartEffectController Effect { get; } = new();

    /// <summary>True while the pointer holds the starter.</summary>
    public Observable<bool> OnUpdateStartActionState => onUpdateStartActionState;

    /// <summary>The way from press to release, in canvas units.</summary>
    public Observable<Vector2> OnFlick => onFlick;

    protected override SceneObject Build()
    {
        startGuide = Group(
            "StartGuide",
            ring.At(Center, 0, 0, 186, 186),
            Group(
                    "Hint",
                    Image("Plate", Parts.Glass).At(Fill),
                    Line("Words", Text("PRACTICE_RUN_FLICK"), Face.Tag, Tone.Paper, TextAlign.Center).At(Fill, 21)
                )
                .At(Bottom, 0, -39, 342, 42)
        );
        On(tapEvent.OnTouchDownAction, Press);
        // The arrow starts at the middle, while the flick is measured from the press. Pressing 20
        // units right of the middle and releasing 100 right of it draws an arrow of 100 but sends
        // a flick of 80.
        On(tapEvent.OnDragAction, point => arrowView.PointAlong(FromMiddle(point)));
        On(tapEvent.OnTouchReleaseAction, Release);
        On(tapEvent.OnDragCancelAction, Retract);
        return Group("Starter", arrowView, startGuide, Effect).With(new HitArea()).With(tapEvent).With(canvasGroup);
    }

    /// <summary>
    /// The loop has no end of its own, so OnDestroyed has to kill it.
    /// </summary>
    protected override void OnStarted() => pulse = ring.ScaleTo(1.12f, 0.7f, Ease.InOutSine).Loop(-1, Repeat.BackAndForth).Start();

    protected override void OnDestroyed() => pulse?.Kill();

    public void UpdateOperationState(bool isEnabled)
    {
        canvasGroup.TakesHits = isEnabled;
        // The guide gives way to the arrow during a drag, even though the starter itself stays
        // enabled.
        startGuide.IsActive = isEnabled && !arrowView.IsShown;
    }

    Vector2 FromMiddle(Vector2 screenPoint) => Screen.ToLocal(screenPoint, Object) - Rect.Area.Center;

    void Press(Vector2 point)
    {
        tapDownPos = FromMiddle(point);
        // The arrow is shown before the hold is announced, because the listener answers with
        // UpdateOperationState, which asks whether the arrow is visible.
        arrowView.Show();
        onUpdateStartActionState.OnNext(true);
    }

    void Release(Vector2 point)
    {
        // The flick goes out first, so a listener can close the operation while the hold still
        // lasts; the locks worked out at the retraction then find it closed.
        onFlick.OnNext(FromMiddle(point) - tapDownPos);
        Retract();
    }

    void Retract()
    {
        // Hidden before the announcement, so that the guide may return in the update that follows.
        arrowView.Hide();
        onUpdateStartActionState.OnNext(false);
    }

    /// <summary>The side that a flick chooses; null for one that is too short or goes down.</summary>
    public static StartType? IsStartFlick(Vector2 way, int joinCount) =>
        way.Length() < RANGE_PLAY_FLICK
            ? null
            : (joinCount, PracticeOprationArrowView.AngleOf(way)) switch
            {
                (_, < 0) => null,
                (3, > BORDER_TRIO_LEFT_CENTER) or (2, >= BORDER_PAIR_RIGHT_LEFT) => StartType.Left,
                (3, < BORDER_TRIO_RIGHT_CENTER) or (2, _) => StartType.Right,
                _ => StartType.Center,
            };
}
