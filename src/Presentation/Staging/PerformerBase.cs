using R3;

namespace Performances;

/// <summary>
/// The base of animations that are put together in code. What a performer subscribes to and its main motion end when it
/// is switched off.
/// </summary>
public abstract class PerformerBase : Component
{
    /// <summary>Seconds for which a shooting drill shows the ball in the net before its result.</summary>
    protected const float goalNetWaitTime = 0.4f;

    /// <summary>The alpha of a hidden group, and how a group comes and goes.</summary>
    protected const float groupFixedFade = 0;
    protected static readonly Do<float> groupStartFade = new(1, 0.3f, Ease: Ease.OutCubic);
    protected static readonly Do<float> groupEndFade = new(0, 0.3f, Ease: Ease.InCubic);

    protected Subject<Unit> OnComplete { get; } = new();

    /// <summary>What ends when the performer is switched off.</summary>
    protected CompositeDisposable Disposables { get; private set; } = new();
    protected Tween? MainSequence { get; set; }

    protected override void OnDisabled() => EndPerformer();

    public void EndPerformer()
    {
        Disposables.Dispose();
        Disposables = new();
        KillSequence();
    }

    /// <summary>Stops the main motion where it is.</summary>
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

    // Each makes one motion. In a row of things, thing i begins i delays late.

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

    protected static Tween GoLocalRotateX(INode target, Do<float> to, int i = 1) =>
        Turn(target, static angles => angles.X, static (angles, x) => angles with { X = x }, to, i);

    protected static Tween GoLocalRotateY(INode target, Do<float> to, int i = 1) =>
        Turn(target, static angles => angles.Y, static (angles, y) => angles with { Y = y }, to, i);

    protected static Tween GoLocalRotateZ(INode target, Do<float> to, int i = 1) =>
        Turn(target, static angles => angles.Z, static (angles, z) => angles with { Z = z }, to, i);

    protected static Tween GoFade(CanvasGroup target, Do<float> to, int i = 1) =>
        target.FadeTo(to.Value, to.Duration, to.Ease).Delay(to.Delay * i);

    protected static Tween GoSpriteFade(Graphic target, Do<float> to) => target.FadeTo(to.Value, to.Duration, to.Ease).Delay(to.Delay);

    protected static Tween GoColor(Graphic target, Do<Color> to) => target.ColorTo(to.Value, to.Duration, to.Ease).Delay(to.Delay);

    protected static Tween GoFillAmount(Image target, Do<float> to) => target.FillTo(to.Value, to.Duration, to.Ease).Delay(to.Delay);

    // Each gives what the target has, with one part of it replaced, and changes nothing.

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
    /// Turns the short way round. All angles are read once, at the start: a rotation that is read back may come as other
    /// angles that mean the same.
    /// </summary>
    static Tween Turn(INode target, Func<Vector3, float> read, Func<Vector3, float, Vector3> replace, Do<float> to, int i)
    {
        var transform = target.Object.Transform;
        var start = Vector3.Zero;
        return Tweens
            .To(Begin, angle => transform.LocalAngles = replace(start, angle), to.Value, to.Duration, to.Ease, target)
            .Delay(to.Delay * i);

        float Begin()
        {
            start = transform.LocalAngles;
            return to.Value + MathF.IEEERemainder(read(start) - to.Value, 360);
        }
    }
}
