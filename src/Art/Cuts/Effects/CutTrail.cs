/*
 * Rebuilds the trail from the action at each draw instead of recording positions. Show stores the
 * action, the team colour and the timeline's time; Draw converts that time to the action's,
 * samples the visible stretch into the shared buffer "way", and then draws bands, coils and shed
 * particles from it. Nothing is drawn until Show has supplied an action.
 */
using Engine;

namespace Art.Cuts;

/// <summary>
/// Draws the latest path of the ball or a player as ribbons. The path is read from the action, so it is correct after a jump in time.
/// </summary>
public sealed class CutTrail(CutCue cue) : Visual
{
    const int Steps = 40;
    readonly Place subject = Place.Parse(cue.After("of") ?? "b");
    readonly CutColor[] colors = cue.Colors();
    readonly SparkShape? sheds = cue.After("sheds") is { } shape ? Enum.Parse<SparkShape>(shape, ignoreCase: true) : null;
    readonly float begin = cue.Time;
    readonly float end = cue.Time + cue.Number(0);
    readonly float tail = cue.Number("tail", 0.22f);
    readonly float width = cue.Number("width", 0.09f);
    readonly int coils = (int)cue.Number("coils");
    readonly Vector3[] way = new Vector3[Steps + 1];
    CutAction? action;
    Color team;
    float shown;

    /// <summary>How long any part of the trail is visible, in seconds of the action.</summary>
    public float Length => end - begin + tail;

    public void Show(CutAction of, Color teamColor, float seconds)
    {
        action = of;
        team = teamColor;
        Change(ref shown, seconds);
    }

    protected override void Draw(WorldView view)
    {
        if (action == null)
            return;
        // The tail is measured in the action's time, so the path stands still during a stop. With
        // begin 1, end 1.5 and tail 0.22, the stretch at 1.6 runs from 1.38 to 1.5.
        float now = action.Cut.Clock.ActionAt(shown);
        float first = Math.Max(now - tail, begin);
        float last = Math.Min(now, end);
        if (last <= first)
            return;
        // Index 0 is the oldest point and the last index is the newest; the tapering below relies
        // on this order.
        for (int i = 0; i <= Steps; i++)
            way[i] = action.Find(subject, float.Lerp(first, last, i / (float)Steps));
        DrawBands(view);
        DrawCoils(view);
        if (sheds is { } shape)
            Shed(view, action, shape, first, last);
    }

    void DrawBands(WorldView view)
    {
        Span<RibbonPoint> ribbon = stackalloc RibbonPoint[Steps + 1];
        for (int band = 0; band < colors.Length; band++)
        {
            // Centres the bands on the path: three colours get the factors -1, 0 and 1.
            var shift = view.Up * (band - (colors.Length - 1) / 2f) * width * 1.5f;
            for (int i = 0; i <= Steps; i++)
            {
                float share = i / (float)Steps;
                // The cube brings the bands together at the newest point, and the root narrows
                // them to nothing at the oldest.
                ribbon[i] = new(way[i] + shift * (1 - share * share * share), width * MathF.Sqrt(share));
            }
            view.Ribbons.Add(ribbon, colors[band].For(team));
        }
    }

    void DrawCoils(WorldView view)
    {
        Span<RibbonPoint> ribbon = stackalloc RibbonPoint[Steps + 1];
        for (int coil = 0; coil < coils; coil++)
        {
            for (int i = 0; i <= Steps; i++)
            {
                float share = i / (float)Steps;
                // The phase follows z, so a coil winds once in about 2.6 units along that axis. It
                // also uses the timeline's time and therefore keeps turning during a stop.
                var (sin, cos) = MathF.SinCos(way[i].Z * 2.4f + coil * MathF.Tau / coils + shown * 6);
                ribbon[i] = new(way[i] + new Vector3(cos, sin, 0) * width * (3.4f - 2 * share), width * 0.3f * MathF.Sin(share * MathF.PI));
            }
            view.Ribbons.Add(ribbon, colors[0].For(team));
        }
    }

    /// <summary>
    /// Draws the particles that the trail leaves behind. Each appears at a fixed time, so it keeps its position from frame to frame.
    /// </summary>
    void Shed(WorldView view, CutAction from, SparkShape shape, float first, float last)
    {
        // Rounds the gap up to a power of two, which gives between 30 and 60 particles in a full
        // tail; 0.22 gives 1/256. Multiples of it are exact, so a particle's birth time, and the
        // dice made from it, stay the same in each frame.
        float gap = MathF.Pow(2, MathF.Ceiling(MathF.Log2(tail / 60)));
        for (int n = (int)MathF.Ceiling(first / gap); n * gap < last; n++)
        {
            float born = n * gap;
            // Runs from 0 at the newest end to 1 at the oldest; Draw has already ruled out an
            // empty stretch, so the divisor is positive.
            float part = (last - born) / (last - first);
            float size = width * (shape == SparkShape.Star ? 1.1f : 0.4f) * (1 - part * 0.6f);
            var dice = new Vector3(MathF.Sin(born * 9173), MathF.Sin(born * 5387), MathF.Sin(born * 7919));
            var color = colors[(int)(Math.Abs(dice.X) * 97) % colors.Length].For(team).Fade(1 - part * part);
            view.Sparks.Add(
                shape,
                from.Find(subject, born) + dice * width * (1 + 4 * part),
                size,
                color,
                dice.Y * 3,
                shape == SparkShape.Paper ? 0.5f : 1
            );
        }
    }
}
