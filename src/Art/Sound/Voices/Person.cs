namespace Art.Sound;

/// <summary>The voice of a person; one line of people.txt.</summary>
/// <param name="Pitch">The average pitch in hertz; Swing is the range of its movement, in semitones.</param>
/// <param name="Size">The resonances in relation to a grown man's: 0.9 is a big chest, 1.2 a small head.</param>
/// <param name="Speed">Morae a second.</param>
/// <param name="Breath">Air in the voice; Edge is its hardness, Rough its roughness; all from 0 to 1.</param>
public sealed record Person(
    int Id,
    string Name,
    float Pitch,
    float Swing,
    float Size,
    float Speed,
    float Breath,
    float Edge,
    float Rough,
    string Manner,
    string Reading,
    string Line
)
{
    public static List<Person> Read(IEnumerable<string> lines) =>
        [
            .. lines
                .Where(static line => line.Length > 0 && line[0] != ';')
                .Select(line => line.Split('|', StringSplitOptions.TrimEntries))
                .Select(c => new Person(
                    int.Parse(c[0]),
                    c[1],
                    F(c[2]),
                    F(c[3]),
                    F(c[4]),
                    F(c[5]),
                    F(c[6]),
                    F(c[7]),
                    F(c[8]),
                    c[9],
                    c[10],
                    c[11]
                )),
        ];

    /// <summary>False for the mascot, whose number is 90 or more.</summary>
    public bool IsHuman => Id < 90;

    static float F(string text) => float.Parse(text);
}
