/*
 * Holds two kinds of named text: single rows of steps, and grooves with one row for each drum.
 * Read fills both tables from lines, where blank lines and comments mark the ends of grooves. Bars
 * then expands a section's line into names, which Steps or Groove resolves.
 */
namespace Art.Sound;

/// <summary>Named bars that songs share: rhythms for chords and bass, and drum patterns.</summary>
public sealed class Patterns
{
    readonly Dictionary<string, string> steps = [];
    readonly Dictionary<string, List<(int Drum, string Steps)>> grooves = [];

    /// <summary>
    /// Grooves store indexes into this list, and Studio looks drums up by index, so its order must
    /// not change after Read.
    /// </summary>
    public required List<Patch> Drums { get; init; }

    public static Patterns Read(IEnumerable<string> lines, List<Patch> drums)
    {
        var patterns = new Patterns { Drums = drums };
        List<(int, string)>? groove = null;
        foreach (string line in lines)
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // A comment inside a groove ends it too; a later row of two words would then become a
            // named rhythm.
            if (words.Length == 0 || words[0][0] == ';')
                groove = null;
            else if (words.Length == 1)
                patterns.grooves[words[0]] = groove = [];
            else if (groove is null)
                patterns.steps[words[0]] = words[1];
            else
                groove.Add((patterns.Drums.FindIndex(drum => drum.Name == words[0]), words[1]));
        }
        return patterns;
    }

    /// <summary>"rock*3 fill" gives four bars.</summary>
    public string[] Bars(string line) =>
        [
            .. line.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(word =>
                {
                    var parts = word.Split('*');
                    return Enumerable.Repeat(parts[0], parts.Length > 1 ? int.Parse(parts[1]) : 1);
                }),
        ];

    /// <summary>
    /// An unknown word is returned as it is, so steps can be written directly in a song's line.
    /// </summary>
    public string Steps(string word) => steps.GetValueOrDefault(word, word);

    public List<(int Drum, string Steps)> Groove(string name) =>
        grooves.TryGetValue(name, out var groove) ? groove : throw new FormatException($"Unknown groove '{name}'");
}
