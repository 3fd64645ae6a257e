namespace Performances.Drills;

/// <summary>A thing on the field: one picture, or parts on a skeleton with motions of their own.</summary>
public sealed class Prop(Graphic graphic, Standing standing)
{
    public Graphic Graphic => graphic;
    public SkeletonFigure Figure =>
        graphic as SkeletonFigure ?? throw new InvalidOperationException($"'{graphic.Name}' is a single picture");

    public Vector3 Position
    {
        get => standing.Position;
        set => standing.Position = value;
    }

    /// <summary>A higher order is drawn over a lower one, whatever the depth. Players have 0.</summary>
    public int Order
    {
        get => standing.Order;
        set => standing.Order = value;
    }

    public bool IsShown
    {
        get => standing.Object.IsActive;
        set => standing.Object.IsActive = value;
    }

    /// <summary>The point of the field at an offset in the units of the picture; y points up.</summary>
    public Vector3 PointAt(float x, float y) => standing.PointAt(x, y);

    /// <summary>Plays one of its own motions, and keeps the last pose.</summary>
    public void Play(AnimationName animation, bool loop = false) => Play($"{animation}", loop);

    public void Play(string animation, bool loop = false) => Figure.Play(animation, loop, mix: 0);

    /// <summary>A move that is not started yet.</summary>
    public Tween MoveTo(Vector3 to, float seconds, Ease ease = default)
    {
        Vector3? from = null;
        return Tweens.To(static () => 0, part => Position = Vector3.Lerp(from ??= Position, to, part), 1, seconds, ease, graphic);
    }
}
