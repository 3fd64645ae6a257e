using R3;

namespace Performances;

/// <summary>Base of the animations that are written in code. When a performer is switched off, its subscriptions and its main motion end.</summary>
public abstract class PerformerBase : Component
{
    /// <summary>How long a shooting drill shows the ball in the net before the result, in seconds.</summary>
    protected const float goalNetWaitTime = 0.4f;

    /// <summary>The alpha of a hidden group, and how a group comes and goes.</summary>
    protected const float groupFixedFade = 0;
    protected static readonly Do<float> groupStartFade = new(1, 0.3f, Ease: Ease.OutCubic);
    protected static readonly Do<float> groupEndFade = new(0, 0.3f, Ease: Ease.InCubic);

    protected Subject<Unit> OnComplete { get; } = new();

    /// <summary>Disposed when the performer is switched off for the first time. Things that are added later are disposed at once.</summary>
    protected CompositeDisposable Disposables { get; } = new();
    protected Tween? MainSequence { get; set; }

    protected override void OnDisabled() => EndPerformer();

    public void EndPerformer()
    {
        Disposables.Dispose();
        KillSequence();
    }

    /// <summary>Stops the main motion at its current position.</summary>
    public void KillSequence()
    {
        MainSequence?.Kill();
        MainSequence = null;
    }

    protected static void KillSequence(IEnumerable<Tween?> sequences)
    {
        foreach (var sequence in sequences)
            sequence?.Kill();
    }

    /// <summary>Acts after a time, even if the performer was switched off meanwhile; at once for 0 and less.</summary>
    protected static void Wait(float seconds, Action action)
    {
        if (seconds <= 0)
            action();
        else
            Tween.Sequence().Gap(seconds).OnComplete(action).Start();
    }

    // Each of these makes one motion. For the item i of a row the delay is multiplied by i.

    protected static Tween GoScale(INode target, Do<float> to, int i = 1) =>
        target.ScaleTo(new Vector3(to.Value), to.Duration, to.Ease).Delay(to.Delay * i);

    protected static Tween GoScaleX(INode target, Do<float> to, int i = 1) =>
        Axis(target, static t => t.LocalScale.X, static (t, x) => t.LocalScale = t.LocalScale with { X = x }, to, i);

    protected static Tween GoScaleY(INode target, Do<float> to, int i = 1) =>
        Axis(target, static t => t.LocalScale.Y, static (t, y) => t.LocalScale = t.LocalScale with { Y = y }, to, i);

    protected static Tween GoMove(INode target, Do<Vector3> to) => target.WorldMoveTo(to.Value, to.Duration, to.Ease).Delay(to.Delay);

    protected static Tween GoLocalMove(INode target, Do<Vector3> to, int i = 1) =>
        target.LocalMoveTo(to.Value, to.Duration, to.Ease).Delay(to.Delay * i);

    protected static Tween GoLocalMoveX(INode target, Do<float> to, int i = 1) =>
        Axis(target, static t => t.LocalPosition.X, static (t, x) => t.LocalPosition = t.LocalPosition with { X = x }, to, i);

    protected static Tween GoLocalMoveY(INode target, Do<float> to, int i = 1) =>
        Axis(target, static t => t.LocalPosition.Y, static (t, y) => t.LocalPosition = t.LocalPosition with { Y = y }, to, i);

    protected static Tween GoLocalRotateX(INode target, Do<float> to, int i = 1) => Turn(target, FixedRotationX(target, to.Value), to, i);

    protected static Tween GoLocalRotateY(INode target, Do<float> to, int i = 1) => Turn(target, FixedRotationY(target, to.Value), to, i);

    protected static Tween GoLocalRotateZ(INode target, Do<float> to, int i = 1) => Turn(target, FixedRotationZ(target, to.Value), to, i);

    protected static Tween GoFade(CanvasGroup target, Do<float> to, int i = 1) =>
        target.FadeTo(to.Value, to.Duration, to.Ease).Delay(to.Delay * i);

    protected static Tween GoSpriteFade(Graphic target, Do<float> to) => target.FadeTo(to.Value, to.Duration, to.Ease).Delay(to.Delay);

    protected static Tween GoColor(Graphic target, Do<Color> to) => target.ColorTo(to.Value, to.Duration, to.Ease).Delay(to.Delay);

    protected static Tween GoFillAmount(Image target, Do<float> to) => target.FillTo(to.Value, to.Duration, to.Ease).Delay(to.Delay);

    // Each of these returns the target's current value with one component replaced. The target does not change.

    protected static Vector3 FixedPositionX(INode target, float value) => target.Object.Transform.LocalPosition with { X = value };

    protected static Vector3 FixedPositionY(INode target, float value) => target.Object.Transform.LocalPosition with { Y = value };

    protected static Vector3 FixedScaleOne(float value) => new(value);

    protected static Vector3 FixedScaleX(INode target, float value) => target.Object.Transform.LocalScale with { X = value };

    protected static Vector3 FixedScaleY(INode target, float value) => target.Object.Transform.LocalScale with { Y = value };

    protected static Vector3 FixedRotationX(INode target, float value) => target.Object.Transform.LocalAngles with { X = value };

    protected static Vector3 FixedRotationY(INode target, float value) => target.Object.Transform.LocalAngles with { Y = value };

    protected static Vector3 FixedRotationZ(INode target, float value) => target.Object.Transform.LocalAngles with { Z = value };

    static Tween Axis(INode target, Func<Transform, float> read, Action<Transform, float> write, Do<float> to, int i)
    {
        var transform = target.Object.Transform;
        return Tweens
            .To(() => read(transform), value => write(transform, value), to.Value, to.Duration, to.Ease, target)
            .Delay(to.Delay * i);
    }

    /// <summary>
    /// Rotates about each axis in the shorter direction. The angles are read only once, at the start: a rotation that is read back can give
    /// other angles for the same direction.
    /// </summary>
    static Tween Turn(INode target, Vector3 end, Do<float> to, int i)
    {
        var transform = target.Object.Transform;
        var way = Vector3.Zero;
        return Tweens.To(Begin, left => transform.LocalAngles = end - way * left, 0, to.Duration, to.Ease, target).Delay(to.Delay * i);

        float Begin()
        {
            var start = transform.LocalAngles;
            way = new(Short(end.X - start.X), Short(end.Y - start.Y), Short(end.Z - start.Z));
            return 1;
        }
    }

    static float Short(float degrees) => MathF.IEEERemainder(degrees, 360);
}
