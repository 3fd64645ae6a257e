using Art.People;

namespace Art.World3D;

/// <summary>The smooth volume on which combed hair lies, and the placing of drawn locks around it.</summary>
/// <param name="wide">
/// Half its width; <paramref name="high"/> is how far it reaches above its middle. Both are in the units of <see cref="Skull"/>.
/// </param>
/// <param name="skin">The head below it.</param>
sealed class HairRound(float wide, float high, Field skin)
{
    public static readonly Vector3 Middle = new(0, -52, -14);

    /// <summary>The height at which a ponytail grows, relative to the middle of the head.</summary>
    public const float Tail = -16;

    /// <summary>The height below which hair hangs down instead of following the skull.</summary>
    const float Hanging = 0.4f;

    /// <summary>The distance of the roots from the surface. They lie inside, so that the crown stays smooth.</summary>
    const float Sunk = -7;

    /// <summary>The distance of a fringe from the surface.</summary>
    const float Fringe = 9;

    /// <summary>The angle of swept hair in degrees.</summary>
    const float Swept = 34;

    /// <summary>Where a jacket ends behind.</summary>
    const float Back = 128;

    /// <summary>The radii of the volume, which always contains the skull.</summary>
    readonly Vector3 radii = new(MathF.Max(wide, 97), MathF.Max(high, 105), MathF.Max(high, 110) - 2);

    /// <summary>Creates the volume of a style from its drawn cap, which the locks cover.</summary>
    public static HairRound Of(string style, Skull skull)
    {
        var cap = Outline(style, "cap", Art.People.Hair.Cap);
        return new(cap.Max(static p => p.X) - 1, Middle.Y - cap.Min(static p => p.Y) - 1, skull.Distance);
    }

    /// <summary>The outline of a style's layer, or the default one that the other styles have.</summary>
    public static SKPoint[] Outline(string style, string layer, string otherwise) =>
        Curve.Trace(HairRow.Styles[style].FirstOrDefault(row => row.Layer == layer)?.Points ?? otherwise, true);

    Vector3 Flat(Vector3 p)
    {
        var q = (p - Middle) / radii;
        return q with { Y = q.Y > 0 ? q.Y * Hanging : q.Y };
    }

    /// <summary>1 on the surface, more outside.</summary>
    public float Depth(Vector3 p) => Flat(p).Length();

    public float Top => Middle.Y - radii.Y;

    /// <summary>Half the width at this height.</summary>
    public float Wide(float y) => radii.X * MathF.Sqrt(MathF.Max(1 - MathF.Pow(Flat(Middle with { Y = y }).Y, 2), 0));

    /// <summary>The direction that leads out of the volume.</summary>
    public Vector3 Out(Vector3 p) => Vector3.Normalize(Flat(p) / radii);

    /// <summary>A point beside the middle, at a share of the way to the surface.</summary>
    public Vector3 Beside(float sin, float cos, float share) => Middle + new Vector3(sin, 0, cos) * radii * share;

    /// <summary>
    /// The distance from the cap, which lies deeper by the given amount. It hangs down over the temples and follows the skull to the nape.
    /// </summary>
    public float Cap(Vector3 p, float less)
    {
        var q = (p - Middle) / (radii - new Vector3(less));
        q.Y *= q.Y > 0 ? float.Lerp(1, Hanging, Curve.Ease(-50, -5, p.Z)) : 1;
        return (q.Length() - 1) * 100;
    }

    /// <summary>Places a point of the drawing on the front of the volume. Points close to its outline are bent round to the side.</summary>
    Vector3 Front(SKPoint p, float lift)
    {
        const float Straight = 0.8f;
        float height = Flat(new(Middle.X, p.Y, Middle.Z)).Y;
        float ring = MathF.Sqrt(MathF.Max(1 - height * height, 0.05f));
        float across = MathF.Abs(p.X) / (radii.X * ring);
        float turn = MathF.Asin(MathF.Min(across, Straight)) + MathF.Max(across - Straight, 0) * 1.6f;
        var (sin, cos) = MathF.SinCos(MathF.Min(turn, 1.9f));
        // A face is flatter than the volume, and its pictures must not show through the fringe.
        lift += Fringe * Curve.Ease(-70, -20, p.Y) * MathF.Max(cos, 0);
        var place = new Vector3(MathF.CopySign((radii.X + lift) * ring * sin, p.X), p.Y, Middle.Z + (radii.Z + lift) * ring * cos);
        return Resting(place, Curve.Ease(-70, -15, p.Y) * Curve.Ease(0.55f, 0.85f, across));
    }

