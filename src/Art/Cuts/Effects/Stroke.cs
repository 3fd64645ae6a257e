/*
 * Parses one row into a shape once and then draws it for a given age, keeping no state between
 * frames. Draw works out growth, slide and fade from the age, asks Along for each point of the
 * shape, and places the copies in the world as ribbons. Leading words with a comma make the row a
 * line; without them it is a coil.
 */
using Engine;

namespace Art.Cuts;

/// <summary>A drawn line of an effect: a "line" through points, or a "coil" of radius, height and turns about the y axis.</summary>
public sealed class Stroke
{
    /// <summary>
    /// Bounds the stack memory that Draw takes to 256 ribbon points.
    /// </summary>
    const int MostSteps = 255;
    readonly Vector3[] points;
    readonly Ramp radius;
    readonly Ramp scale;
    readonly Vector3 at;
    readonly Vector3 slide;
    readonly CutColor color;
    readonly float delay;
    readonly float life;
    readonly float height;
    readonly float turns;
    readonly float within;
    readonly float drawSeconds;
    readonly float width;
    readonly float whirl;
    readonly int copies;
    readonly int steps;
    readonly bool isRound;
    readonly bool tapers;
    readonly bool facesEye;
    readonly bool isUpright;

    /// <param name="lasts">The duration in seconds that the cut gives for the effect; null if it gives none.</param>
    public Stroke(CutCue row, CutColor own, float? lasts)
    {
        points = [.. row.Words.TakeWhile(static word => word.Contains(',')).Select(CutCue.PointOf)];
        if (points.Length == 0)
        {
            radius = Ramp.Parse(row[0]);
            height = row.Number(1);
            turns = row.Number(2);
        }
        // A line gets 6 steps for each segment, so 3 points give 12; a coil of 2.5 turns gets 94.
        steps = Math.Min(points.Length > 0 ? (points.Length - 1) * 6 : (int)(36 * turns) + 4, MostSteps);
        delay = row.Time;
        // Subtracting the delay makes the stroke end with the effect: lasting 2 with a delay of
        // 0.5 leaves 1.5. A row with "once" keeps its own life.
        life = lasts != null && !row.Has("once") ? lasts.Value - delay : row.Number("life", 0.4f);
        scale = Ramp.Parse(row.After("scale") ?? "1");
        at = row.Point("at");
        slide = row.Point("slide");
        within = row.Number("within", life);
        color = row.Colors(own)[0];
        width = row.Number("width", 0.03f);
        drawSeconds = row.Number("draw", 0.001f);
        copies = (int)row.Number("copies", 1);
        whirl = row.Number("whirl");
        isRound = row.Has("round");
        tapers = row.Has("taper");
        facesEye = row.Has("facing");
        isUpright = row.Has("upright");
    }

    public float End => delay + life;

    public void Draw(WorldView view, Transform effect, float effectAge, Color team)
    {
        float age = effectAge - delay;
        if (age < 0 || age > life)
            return;
        float size = effect.LocalScale.X;
        // Falls from 1 to 0 during "within", so movement starts fast and settles. Halfway, the
        // scale has covered 0.875 of its change and a quarter of the slide is left.
        float left = 1 - Math.Min(age / within, 1);
        float grown = scale.At(1 - left * left * left);
        float drawn = Math.Min(age / drawSeconds, 1);
        var shift = at + slide * left * left;
        // Fades over the last 0.3 seconds, or over 60% of a shorter life: 0.24 seconds for a life
        // of 0.4.
        var ink = color.For(team).Fade(Math.Min((life - age) / Math.Min(life * 0.6f, 0.3f), 1));
        Span<RibbonPoint> ribbon = stackalloc RibbonPoint[steps + 1];
        for (int copy = 0; copy < copies; copy++)
        {
            float turn = 360f * copy / copies + whirl * age;
            for (int i = 0; i <= steps; i++)
            {
                float share = i / (float)steps;
                // All steps are spread over the part drawn so far, so a taper fits the visible
                // length while the line is still growing.
                var p = Along(share * drawn).Turned(turn) * grown;
                // A facing stroke bypasses the effect's transform, so position and size are
                // applied by hand, and its x and z become the view's right and up.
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
        // The cap keeps share 1 in the last segment, with t at 1, instead of reading past the last
        // point.
        int i = Math.Min((int)(share * (points.Length - 1)), points.Length - 2);
        float t = share * (points.Length - 1) - i;
        var straight = Vector3.Lerp(points[i], points[i + 1], t);
        // The bulge is zero at t 0 and 1, so a round line still passes through its points.
        return isRound ? straight + Vector3.Lerp(Kink(i), Kink(i + 1), t) * t * (1 - t) : straight;
    }

    /// <summary>
    /// The distance of a point from the middle of its neighbours; the ends have none. For 0,0 then
    /// 1,1 then 2,0 it is 0,1, which lifts the middle of the first segment by 0.125.
    /// </summary>
    Vector3 Kink(int i) => i == 0 || i == points.Length - 1 ? default : points[i] - (points[i - 1] + points[i + 1]) / 2;
}
