using Art.People;
using Engine;

namespace Art.Small;

/// <summary>The features that only the small figure has: its face and its hair. Everything else is taken from the person.</summary>
sealed record SmallLook(string Lid, string Mouth, string Brows, float BrowWeight, HairShape Hair, string Extras)
{
    static readonly Lazy<Dictionary<int, SmallLook>> all = new(static () =>
        Sources.Sections("small/looks").ToDictionary(static person => int.Parse(person.Key), static person => Read(person.Value))
    );

    public static SmallLook Of(int person) =>
        all.Value.GetValueOrDefault(person) ?? throw new KeyNotFoundException($"content/people/small/looks.txt has no person {person}");

    public bool Has(string extra) => Extras.Contains(extra, StringComparison.Ordinal);

    static SmallLook Read(List<string[]> rows)
    {
        var byName = rows.ToDictionary(static row => row[0]);
        string Cell(string row, int at, string other = "") =>
            byName.TryGetValue(row, out var cells) && at < cells.Length && cells[at] != "-" ? cells[at] : other;
        SKColor? Tint(string row, int at) => Cell(row, at) is { Length: > 0 } colour ? SKColor.Parse(colour) : null;
        var hair = new HairShape(Cell("hair", 1))
        {
            Tips = [.. Cell("hair", 2).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(SKColor.Parse)],
            Under = Tint("hair", 3),
            Ring = Tuft.Parse(Cell("ring", 1)),
            Fringe = Tuft.Parse(Cell("fringe", 1)),
            Back = Tuft.Parse(Cell("back", 1)),
            Tail = Tuft.Parse(Cell("tail", 1)),
            Tie = Cell("tie", 1) is { Length: > 0 } tie && Sources.Numbers(tie) is var at ? new(at[0], at[1]) : new(-90, 0),
            TieColor = Tint("tie", 2),
        };
        return new(
            Cell("face", 1),
            Cell("face", 2),
            Cell("face", 3, "calm"),
            SectionText.Number(Cell("face", 4, "1")),
            hair,
            Cell("also", 1)
        );
    }
}

/// <summary>Hair as a cap and groups of locks.</summary>
sealed record HairShape(string Cap)
{
    /// <summary>The colours of the ends; by default, lighter versions of the hair's own.</summary>
    public required SKColor[] Tips { get; init; }

    /// <summary>The cap's colour where it shows below short locks.</summary>
    public SKColor? Under { get; init; }
    public required Tuft[] Ring { get; init; }
    public required Tuft[] Fringe { get; init; }
    public required Tuft[] Back { get; init; }
    public required Tuft[] Tail { get; init; }
    public SKPoint Tie { get; init; }
    public SKColor? TieColor { get; init; }
}
