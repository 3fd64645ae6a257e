using System.Reflection;

namespace Engine;

/// <summary>
/// A keyframed animation as text, parsed once and bound to any number of trees. A row is an object's name, a property and its
/// keys; a key is a time in seconds, a value and, optionally, the ease by which it is reached.
/// <code>
/// Title x 0 -900 | .3 0 OutCubic | 1.2 0 | 1.5 900 InCubic
/// Title,Band alpha 0 0 | .2 1
/// event .3 Arrived
/// </code>
/// "." names the root. <see cref="KeyProperties"/> lists the properties.
/// </summary>
public sealed class KeyClip
{
    static readonly IReadOnlyDictionary<string, Ease> Eases = typeof(Ease)
        .GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(static ease => (ease.Name, (Ease)ease.GetValue(null)!))
        .Append(("Step", new Ease(MathF.Floor)))
        .ToDictionary();

    readonly List<KeyRow> rows = [];
    readonly List<(float Time, string Name)> events = [];

    public KeyClip(string text)
    {
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            if (Words(line) is ["event", var time, var name])
                events.Add((SectionText.Number(time), name));
            else if (line.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries) is [var targets, var property, var keys])
                rows.AddRange(targets.Split(',').Select(target => new KeyRow(target, property, [.. keys.Split('|').Select(ReadKey)])));
            else
                throw new FormatException($"'{line}' is no row of keys");
        Length = rows.Select(static row => row.End).Concat(events.Select(static e => e.Time)).DefaultIfEmpty().Max();
    }

    /// <summary>The time of the last key or event.</summary>
    public float Length { get; }
    public IReadOnlyList<(float Time, string Name)> Events => events;

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static KeyRow.Key ReadKey(string key) =>
        Words(key) switch
        {
            [var time, var value] => new(SectionText.Number(time), ReadValue(value), Ease.Linear),
            [var time, var value, var name] when Eases.TryGetValue(name, out var ease) => new(
                SectionText.Number(time),
                ReadValue(value),
                ease
            ),
            _ => throw new FormatException($"'{key}' is no key"),
        };

    static Vector4 ReadValue(string word) =>
        word[0] == '#' && Color.Parse(word) is var color ? new(color.R, color.G, color.B, color.A) : new(SectionText.Number(word));

    /// <summary>Finds the rows' objects below a root whose layout is complete.</summary>
    /// <param name="custom">Further properties by name, such as a counter's value.</param>
    /// <returns>A function that shows the clip at a time in seconds.</returns>
    public Action<float> Bind(INode root, params (string Property, Action<float> Write)[] custom)
    {
        var writers = rows.Select(Writer).ToArray();
        return time =>
        {
            for (int i = 0; i < writers.Length; i++)
                writers[i](rows[i].At(time));
        };

        Action<Vector4> Writer(KeyRow row)
        {
            if (Array.Find(custom, own => own.Property == row.Property).Write is { } write)
                return value => write(value.X);
            var target = row.Target == "." ? root.Object : root.Object.Find(row.Target);
            return KeyProperties.Writer(
                target ?? throw new InvalidOperationException($"'{root.Object.Name}' has no part '{row.Target}' to animate"),
                row.Property
            );
        }
    }
}
