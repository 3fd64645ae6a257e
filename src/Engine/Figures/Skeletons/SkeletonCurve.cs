using System.Globalization;

namespace Engine;

/// <summary>
/// Up to three numbers that change during a clip, written as "time value value…" with commas between the keys. They are interpolated
/// smoothly and are flat at their extremes. An exclamation mark after the time makes a corner, where the value arrives at full speed, as in
/// a hit or a landing. Between two corners it changes linearly, as a foot on the ground does.
/// </summary>
sealed class SkeletonCurve
{
    readonly record struct Key(float Time, bool IsCorner, Vector3 Value, Vector3 Arrive = default, Vector3 Leave = default);

    readonly Key[] keys;
    readonly float length;
    readonly bool loops;

    public SkeletonCurve(string text, float length, bool loops)
    {
        this.length = length;
        this.loops = loops;
        var words = text.Split(',').Select(static key => key.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
        Count = words[0].Length - 1;
        var plain = keys = [.. words.Select(Read)];
        keys = [.. plain.Select((key, i) => Smooth(key, i))];
    }

    /// <summary>How many numbers change.</summary>
    public int Count { get; }

    static Key Read(string[] words)
    {
        float Number(int at) => at < words.Length ? float.Parse(words[at], CultureInfo.InvariantCulture) : 0;
        return new(
            float.Parse(words[0].TrimEnd('!'), CultureInfo.InvariantCulture),
            words[0].EndsWith('!'),
            new(Number(1), Number(2), Number(3))
        );
    }

    Key Smooth(Key key, int i)
    {
        Vector3 before = Slope(i - 1);
        Vector3 after = Slope(i);
        if (key.IsCorner)
            return key with { Arrive = before * (Near(i - 1).IsCorner ? 1 : 2), Leave = after * (Near(i + 1).IsCorner ? 1 : 2) };
        var calm = new Vector3(Calm(before.X, after.X), Calm(before.Y, after.Y), Calm(before.Z, after.Z));
        return key with { Arrive = calm, Leave = calm };
    }

    static float Calm(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);

    ref readonly Key Near(int i) => ref keys[loops ? (i + keys.Length) % keys.Length : Math.Clamp(i, 0, keys.Length - 1)];

    /// <summary>The seconds from a key to the next one. Beyond the ends it is 0, unless the clip loops.</summary>
    float Span(int i)
    {
        if (i >= 0 && i < keys.Length - 1)
            return keys[i + 1].Time - keys[i].Time;
        return loops ? keys[0].Time + length - keys[^1].Time : 0;
    }

    Vector3 Slope(int i) => Span(i) <= 0 ? Vector3.Zero : (Near(i + 1).Value - Near(i).Value) / Span(i);

    public Vector3 At(float time)
    {
        time = loops ? time - MathF.Floor(time / length) * length : Math.Clamp(time, 0, length);
        int i = keys.Length - 1;
        while (i >= 0 && keys[i].Time > time)
            i--;
        float span = Span(i);
        ref readonly var a = ref Near(i);
        if (span <= 0)
            return a.Value;
        ref readonly var b = ref Near(i + 1);
        float u = (time - a.Time + (i < 0 ? length : 0)) / span;
        float v = 1 - u;
        return v * v * ((1 + 2 * u) * a.Value + u * span * a.Leave) + u * u * ((1 + 2 * v) * b.Value - v * span * b.Arrive);
    }
}