    /// <summary>Draws a place towards the skin: a lock that hangs past the brow lies on the temple, which is narrower than the hair above it.</summary>
    Vector3 Resting(Vector3 p, float share)
    {
        const float Above = 9;
        var inwards = Vector3.Normalize((Middle - p) with { Y = 0 });
        return share > 0 ? p + inwards * MathF.Max(skin(p) - Above, 0) * share : p;
    }

    /// <summary>Lies on the face as it is drawn.</summary>
    public Func<Strand, float, Slice> Before(float lift) =>
        (drawn, t) =>
        {
            // The drawing hides that all locks come from the crown.
            float hidden = 1 - Curve.Ease(0, 0.35f, t);
            Vector3 On(float across)
            {
                var crown = new SKPoint(drawn.Root.X * 0.5f + across * 9, Middle.Y + 9 - radii.Y);
                return Front(drawn.On(t, across).Towards(crown, hidden), float.Lerp(lift, Sunk, hidden));
            }
            var middle = On(0);
            return Slice.Between(On(-1), On(1), middle, Out(middle));
        };

    /// <summary>Places a lock over the shoulder and on the chest.</summary>
    public static Func<Strand, float, Slice> Over(float lift)
    {
        Vector3 Put(SKPoint p) => new(p.X, p.Y, -24 + lift + 84 * Curve.Ease(0, 150, p.Y) + 32 * Curve.Ease(150, 300, p.Y));
        return (drawn, t) => Slice.Between(Put(drawn.On(t, -1)), Put(drawn.On(t, 1)), Put(drawn.On(t, 0)), Vector3.UnitZ);
    }

    /// <summary>Places a lock that stands up from the crown as it is drawn, tilted back by an angle in degrees.</summary>
    public Func<Strand, float, Slice> Upright(float tilt, float lift)
    {
        var turn = Matrix4x4.CreateRotationX(tilt * MathF.PI / 180, Middle);
        Vector3 Put(SKPoint p) => Vector3.Transform(new Vector3(p.X, p.Y, Middle.Z + lift), turn);
        return (drawn, t) =>
        {
            var middle = Put(drawn.On(t, 0));
            return Slice.Between(Put(drawn.On(t, -1)), Put(drawn.On(t, 1)), middle, Out(middle));
        };
    }

    /// <summary>Has the drawn outline when the head is seen from this bearing: 90 is its side, 180 its back.</summary>
    /// <param name="most">How far it may stand out at the back.</param>
    public Func<Strand, float, Slice> Around(float bearing, float lift, float most = 124)
    {
        float surface = 1 + lift / 100;
        return (drawn, t) =>
        {
            // Spikes point a little to the back, or those at the side would show nothing but their tips.
            var (sin, cos) = MathF.SinCos((bearing + (drawn.Hugs ? 0 : Swept * t)) * MathF.PI / 180);
            int side = drawn.Tip.X < 0 ? -1 : 1;
            var p = drawn.On(t, 0);
            float far = p.X * side;
            // A head is longer than it is wide, and long hair hangs down the back and not away from it.
            if (cos < 0)
                far = Math.Min(far * (1 - cos * (0.13f - 0.2f * Curve.Ease(-20, 50, p.Y))), Math.Max(most, far * 0.7f));
            far = Math.Max(far, -cos * Back * Curve.Ease(60, 150, p.Y));
            var middle = new Vector3(far * sin * side, p.Y, Middle.Z + far * cos);
            float depth = Depth(middle);
            if (depth < surface)
                middle += (middle - Middle) with { Y = 0 } * (surface / MathF.Max(depth, 0.4f) - 1);
            return new(middle, new(cos * side, 0, -sin), SKPoint.Distance(drawn.On(t, -1), drawn.On(t, 1)) / 2, Out(middle));
        };
    }
}
