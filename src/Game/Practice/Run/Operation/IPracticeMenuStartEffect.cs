/*
 * Provides two interchangeable animations for the start of a menu, one with a ball and one with a
 * whistle. OnInit restores the pictures to their first state and must run before each start, since
 * a played effect leaves them changed. StartPracticeMenuActionEffect then builds a sequence and
 * returns it for the caller to play. VoiceKey lets the caller pick a spoken line that suits the
 * effect.
 */
using Performances;
using QV.Sound;

namespace QV.Practice;

/// <summary>What the starter does between the flick and the drill.</summary>
interface IPracticeMenuStartEffect
{
    /// <summary>Names the start line that follows the effect.</summary>
    string VoiceKey { get; }

    /// <summary>
    /// The whistle takes its sound player and the name of its sound from here; the ball only needs
    /// to be shown again.
    /// </summary>
    void OnInit(ISoundPlayer soundPlayer, QVConstants.Practice.StartType startType);

    /// <summary>
    /// The direction steers the ball alone; the whistle plays the same way for each side.
    /// </summary>
    Tween StartPracticeMenuActionEffect(StartType direction);
}

/// <summary>The ball is pulled back, away from the chosen character, and let go.</summary>
sealed class PracticeMenuStartBallEffect : SceneView, IPracticeMenuStartEffect
{
    const float PULL_BALL_VALUE = 90;
    const float DURATION_PULL_BALL = 1;
    const float DURATION_THROW_BALL = 0.2f;

    readonly Image ballImg = Image("Ball", Parts.Ball);

    public string VoiceKey => "Ball";

    protected override SceneObject Build() => Group("BallEffect", ballImg.At(Center, 0, 0, 156, 156));

    /// <summary>
    /// The previous throw ended by hiding the ball.
    /// </summary>
    public void OnInit(ISoundPlayer soundPlayer, QVConstants.Practice.StartType startType) => ballImg.Object.IsActive = true;

    public Tween StartPracticeMenuActionEffect(StartType direction)
    {
        // These angles point opposite to the choice. Left gives 315 degrees, so the ball is drawn
        // about 64 units right and 64 down; the middle gives 270, straight down by 90.
        float degrees = direction switch
        {
            StartType.Left => 315,
            StartType.Right => 225,
            _ => 270,
        };
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        // The pull takes 1 s and the return to the centre 0.2 s, after which the ball is hidden.
        return Tween
            .Sequence()
            .Append(ballImg.MoveBy(new Vector2(cos, sin) * PULL_BALL_VALUE, DURATION_PULL_BALL, Ease.OutCirc))
            .Append(ballImg.MoveTo(Vector2.Zero, DURATION_THROW_BALL, Ease.Linear))
            .Call(() => ballImg.Object.IsActive = false);
    }
}

/// <summary>The whistle is raised and blown: it shakes, and two rings of sound fly off.</summary>
sealed class PracticeMenuStartWhistleEffect : SceneView, IPracticeMenuStartEffect
{
    const int SHAKE_WHISTLE_CNT = 12;
    const float DURATION_WHISTLE_UP_ANIM = 0.6f;
    const float ShakeTime = 0.05f;
    const float RingShowTime = 0.6f;
    const float DURATION_RING_WHISTLE = 1;
    const float RingDelay = 0.3f;

    readonly MarkImage whistleImg = Icon("Whistle", "whistle");
    readonly Image ringEffectLeftImg = Image("LeftRing", Parts.Ring);
    readonly Image ringEffectRightImg = Image("RightRing", Parts.Ring);
    ISoundPlayer sound = null!;
    string playSeName = "";

    public string VoiceKey => "Whistle";

    protected override SceneObject Build() =>
        Group(
            "WhistleEffect",
            Image("Rim", Parts.Dot, Tone.Ink).At(Center, 0, 0, 156, 156),
            Image("Disc", Parts.Dot).At(Center, 0, 0, 144, 144),
            whistleImg.At(Center, 0, 0, 108, 108),
            ringEffectLeftImg.At(Center, 0, 0, 108, 108),
            ringEffectRightImg.At(Center, 0, 0, 138, 138)
        );

    public void OnInit(ISoundPlayer soundPlayer, QVConstants.Practice.StartType startType)
    {
        sound = soundPlayer;
        // Any kind of start other than the indoor whistle gets the outdoor sound.
        playSeName = startType == QVConstants.Practice.StartType.WHISTLE_INDOOR ? "Se_Whistle_Indoor" : "Se_Whistle_Outdoor";
        // Loading starts here without being awaited, ahead of the moment when the whistle is
        // blown.
        sound.LoadSe(playSeName).Forget();
        // The shaking has left it tilted.
        whistleImg.Transform.Turn = 0;
        ResetTransform();
    }

    /// <summary>
    /// Serves both before and after a flight. The flights move and turn the rings by relative
    /// amounts, so they need this fixed starting point.
    /// </summary>
    void ResetTransform()
    {
        foreach (var (ring, x) in new[] { (ringEffectLeftImg, -84), (ringEffectRightImg, 84) })
        {
            ring.Rect.AnchoredPosition = new(x, 96);
            ring.Transform.Turn = 0;
            ring.Alpha = 0;
            ring.Transform.LocalScale = new(0, 0, 1);
        }
    }

    public Tween StartPracticeMenuActionEffect(StartType direction)
    {
        // The sound is tied to the end of the raising, at 0.6 s.
        var effect = Tween.Sequence().Append(whistleImg.TurnTo(-50, DURATION_WHISTLE_UP_ANIM)).Call(() => sound.PlaySe(playSeName));
        // Each round turns 10 forward and 5 back, a net 5 degrees. Twelve rounds add 60 to the
        // raised -50, leaving the whistle at 10 after 1.2 s.
        for (int i = 0; i < SHAKE_WHISTLE_CNT; i++)
            effect.Append(whistleImg.TurnBy(10, ShakeTime)).Append(whistleImg.TurnBy(-5, ShakeTime));
        // Each flight lasts 1 s and the right one starts 0.3 s later, so this timeline is 1.3 s
        // long.
        var rings = Tween
            .Sequence()
            .Insert(0, Fly(ringEffectLeftImg, -30, ringEffectRightImg))
            .Insert(RingDelay, Fly(ringEffectRightImg, 30, ringEffectLeftImg));
        // One ease for the whole timeline of the rings.
        var eased = Tweens.Value(0, rings.Length, rings.Length, rings.GoTo, Ease.InOutExpo);
        // The rings fly from 0.6 s to 1.9 s, slightly past the end of the shaking at 1.8 s, and
        // are then put back unseen.
        return effect.Insert(DURATION_WHISTLE_UP_ANIM, eased).Call(ResetTransform);
    }

    /// <summary>
    /// The scaling goes to the other ring, not the one that flies. The left ring therefore stays at
    /// size 0 until the right one's flight begins, and both flights are needed to show both rings.
    /// </summary>
    static Sequence Fly(Image ring, float x, Image other) =>
        Tween
            .Sequence()
            .Append(ring.FadeTo(1, RingShowTime))
            .Join(ring.MoveBy(new(x, 60), DURATION_RING_WHISTLE, Ease.InOutBounce))
            .Join(ring.TurnBy(20, DURATION_RING_WHISTLE, Ease.Linear))
            .Join(other.ScaleTo(1, RingShowTime, Ease.OutBounce));
}
