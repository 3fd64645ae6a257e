using System.Globalization;

namespace Engine;

/// <summary>An event at a moment of a clip: a hit, a step, a sound.</summary>
public sealed record SkeletonEvent(float Time, string Name, string Text);

/// <summary>One motion: numbers and pictures that change over time, and events.</summary>
public sealed class SkeletonClip
{
    /// <param name="Steps">
    /// The far limbs repeat what the near ones did half a cycle earlier, and the trunk repeats its motion with each step.
    /// </param>
    /// <param name="Also">Further names of the motion.</param>
    /// <param name="Like">The motion from which missing values are taken.</param>
    internal sealed record Source(
        float Length = 0,
        bool? Loop = null,
        bool Steps = false,
        float Speed = 0,
        float Wind = 0,
        Dictionary<string, string>? Move = null,
        Dictionary<string, string>? Show = null,
        string? Events = null,
        string? Also = null,
        string? Like = null
    )
    {
        public Source Whole(IReadOnlyDictionary<string, Source> all) => Like is { } like ? Over(all[like].Whole(all)) : this;

        Source Over(Source other) =>
            other with
            {
                Length = Length > 0 ? Length : other.Length,
                Loop = Loop ?? other.Loop,
                Move = Merge(other.Move, Move),
                Show = Merge(other.Show, Show),
                Events = Events ?? other.Events,
                Also = Also,
            };

        static Dictionary<string, string> Merge(Dictionary<string, string>? below, Dictionary<string, string>? above)
        {
            var all = new Dictionary<string, string>(below ?? []);
            foreach (var (name, text) in above ?? [])
                all[name] = text;
            return all;
        }
    }

    sealed record Channel(SkeletonCurve Curve, float Delay, int[] Targets, int Weight);

    sealed record Display(int Slot, (float Time, string Picture)[] Keys);

    readonly Channel[] channels;
    readonly Display[] displays;
    readonly SkeletonControls controls;

    internal SkeletonClip(string name, Source source, SkeletonRig rig)
    {
        Name = name;
        Length = source.Length;
        Loops = source.Loop == true;
        Speed = source.Speed;
        Wind = source.Wind;
        controls = rig.Controls;
        channels = [.. (source.Move ?? []).SelectMany(move => Channels(move.Key, move.Value, source, rig))];
        displays = [.. (source.Show ?? []).Select(show => new Display(Known(show.Key, rig.SlotAt(show.Key)), [.. Keys(show.Value)]))];
        foreach (var (_, face) in Keys(source.Show?.GetValueOrDefault(SkeletonRig.Face)))
            if (!rig.Faces.ContainsKey(face))
                throw new FormatException($"No face is called '{face}'");
        Events =
        [
            .. Keys(source.Events)
                .Select(static key =>
                    key.Value.Split(' ', 2) is [var what, var text] ? new SkeletonEvent(key.Time, what, text) : new(key.Time, key.Value, "")
                ),
        ];
    }

    public string Name { get; }
    public float Length { get; }

    /// <summary>True if the motion is made to be repeated.</summary>
    public bool Loops { get; }

    /// <summary>Units a second at which the feet do not slide.</summary>
    public float Speed { get; }
    public float Wind { get; }
    public IReadOnlyList<SkeletonEvent> Events { get; }

    static IEnumerable<Channel> Channels(string name, string text, Source source, SkeletonRig rig)
    {
        bool isNear = name.EndsWith('N');
        var curve = new SkeletonCurve(text, source.Steps && !isNear ? source.Length / 2 : source.Length, source.Loop == true);
        yield return Make(name, 0);
        string far = name[..^1] + "F";
        if (source.Steps && isNear && !source.Move!.ContainsKey(far))
            yield return Make(far, source.Length / 2);

        Channel Make(string channel, float delay)
        {
            int limb = rig.Limbs.Index().FirstOrDefault(l => l.Item.Goal == channel, (-1, null!)).Index;
            return new(curve, delay, rig.Controls.Targets(channel, curve.Count), limb < 0 ? -1 : rig.Controls.Goal(limb) + 3);
        }
    }

    static int Known(string slot, int at) => at < 0 ? throw new FormatException($"No slot is called '{slot}'") : at;

    static IEnumerable<(float Time, string Value)> Keys(string? text) =>
        (text ?? "")
            .Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(static key => key.Split(' ', 2))
            .Select(static key => (float.Parse(key[0], CultureInfo.InvariantCulture), key.Length > 1 ? key[1] : ""));

    /// <summary>Blends this clip into a pose.</summary>
    /// <param name="weight">1 replaces the pose.</param>
    /// <param name="isWhole">True also resets what the clip does not move; overlays leave that unchanged.</param>
    internal void Apply(float time, float[] pose, float weight, bool isWhole)
    {
        if (isWhole)
        {
            for (int i = 0; i < pose.Length; i++)
                pose[i] += (controls.Rest[i] - pose[i]) * weight;
            pose[controls.Wind] += Wind * weight;
        }
        foreach (var channel in channels)
        {
            var value = channel.Curve.At(time + channel.Delay);
            for (int i = 0; i < channel.Targets.Length; i++)
            {
                int at = channel.Targets[i];
                pose[at] += (value[i] - (isWhole ? controls.Rest[at] : pose[at])) * weight;
            }
            if (channel.Weight >= 0)
                pose[channel.Weight] += (1 - (isWhole ? 0 : pose[channel.Weight])) * weight;
        }
    }

    /// <summary>The picture that the clip shows in a slot at a time; null when it leaves the slot alone.</summary>
    internal string? Shown(int slot, float time)
    {
        foreach (var display in displays)
            if (display.Slot == slot)
            {
                int i = display.Keys.Length - 1;
                while (i > 0 && display.Keys[i].Time > time)
                    i--;
                return display.Keys[i].Picture;
            }
        return null;
    }
}
