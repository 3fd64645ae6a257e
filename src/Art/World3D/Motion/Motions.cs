/*
 * Turns the text "motions3d" into clips that other code looks up by name. Each entry passes
 * through Make, which reads the title and creates the clip, and then row by row through Add, which
 * fills in keys, waves, echoes and events. Malformed rows throw while the table is built, whereas
 * an unknown name given to Find only leads to a warning and null.
 */
using Engine;

namespace Art.World3D;

/// <summary>All motions of players by name: run, dribble, pass, shoot, save, cheer and others.</summary>
public static class Motions
{
    /// <summary>The seconds by which a part lags behind the hips.</summary>
    static readonly Dictionary<Channel, float> Lags = new()
    {
        [Channel.Bend] = 0.02f,
        [Channel.Twist] = 0.02f,
        [Channel.Side] = 0.02f,
        [Channel.ArmLSwing] = 0.035f,
        [Channel.ArmRSwing] = 0.035f,
        [Channel.ArmLOut] = 0.035f,
        [Channel.ArmROut] = 0.035f,
        [Channel.ArmLElbow] = 0.06f,
        [Channel.ArmRElbow] = 0.06f,
    };

    /// <summary>
    /// Must stay below Lags: static fields are initialized in the order of the text, and Make reads
    /// that table. Two motions with the same name throw.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, MotionClip> All = WorldText
        .Read("motions3d")
        .Select(static motion => Make(motion.Title, motion.Rows))
        .ToDictionary(static clip => clip.Name);

    /// <summary>The motion of this name. One that does not exist is logged once.</summary>
    public static MotionClip? Find(string name)
    {
        if (!All.TryGetValue(name, out var clip))
            App.Current.Log.WarnOnce($"There is no body motion '{name}'");
        return clip;
    }

    /// <summary>The title is "name; seconds; loop or once; metres a second".</summary>
    static MotionClip Make(string title, List<string[]> rows)
    {
        // All four parts are needed. Any third part other than "loop" makes a motion that plays
        // once.
        var parts = title.Split(';', StringSplitOptions.TrimEntries);
        var clip = new MotionClip(parts[0], WorldText.Number(parts[1]), parts[2] == "loop", (int)Channel.Count)
        {
            Travel = WorldText.Number(parts[3]),
            Lags = [.. Enumerable.Range(0, (int)Channel.Count).Select(static c => Lags.GetValueOrDefault((Channel)c))],
        };
        foreach (var row in rows)
            Add(clip, row);
        return clip;
    }

    static void Add(MotionClip clip, string[] row)
    {
        float Number(int i) => WorldText.Number(row[i]);
        switch (row[0])
        {
            case "at":
                // After the time come pairs of channel and value: "at, 0.2, Nod, 10, ArmElbow, 90"
                // sets the head and both elbows at 0.2.
                for (int i = 2; i < row.Length; i += 2)
                    foreach (var channel in Channels(row[i]))
                        clip.Key((int)channel, Number(1), Number(i + 1));
                break;
            case "wave":
                foreach (var channel in Channels(row[1]))
                    clip.Swing((int)channel, Number(2), Number(3), Number(4), Number(5));
                break;
            case "echo":
                // Pairs each left limb channel with its right one by name, such as ArmLSwing with
                // ArmRSwing. Names without ArmL or FootL come back unchanged, and the comparison
                // skips them.
                foreach (var left in Enum.GetValues<Channel>())
                    if (
                        Enum.TryParse(left.ToString().Replace("ArmL", "ArmR").Replace("FootL", "FootR"), out Channel right)
                        && right != left
                    )
                        clip.Echo((int)left, (int)right, Number(1));
                break;
            case "event":
                clip.Events.Add((Number(1), row[2]));
                break;
            default:
                throw new FormatException($"The motion '{clip.Name}' has a row '{row[0]}'");
        }
    }

    /// <summary>"ArmSwing" without a side means both.</summary>
    static Channel[] Channels(string name)
    {
        // A full name wins, so "ArmLSwing" addresses one side only. "ArmSwing" is no channel
        // itself and becomes ArmLSwing and ArmRSwing.
        if (Enum.TryParse(name, out Channel one))
            return [one];
        foreach (string limb in (ReadOnlySpan<string>)["Arm", "Foot"])
            if (name.StartsWith(limb, StringComparison.Ordinal))
                return [Enum.Parse<Channel>(limb + "L" + name[limb.Length..]), Enum.Parse<Channel>(limb + "R" + name[limb.Length..])];
        throw new FormatException($"There is no channel '{name}'");
    }
}
