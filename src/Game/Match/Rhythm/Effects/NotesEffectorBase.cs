/*
 * Animates the head picture of a note when it is hit. Each subclass builds a tween for its kind of
 * note and passes it to Play, which keeps it in Running, so that one effect at a time changes the
 * head. Initialize readies the head for the next use of the note, and disabling the object stops
 * the effect.
 */
namespace QV.DorAzuv;

/// <summary>How one side of a note answers to being hit. An effect ends with its note, so a late completion never meets a reused one.</summary>
public abstract class NotesEffectorBase(NoteMark head) : Component
{
    protected Image Head => head.Picture;
    protected Tween? Running { get; private set; }

    public virtual void Initialize()
    {
        // The old tween must stop before the reset, or it would go on changing the fresh head.
        Running?.Kill();
        head.Reset();
    }

    public abstract void PlayJudgedEffect(Action? onComplete);

    /// <summary>
    /// Does nothing by default and doesn't call onComplete, so a caller can't count on the
    /// callback; the same holds for PlayMissEffect.
    /// </summary>
    public virtual void PlaySuccessEffect(Action? onComplete) { }

    public virtual void PlayMissEffect(Action? onComplete) { }

    protected void Play(Tween effect, Action? onComplete)
    {
        Running?.Kill();
        Running = effect.OnComplete(() => onComplete?.Invoke()).Start();
    }

    protected override void OnDisabled() => Running?.Kill();
}

/// <summary>
/// Grows the head to 1.7 times its size while it fades out, both within 0.18 seconds.
/// </summary>
public sealed class TapDownNotesEffector(NoteMark head) : NotesEffectorBase(head)
{
    const float Seconds = 0.18f;
    const float TargetScale = 1.7f;

    public override void PlayJudgedEffect(Action? onComplete) =>
        Play(Tween.Sequence().Append(Head.ScaleTo(TargetScale, Seconds)).Join(Head.FadeTo(0, Seconds)), onComplete);
}

public enum FlickEffectType
{
    Up,
    Down,
}

/// <summary>
/// Stretches and fades the head while it moves 180 up or down; the type only chooses the sign.
/// </summary>
public sealed class FlickNotesEffector(NoteMark head, FlickEffectType flickEffectType) : NotesEffectorBase(head)
{
    const float Seconds = 0.22f;
    const float TargetScaleY = 1.8f;
    const float TargetMoveY = 180;

    public override void PlayJudgedEffect(Action? onComplete) =>
        Play(
            Tween
                .Sequence()
                .Append(Head.ScaleTo(new Vector3(1, TargetScaleY, 1), Seconds))
                .Join(Head.FadeTo(0, Seconds))
                .Join(Head.MoveYTo(flickEffectType == FlickEffectType.Up ? TargetMoveY : -TargetMoveY, Seconds)),
            onComplete
        );
}

/// <summary>One pulse for each counted tap.</summary>
public sealed class RepeatNotesEffector(NoteMark head) : NotesEffectorBase(head)
{
    const float Seconds = 0.1f;
    const float MinScale = 0.75f;

    public override void PlayJudgedEffect(Action? onComplete)
    {
        // Finishes the last pulse first, so that quick taps start from full size; Play alone would
        // stop it halfway and leave the head shrunk.
        Running?.Complete();
        Play(Tween.Sequence().Append(Head.ScaleTo(MinScale, Seconds / 2)).Append(Head.ScaleTo(1, Seconds / 2)), onComplete);
    }
}
