/*
 * Shows a motivation face in a balloon that follows an anchor transform. EnableMotivation sets the
 * anchor and the face and starts the entrance, which hands over to an endless loop when it
 * completes; StopFade ends either. Entrance, loop and fade share the sequence field, and Start
 * kills the old tween before it runs the next, so two of them never move the balloon at once.
 * LateFrame copies the anchor's position each time it is called.
 */
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Performances.Drills;

/// <summary>A balloon beside a character's head, with a face that shows his motivation.</summary>
public sealed class BalloonIconPerformer(SkeletonSkin pictures) : SceneView, ILateFrame
{
    /// <summary>
    /// Half a hop in seconds: a hop takes 1.2, and the loop of two hops 2.4.
    /// </summary>
    const float Beat = .6f;
    const float Swing = 20;
    const float ShakeAngle = -30;
    const float ShakesPerSecond = 10;

    /// <summary>How the face stands in a balloon at the left of a character.</summary>
    const float LeftTurn = 35;
    const float LeftShift = -3;

    static readonly Vector2 middle = new(53, 71);

    readonly SkeletonPicture background = Make("Background", new SkeletonPicture(pictures.Find("balloon")) { TakesHits = false });
    readonly SkeletonPicture icon = Make("Icon", new SkeletonPicture { TakesHits = false });
    readonly SceneObject main = SceneObject.Flat("Main");
    readonly CanvasGroup group = new();
    Transform? anchor;
    Tween? sequence;

    public ResultType CurrentMotivation { get; private set; }

    /// <summary>
    /// The icon sits inside main so that SetFlip can shift and turn main while the tweens move and
    /// turn the icon, without overwriting each other.
    /// </summary>
    protected override SceneObject Build()
    {
        main.Rect.AnchoredPosition = middle;
        return SceneObject.Flat("Balloon", group).AddChild(background).AddChild(main.AddChild(icon));
    }

    public void EnableMotivation(ResultType resultType, Transform balloonPosition)
    {
        anchor = balloonPosition;
        ChangeMotivation(resultType);
        Play();
    }

    /// <summary>
    /// Swaps only the picture, so a running animation goes on undisturbed.
    /// </summary>
    public void ChangeMotivation(ResultType motivationResultType)
    {
        CurrentMotivation = motivationResultType;
        icon.Part = pictures.Find($"motivation.{motivationResultType}");
    }

    public void PlayIconParticle() => ParticleController.CreateParticle(main, ParticleType.BuffEffect).Transform.LocalScale = new(.6f);

    /// <summary>
    /// For a left balloon the background is mirrored, but the face is only moved and turned, so its
    /// picture is not reversed. Its x becomes -3 - 53 = -56. An undefined direction throws before
    /// anything changes.
    /// </summary>
    public void SetFlip(SkinDirection skinDirection)
    {
        if (!Enum.IsDefined(skinDirection))
            throw new ArgumentOutOfRangeException(nameof(skinDirection), skinDirection, null);
        bool isLeft = skinDirection is SkinDirection.LL or SkinDirection.LR;
        background.Transform.LocalScale = new(isLeft ? -1 : 1, 1, 1);
        main.Rect.AnchoredPosition = isLeft ? new(LeftShift - middle.X, middle.Y) : middle;
        main.Transform.Turn = isLeft ? LeftTurn : 0;
    }

    /// <summary>The balloon pops up with a shake of its face, which then hops and swings.</summary>
    public void Play()
    {
        // Showing the object and resetting alpha and scale lets the entrance replay after StopFade
        // has hidden or shrunk the balloon.
        Object.IsActive = true;
        group.Alpha = 0;
        Transform.LocalScale = new(.5f);
        Start(
            Tween
                .Sequence()
                .Append(group.FadeTo(1, Beat, Ease.OutCubic))
                .Join(this.ScaleTo(1, Beat, Ease.OutElastic))
                .Join(Hop(Shake()))
                .OnComplete(LoopPlay)
        );
    }

    /// <summary>
    /// The first hop turns the face to 20 degrees and the second back to 0, so the turn repeats
    /// without a jump.
    /// </summary>
    public void LoopPlay() => Start(Tween.Sequence().Append(Hop(Turn(Swing))).Append(Hop(Turn(0))).Loop());

    Tween Turn(float angle) => icon.TurnTo(angle, Beat * 2, Ease.OutCubic);

    /// <summary>
    /// The swing shrinks evenly to nothing while the sine passes through 1.2 * 10 / 2 = 6 full
    /// waves. At part 1/24 the turn is -30 * 23/24 = -28.75 degrees; at 1 it is 0, where the loop's
    /// first turn takes over.
    /// </summary>
    Tween Shake() =>
        Tweens.To(
            static () => 0,
            part => icon.Transform.Turn = ShakeAngle * (1 - part) * MathF.Sin(part * Beat * 2 * ShakesPerSecond * MathF.PI),
            1,
            Beat * 2,
            Ease.Linear,
            icon
        );

    /// <summary>
    /// The face rises to 11 at full size during the first beat, then drops to -10 and is squashed
    /// to .8 of its height during the second. The given turn spans both.
    /// </summary>
    Sequence Hop(Tween turn) =>
        Tween
            .Sequence()
            .Insert(0, turn)
            .Insert(0, icon.MoveYTo(11, Beat, Ease.OutCubic))
            .Insert(0, icon.ScaleTo(1, Beat, Ease.OutCubic))
            .Insert(Beat, icon.MoveYTo(-10, Beat, Ease.InCubic))
            .Insert(Beat, icon.ScaleTo(new Vector3(1, .8f, 1), Beat, Ease.InCubic));

    /// <summary>Leaves at once when the time is 0, else with a fade.</summary>
    public void StopFade(float fadeTime)
    {
        // Needed here because the branch for time 0 never reaches Start, and the old tween would
        // go on behind the hidden balloon.
        sequence?.Kill();
        if (fadeTime <= 0)
            Object.IsActive = false;
        else
            Start(
                Tween
                    .Sequence()
                    .Append(group.FadeTo(0, Beat, Ease.InCubic))
                    .Join(this.ScaleTo(.5f, Beat, Ease.InBack))
                    .OnComplete(() => Object.IsActive = false)
            );
    }

    void Start(Tween next)
    {
        sequence?.Kill();
        sequence = next.Start();
    }

    protected override void OnDestroyed() => sequence?.Kill();

    void ILateFrame.LateFrame()
    {
        // There is no anchor until EnableMotivation has been called; until then the balloon stays
        // where it is.
        if (anchor != null)
            Transform.Position = anchor.Position;
    }
}
