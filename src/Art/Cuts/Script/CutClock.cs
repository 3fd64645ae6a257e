namespace Art.Cuts;

/// <summary>
/// Converts between the action's time and the timeline's. Slow motion and stops are included in a cut's length, so they do not need the
/// game's time scale, and no frame can skip them.
/// </summary>
public sealed class CutClock
{
    const float Slack = 1e-4f;

    /// <summary>The times of the action and of the timeline at each change of speed, including those of a continued cut.</summary>
    readonly float[] action;
    readonly float[] shown;
    readonly float end;

    public CutClock(CutBlock cut)
    {
        List<(float Action, float Shown)> marks = [(0, 0)];
        foreach (var cue in cut.All("stop").Concat(cut.All("slow")).OrderBy(static cue => cue.Time))
        {
            var last = marks[^1];
            if (cue.Time < last.Action - Slack)
                throw new FormatException($"In cut {cut.Id} the {cue.Kind} at {cue.Time} begins before the last one is over");
            if (cue.Time > last.Action + Slack)
                marks.Add(last = (cue.Time, last.Shown + cue.Time - last.Action));
            float length = cue.Number(0);
            marks.Add(
                cue.Kind == "stop" ? (last.Action, last.Shown + length) : (last.Action + length, last.Shown + length / cue.Number(1))
            );
        }
        action = [.. marks.Select(static mark => mark.Action)];
        float start = Follow(cut.Start, action, [.. marks.Select(static mark => mark.Shown)]);
        shown = [.. marks.Select(mark => mark.Shown - start)];
        Length = ShownAt(end = cut.End);
    }

    public float Length { get; }

    public float ActionAt(float seconds) => Follow(seconds, shown, action);

    /// <summary>The timeline's time at which a time of the action is first shown; for a stop, its beginning.</summary>
    public float ShownAt(float time) => Follow(time, action, shown);

    /// <summary>
    /// The seconds for which a part of the action is shown. A part that reaches the end gets one more second, so that it stays until the
    /// cut's last picture.
    /// </summary>
    public float Lasts(float time, float length) => ShownAt(time + length) - ShownAt(time) + (time + length > end - 0.01f ? 1 : 0);

    static float Follow(float time, float[] from, float[] to)
    {
        int i = 0;
        while (i < from.Length && from[i] < time - Slack)
            i++;
        if (i == 0 || i == from.Length)
        {
            int outermost = Math.Max(i - 1, 0);
            return to[outermost] + time - from[outermost];
        }
        return float.Lerp(to[i - 1], to[i], Math.Min((time - from[i - 1]) / (from[i] - from[i - 1]), 1));
    }
}
