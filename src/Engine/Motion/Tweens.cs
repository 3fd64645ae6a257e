/*
 * Turns properties of scene objects, graphics and plain numbers into tweens by handing a reader, a
 * writer, an end rule and a blend to one shared factory. Nothing is read at creation: the tween
 * calls the reader when its first pass begins, derives the end from that value, and then writes a
 * blend at each step. So a motion placed in a sequence starts from wherever the earlier ones left
 * the object. Path motions also build a distance table at that moment, which turns an eased
 * fraction into a point on a spline.
 */
namespace Engine;

/// <summary>Common motions. They are created here and start when they are played.</summary>
public static class Tweens
{
    /// <summary>
    /// A null target never counts as destroyed, so such a tween runs until it completes or is
    /// killed. The end function receives the start value just read, which lets relative motions
    /// share this with absolute ones.
    /// </summary>
    static Tween Make<T>(
        INode? target,
        float seconds,
        Func<T> read,
        Action<T> write,
        Func<T, T> end,
        Func<T, T, float, T> between,
        Ease ease
    ) => new ValueTween<T>(target, seconds, read, write, end, between, ease);

    /// <summary>
    /// Must not clamp t: incremental repeats add whole passes to it. From 2 to 5, halfway through
    /// the second pass, t is 1.5 and the result 6.5.
    /// </summary>
    static float Mix(float a, float b, float t) => a + (b - a) * t;

    static Vector2 Mix(Vector2 a, Vector2 b, float t) => a + (b - a) * t;

    static Vector3 Mix(Vector3 a, Vector3 b, float t) => a + (b - a) * t;

    /// <summary>Changes a number from one value to another.</summary>
    public static Tween Value(float from, float to, float seconds, Action<float> write, Ease ease = default) =>
        Make(null, seconds, () => from, write, _ => to, Mix, ease);

    /// <summary>Moves a value that can be read and written.</summary>
    /// <param name="owner">The motion ends when its owner is destroyed.</param>
    public static Tween To(Func<float> read, Action<float> write, float to, float seconds, Ease ease = default, INode? owner = null) =>
        Make(owner, seconds, read, write, _ => to, Mix, ease);

    /// <summary>Moves an object on the canvas to a position relative to its anchors.</summary>
    public static Tween MoveTo(this INode node, Vector2 to, float seconds, Ease ease = default) =>
        Make(node, seconds, () => node.Object.Rect.AnchoredPosition, v => node.Object.Rect.AnchoredPosition = v, _ => to, Mix, ease);

    /// <summary>
    /// The way is added to the position found when the motion begins, not when this is called.
    /// </summary>
    public static Tween MoveBy(this INode node, Vector2 way, float seconds, Ease ease = default) =>
        Make(
            node,
            seconds,
            () => node.Object.Rect.AnchoredPosition,
            v => node.Object.Rect.AnchoredPosition = v,
            from => from + way,
            Mix,
            ease
        );

    /// <summary>
    /// Each write takes the current Y again, so a motion of Y can run at the same time without
    /// being overwritten.
    /// </summary>
    public static Tween MoveXTo(this INode node, float to, float seconds, Ease ease = default) =>
        Make(
            node,
            seconds,
            () => node.Object.Rect.AnchoredPosition.X,
            v => node.Object.Rect.AnchoredPosition = node.Object.Rect.AnchoredPosition with { X = v },
            _ => to,
            Mix,
            ease
        );

    public static Tween MoveYTo(this INode node, float to, float seconds, Ease ease = default) =>
        Make(
            node,
            seconds,
            () => node.Object.Rect.AnchoredPosition.Y,
            v => node.Object.Rect.AnchoredPosition = node.Object.Rect.AnchoredPosition with { Y = v },
            _ => to,
            Mix,
            ease
        );

    public static Tween LocalMoveTo(this INode node, Vector3 to, float seconds, Ease ease = default) =>
        Make(node, seconds, () => node.Object.Transform.LocalPosition, v => node.Object.Transform.LocalPosition = v, _ => to, Mix, ease);

    public static Tween WorldMoveTo(this INode node, Vector3 to, float seconds, Ease ease = default) =>
        Make(node, seconds, () => node.Object.Transform.Position, v => node.Object.Transform.Position = v, _ => to, Mix, ease);

    public static Tween ScaleTo(this INode node, Vector3 to, float seconds, Ease ease = default) =>
        Make(node, seconds, () => node.Object.Transform.LocalScale, v => node.Object.Transform.LocalScale = v, _ => to, Mix, ease);

    /// <summary>
    /// Z is driven to 1 as well, whatever it was before.
    /// </summary>
    public static Tween ScaleTo(this INode node, float to, float seconds, Ease ease = default) =>
        node.ScaleTo(new Vector3(to, to, 1), seconds, ease);

    /// <summary>Rotates an object about the viewing axis to an angle in degrees, in the shorter direction.</summary>
    public static Tween TurnTo(this INode node, float degrees, float seconds, Ease ease = default) =>
        Make(
            node,
            seconds,
            () => node.Object.Transform.Turn,
            v => node.Object.Transform.Turn = v,
            from => from + MathF.IEEERemainder(degrees - from, 360),
            Mix,
            ease
        );

