using Engine;

namespace Art.Cuts;

/// <summary>Reads the texts of cuts, pieces and effects. content/cuts/common.txt describes the format.</summary>
public sealed class CutLibrary
{
    /// <summary>Rows that set a state: a later row replaces the earlier entries from its first time on.</summary>
    static readonly string[] States = ["move", "ball", "face", "look", "crowd"];

    /// <summary>
    /// The rows that a cut takes over from the one that it continues. Slow motion is included because the age of effects depends on it.
    /// </summary>
    static readonly string[] Inherited = [.. States, "fx", "trail", "bind", "slow", "stop"];

    static readonly string[] Kinds =
    [
        .. Inherited,
        .. "shot shake flash rush back only grade sound skill voice ui shower line coil".Split(' '),
    ];

    readonly Dictionary<string, (string[] Title, List<string> Rows)> sources = [];

    public CutLibrary(params IEnumerable<string> texts)
    {
        List<string> rows = [];
        foreach (string line in texts.SelectMany(static text => text.Split('\n')))
        {
            if (line.Trim() is "" or ['#', ..])
                continue;
            if (line[0] == ' ')
                rows.Add(line);
            else if (line.Split(';', StringSplitOptions.TrimEntries) is var title && !sources.TryAdd(title[0], (title, rows = [])))
                throw new FormatException($"There are two blocks '{title[0]}'");
        }
    }

    /// <summary>The ids of all cuts, in the order of the texts.</summary>
    public IEnumerable<string> Ids =>
        sources.Where(static source => source.Value.Title.Length > 1 && CutBlock.IsCutId(source.Key)).Select(static source => source.Key);

    public IEnumerable<CutBlock> Cuts => Ids.Select(id => this[id]);

    /// <summary>The cut with this id, or its variant for the given league if there is one.</summary>
    public CutBlock CutOf(string id, int league = 1) => $"{id}_{league:D2}" is var own && sources.ContainsKey(own) ? this[own] : this[id];

    public CutBlock this[string id]
    {
        get
        {
            var (title, rows) = Source(id);
            var before = Continued(id);
            List<CutCue> cues = [.. before?.Cues.Where(static cue => Inherited.Contains(cue.Kind)) ?? []];
            foreach (string row in rows.Skip(before == null ? 0 : 1))
                Add(cues, row, 0);
            return new(id, title.ElementAtOrDefault(2) ?? "", before?.End ?? Number(3), Number(1), cues);

            float Number(int i) => i < title.Length ? SectionText.Number(title[i]) : 0;
        }
    }

    /// <summary>A cut with those that it continues and the effects that it uses, as one text for <see cref="Cut.Parse"/>.</summary>
    public string Pack(CutBlock cut) =>
        WriteChain(cut) + string.Concat(cut.All("fx").Select(static use => use[0]).Distinct().Select(effect => this[effect].Write()));

    string WriteChain(CutBlock cut) => (Continued(cut.Id) is { } before ? WriteChain(before) : "") + cut.Write();

    CutBlock? Continued(string id) => Source(id).Rows is [var first, ..] && Split(first) is ["after", var other] ? this[other] : null;

    (string[] Title, List<string> Rows) Source(string id) =>
        sources.TryGetValue(id, out var source) ? source : throw new FormatException($"There is no block '{id}'");

    void Add(List<CutCue> cues, string row, float shift)
    {
        var words = Split(row);
        if (words is ["use", var piece, var time, .. var arguments])
        {
            foreach (string inner in Source(piece).Rows)
                Add(cues, Fill(inner, arguments), shift + SectionText.Number(time));
            return;
        }
        var (kind, slots, rest) = words switch
        {
            [[>= '0' and <= '9', ..] own, .. var others] => ("move", own, others),
            ["face" or "look", var named, .. var others] => (words[0], named, others),
            _ => (words[0], "", words[1..]),
        };
        if (!Kinds.Contains(kind) || rest.Length == 0)
            throw new FormatException($"There is no row like '{row.Trim()}'");
        var entries = string.Join(' ', rest).Split('|').Select(Split).ToArray();
        foreach (string slot in slots.Split(','))
        {
            CutCue[] added = [.. entries.Select(entry => new CutCue(kind, slot, shift + SectionText.Number(entry[0]), entry[1..]))];
            if (States.Contains(kind))
                cues.RemoveAll(cue => cue.Kind == kind && cue.Slot == slot && cue.Time >= added[0].Time);
            cues.AddRange(added);
        }
    }

    /// <summary>Replaces $1, $2 and so on by the words that follow a "use".</summary>
    static string Fill(string row, string[] arguments)
    {
        for (int i = 0; i < arguments.Length; i++)
            row = row.Replace($"${i + 1}", arguments[i]);
        return row;
    }

    static string[] Split(string row) => row.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
