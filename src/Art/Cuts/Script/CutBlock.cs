using System.Globalization;
using System.Text;

namespace Art.Cuts;

/// <summary>A cut or an effect with all its pieces inserted. Times are those of the action, before any slow motion.</summary>
public sealed class CutBlock(string id, string name, float start, float end, IReadOnlyList<CutCue> cues)
{
    readonly Dictionary<(string Kind, string Slot), CutCue[]> rows = cues.OrderBy(static cue => cue.Time)
        .GroupBy(static cue => (cue.Kind, cue.Slot))
        .ToDictionary(static row => row.Key, static row => row.ToArray());

    public string Id => id;
    public string Name => name;

    /// <summary>Positive in a cut that continues another.</summary>
    public float Start => start;
    public float End => end;
    public IReadOnlyList<CutCue> Cues => cues;

    /// <summary>True for cuts, whose id is a number or an asset name; pieces and effects have a word.</summary>
    public static bool IsCutId(string id) => char.IsDigit(id[0]) || id.StartsWith("qv_", StringComparison.Ordinal);

    /// <summary>The entries of one row, by time.</summary>
    public CutCue[] All(string kind, string slot = "") => rows.GetValueOrDefault((kind, slot), []);

    /// <summary>The block as text that does not refer to other blocks.</summary>
    public string Write()
    {
        var text = new StringBuilder().Append(CultureInfo.InvariantCulture, $"{id}; {end}; {name}; {start}\n");
        foreach (var ((kind, slot), entries) in rows)
            text.Append("  ")
                .Append(kind == "move" ? slot : $"{kind} {slot}")
                .Append(' ')
                .AppendJoin(" | ", entries.Select(static cue => $"{cue.Time} {string.Join(' ', cue.Words)}"))
                .Append('\n');
        return text.ToString();
    }
}
