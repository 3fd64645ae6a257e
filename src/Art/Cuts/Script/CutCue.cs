using Engine;

namespace Art.Cuts;

/// <summary>One entry of a row: the row's kind and slot, the entry's time, and the words after it.</summary>
public sealed record CutCue(string Kind, string Slot, float Time, string[] Words)
{
    public string this[int i] => i < Words.Length ? Words[i] : "";

    public bool Has(string word) => Words.Contains(word);

    /// <summary>The word that follows a name.</summary>
    public string? After(string name) => Array.IndexOf(Words, name) is >= 0 and int i ? this[i + 1] : null;

    public float Number(int i) => SectionText.Number(this[i]);

    public float Number(string name, float otherwise = 0) => Optional(name) ?? otherwise;

    public float? Optional(string name) => After(name) is { } word ? SectionText.Number(word) : null;

    public Vector3 Point(string name) => After(name) is { } word ? PointOf(word) : default;

    /// <summary>All colours among the words; white when there is none.</summary>
    /// <param name="own">The colour for the word "own", which is also used when no colour is named.</param>
    public CutColor[] Colors(CutColor? own = null) =>
        [
            .. Words
                .Where(static word => word is "team" or "own" or ['#', ..])
                .Select(word => word == "own" ? own ?? CutColor.White : new CutColor(word == "team" ? null : Color.Parse(word)))
                .DefaultIfEmpty(own ?? CutColor.White),
        ];

    /// <summary>"x,z" lies on the ground; otherwise "x,y,z".</summary>
    public static Vector3 PointOf(string word) =>
        Array.ConvertAll(word.Split(','), SectionText.Number) switch
        {
            [var x, var z] => new(x, 0, z),
            [var x, var y, var z] => new(x, y, z),
            _ => throw new FormatException($"'{word}' is no point"),
        };
}

/// <summary>A fixed colour, or the colour of the team in slot 01 if null.</summary>
public readonly record struct CutColor(Color? Fixed)
{
    public static readonly CutColor White = new(Color.White);

    public Color For(Color team) => Fixed ?? team;
}

/// <summary>A number that changes from one value to another, written "a>b", or a single constant number.</summary>
public readonly record struct Ramp(float From, float To)
{
    public static Ramp Parse(string? word) =>
        word?.Split('>') is { } ends ? new(SectionText.Number(ends[0]), SectionText.Number(ends[^1])) : default;

    public float At(float share) => float.Lerp(From, To, share);
}
