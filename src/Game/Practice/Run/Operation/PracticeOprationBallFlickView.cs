using Performances;
using QV.Sound;
using R3;
using StarterKind = QV.QVConstants.Practice.StartType;

namespace QV.Practice;

/// <summary>The starter: a ball or a whistle, from which the player drags an arrow to a character.</summary>
public sealed class PracticeOprationBallFlickView : SceneView
{
    const float RANGE_PLAY_FLICK = 70,
        BORDER_PAIR_RIGHT_LEFT = 90,
        BORDER_TRIO_RIGHT_CENTER = 60,
        BORDER_TRIO_LEFT_CENTER = 120,
        CORRECTION_ROT = 90;

    readonly PracticeOprationTouchEvent tapEvent = new();
    readonly PracticeMenuStartBallEffect startBallEffect = new();
    readonly PracticeMenuStartWhistleEffect startWhistleEffect = new();
    readonly CanvasGroup canvasGroup = new();
    readonly Subject<bool> onUpdateStartActionState = new();
    readonly Subject<Vector2> onFlick = new();
    readonly Image ring = Image("Ring", Parts.Ring, Tone.Lemon);
    SceneObject arrow = null!,
        startGuide = null!;
    ISoundPlayer sound = null!;
    IPracticeMenuStartEffect useStartEffect = null!;
    Vector2 tapDownPos;
    Tween? pulse;

    /// <summary>True while the pointer holds the starter.</summary>
    public Observable<bool> OnUpdateStartActionState => onUpdateStartActionState;

    /// <summary>The way from press to release, in canvas units.</summary>
    public Observable<Vector2> OnFlick => onFlick;

    protected override SceneObject Build()
    {
        arrow = Group(
                "Arrow",
                Image("Edge", Parts.Bar, Tone.Ink).At(Fill, -4),
                Image("Shaft", Parts.Bar, Tone.Lemon).At(Fill),
                Image("Head", ArrowHead).At(Top, 0, -42, 96, 72)
            )
            .At(Center, 0, 0, 30, 1);
        (arrow.Rect.Pivot, arrow.IsActive) = (new(0.5f, 0), false);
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
        On(tapEvent.OnDragAction, Aim);
        On(tapEvent.OnTouchReleaseAction, Release);
        On(tapEvent.OnDragCancelAction, Retract);
        return Group("Starter", arrow, startGuide, startBallEffect, startWhistleEffect)
            .With(new HitArea())
            .With(tapEvent)
            .With(canvasGroup);
    }

    public static Sprite ArrowHead =>
        Parts.Whole(
            "starter arrow",
            static (pen, r) =>
            {
                using var head = Art.Interface.Shape.Lines(true, r.MidX, r.Top + 6, r.Right - 6, r.Bottom - 6, r.Left + 6, r.Bottom - 6);
                pen.Line(head, Art.Interface.Look.Colors.Ink, 8);
                pen.Fill(head, Art.Interface.Look.Colors.Lemon);
            }
        );

    protected override void OnStarted() => pulse = ring.ScaleTo(1.12f, 0.7f, Ease.InOutSine).Loop(-1, Repeat.BackAndForth).Start();

    protected override void OnDestroyed() => pulse?.Kill();

    /// <summary>An unknown kind of start gets the whistle.</summary>
    public void OnInit(StarterKind kind, ISoundPlayer soundPlayer)
    {
        sound = soundPlayer;
        useStartEffect = kind == StarterKind.BALL ? startBallEffect : startWhistleEffect;
        (startBallEffect.Object.IsActive, startWhistleEffect.Object.IsActive) = (kind == StarterKind.BALL, kind != StarterKind.BALL);
        useStartEffect.OnInit(soundPlayer, kind);
    }

    public void UpdateOperationState(bool state) => (canvasGroup.TakesHits, startGuide.IsActive) = (state, state && !arrow.IsActive);

    /// <summary>Ends with the start line of the character on that side.</summary>
    public async Task StartEffect(StartType direction)
    {
        int charaId = PracticeTmpIngameDeck.Instance.GetCharaIdForType(direction);
        var line = new PracticeStartVoiceDataReader(charaId).GetValue(useStartEffect.VoiceKey);
        if (line != null)
            sound.LoadVoice(line.FileName);
        await useStartEffect.StartPracticeMenuActionEffect(direction).Play(Lifetime);
        sound.PlayVoiceByCharacterVoiceMaster(line);
    }

    Vector2 FromMiddle(Vector2 screenPoint) => Screen.ToLocal(screenPoint, Object) - Rect.Area.Center;

    void Press(Vector2 point)
    {
        (tapDownPos, arrow.IsActive, arrow.Rect.Height) = (FromMiddle(point), true, 0);
        onUpdateStartActionState.OnNext(true);
    }

    void Aim(Vector2 point)
    {
        var way = FromMiddle(point);
        (arrow.Transform.Turn, arrow.Rect.Height) = (AngleOf(way) - CORRECTION_ROT, way.Length());
    }

    void Release(Vector2 point)
    {
        onFlick.OnNext(FromMiddle(point) - tapDownPos);
        Retract();
    }

    void Retract()
    {
        arrow.IsActive = false;
        onUpdateStartActionState.OnNext(false);
    }

    public static float AngleOf(Vector2 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));

    /// <summary>The side that a flick chooses; null for one that is too short or goes down.</summary>
    public static StartType? IsStartFlick(Vector2 way, int joinCount) =>
        way.Length() < RANGE_PLAY_FLICK
            ? null
            : (joinCount, AngleOf(way)) switch
            {
                (_, < 0) => null,
                (3, > BORDER_TRIO_LEFT_CENTER) or (2, >= BORDER_PAIR_RIGHT_LEFT) => StartType.Left,
                (3, < BORDER_TRIO_RIGHT_CENTER) or (2, _) => StartType.Right,
                _ => StartType.Center,
            };
}
