using Engine;

namespace Art.Cuts;

/// <summary>A drawn line of an effect: a "line" through points, or a "coil" of radius, height and turns about the y axis.</summary>
public sealed class Stroke
{
    const int MostSteps = 255;
    readonly Vector3[] points;
    readonly Ramp radius,
        scale;
    readonly Vector3 at,
        slide;
    readonly CutColor color;
    readonly float delay,
        life,
        height,
        turns,
        within,
        drawSeconds,
        width,
        whirl;
    readonly int copies,
        steps;
    readonly bool isRound,
        tapers,
        facesEye,
        isUpright;

    /// <param name="lasts">The seconds for which the cut asks for the effect, if it does.</param>
    public Stroke(CutCue row, CutColor own, float? lasts)
    {
        points = [.. row.Words.TakeWhile(static word => word.Contains(',')).Select(CutCue.PointOf)];
        if (points.Length == 0)
            (radius, height, turns) = (Ramp.Parse(row[0]), row.Number(1), row.Number(2));
        steps = Math.Min(points.Length > 0 ? (points.Length - 1) * 6 : (int)(36 * turns) + 4, MostSteps);
        delay = row.Time;
        life = lasts != null && !row.Has("once") ? lasts.Value - delay : row.Number("life", 0.4f);
        (scale, at, slide, within) = (
            Ramp.Parse(row.After("scale") ?? "1"),
            row.Point("at"),
            row.Point("slide"),
            row.Number("within", life)
        );
        (color, width, drawSeconds) = (row.Colors(own)[0], row.Number("width", 0.03f), row.Number("draw", 0.001f));
        (copies, whirl) = ((int)row.Number("copies", 1), row.Number("whirl"));
        (isRound, tapers, facesEye, isUpright) = (row.Has("round"), row.Has("taper"), row.Has("facing"), row.Has("upright"));
    }

    public float End => delay + life;

    public void Draw(WorldView view, Transform effect, float effectAge, Color team)
    {
        float age = effectAge - delay;
        if (age < 0 || age > life)
            return;
        float size = effect.LocalScale.X,
            left = 1 - Math.Min(age / within, 1),
            grown = scale.At(1 - left * left * left),
            drawn = Math.Min(age / drawSeconds, 1);
        var shift = at + slide * left * left;
        var ink = color.For(team).Fade(Math.Min((life - age) / Math.Min(life * 0.6f, 0.3f), 1));
        Span<RibbonPoint> ribbon = stackalloc RibbonPoint[steps + 1];
        for (int copy = 0; copy < copies; copy++)
        {
            float turn = 360f * copy / copies + whirl * age;
            for (int i = 0; i <= steps; i++)
            {
                float share = i / (float)steps;
                var p = Along(share * drawn).Turned(turn) * grown;
                var place = facesEye
                    ? effect.Position + (view.Right * (p.X + shift.X) + view.Up * (p.Z + shift.Y)) * size
                    : effect.ToWorld((isUpright ? new(p.X, p.Z, p.Y) : p) + shift);
                ribbon[i] = new(place, width * size * (tapers ? MathF.Sin(share * MathF.PI) : 1));
            }
            view.Ribbons.Add(ribbon, ink);
        }
    }

    Vector3 Along(float share)
    {
        if (points.Length == 0)
            return new Vector3(0, height * share, radius.At(share)).Turned(360 * turns * share);
        int i = Math.Min((int)(share * (points.Length - 1)), points.Length - 2);
        float t = share * (points.Length - 1) - i;
        var straight = Vector3.Lerp(points[i], points[i + 1], t);
        return isRound ? straight + Vector3.Lerp(Kink(i), Kink(i + 1), t) * t * (1 - t) : straight;
    }

    Vector3 Kink(int i) => i == 0 || i == points.Length - 1 ? default : points[i] - (points[i - 1] + points[i + 1]) / 2;
}