    /// <summary>
    /// The angle is not reduced to the shorter way, so 720 makes two full turns.
    /// </summary>
    public static Tween TurnBy(this INode node, float degrees, float seconds, Ease ease = default) =>
        Make(node, seconds, () => node.Object.Transform.Turn, v => node.Object.Transform.Turn = v, from => from + degrees, Mix, ease);

    public static Tween SizeTo(this INode node, Vector2 to, float seconds, Ease ease = default) =>
        Make(node, seconds, () => node.Object.Rect.SizeDelta, v => node.Object.Rect.SizeDelta = v, _ => to, Mix, ease);

    public static Tween FadeTo(this CanvasGroup group, float to, float seconds, Ease ease = default) =>
        Make(group, seconds, () => group.Alpha, v => group.Alpha = v, _ => to, Mix, ease);

    public static Tween FadeTo(this Graphic graphic, float to, float seconds, Ease ease = default) =>
        Make(graphic, seconds, () => graphic.Alpha, v => graphic.Alpha = v, _ => to, Mix, ease);

    public static Tween ColorTo(this Graphic graphic, Color to, float seconds, Ease ease = default) =>
        Make(graphic, seconds, () => graphic.Color, v => graphic.Color = v, _ => to, Color.Mix, ease);

    public static Tween FillTo(this Image image, float to, float seconds, Ease ease = default) =>
        Make(image, seconds, () => image.FillAmount, v => image.FillAmount = v, _ => to, Mix, ease);

    /// <summary>Moves an object around its position, by a function of time.</summary>
    public static Tween OffsetBy(this INode node, float seconds, Func<float, Vector2> curve)
    {
        // Shared by the reader and the writer below. A new start reads it again, while repeats
        // within one run keep it.
        var start = Vector3.Zero;
        return Make(
            node,
            seconds,
            () =>
            {
                // The tweened number is only the progress from 0 to 1, so the curve gets a
                // fraction, not seconds. The object ends at its start plus curve(1).
                start = node.Object.Transform.LocalPosition;
                return 0f;
            },
            t => node.Object.Transform.LocalPosition = start + new Vector3(curve(t), 0),
            _ => 1f,
            Mix,
            Ease.Linear
        );
    }

    /// <summary>Moves an object through all points on a smooth curve, at constant speed.</summary>
    public static Tween LocalPath(this INode node, IReadOnlyList<Vector3> points, float seconds, Ease ease = default)
    {
        // Stays null until the reader runs, which the tween does before its first write.
        Curve? curve = null;
        return Make(
            node,
            seconds,
            () =>
            {
                // The current position becomes the first point, so the caller lists only the
                // points still ahead.
                curve = new([node.Object.Transform.LocalPosition, .. points]);
                return 0f;
            },
            t => node.Object.Transform.LocalPosition = curve!.At(t),
            _ => 1f,
            Mix,
            ease
        );
    }
}

/// <summary>A smooth curve through points, measured so that equal steps cover equal distances.</summary>
public sealed class Curve
{
    const int Pieces = 16;
    readonly IReadOnlyList<Vector3> points;
    /// <summary>
    /// Entry i is the distance from the start to curve parameter i / Pieces, summed over straight
    /// chords. It never decreases, as the binary search requires.
    /// </summary>
    readonly float[] lengths;

    /// <summary>
    /// Needs at least two points. The list is kept, not copied, and measured only here, so it must
    /// not change afterwards.
    /// </summary>
    public Curve(IReadOnlyList<Vector3> points)
    {
        this.points = points;
        // Three points make two segments, hence 33 entries, the first being 0.
        lengths = new float[(points.Count - 1) * Pieces + 1];
        var last = points[0];
        for (int i = 1; i < lengths.Length; i++)
        {
            var next = Raw((float)i / Pieces);
            lengths[i] = lengths[i - 1] + Vector3.Distance(last, next);
            last = next;
        }
    }

    public float Length => lengths[^1];

    public Vector3 At(float part)
    {
        float way = Math.Clamp(part, 0, 1) * Length;
        // A miss returns the complement of the next larger entry. The clamp to 1 gives distance 0
        // an interval to its left. With lengths 0, 2, 6 and a way of 3, i is 2 and the parameter
        // (1 + 1/4) / 16.
        int i = Array.BinarySearch(lengths, way);
        i = Math.Clamp(i < 0 ? ~i : i, 1, lengths.Length - 1);
        float step = lengths[i] - lengths[i - 1];
        // Coinciding points give a step of 0, which must not be divided by.
        return Raw((i - 1 + (step > 0 ? (way - lengths[i - 1]) / step : 0)) / Pieces);
    }

    Vector3 Raw(float at)
    {
        // The last parameter belongs to the last segment with t = 1: for three points, 2 gives i =
        // 1.
        int i = Math.Min((int)at, points.Count - 2);
        float t = at - i;
        Vector3 b = points[i];
        Vector3 c = points[i + 1];
        // A missing neighbour at either end is mirrored from the segment itself, so two points
        // alone give a straight line.
        Vector3 a = i > 0 ? points[i - 1] : b * 2 - c;
        Vector3 d = i + 2 < points.Count ? points[i + 2] : c * 2 - b;
        // Catmull-Rom cubic: b at t = 0 and c at t = 1. The slope at b is (c - a) / 2, shared with
        // the segment before, so they join without a kink.
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
