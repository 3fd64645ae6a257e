using System.Text.Json;
using System.Text.Json.Serialization;

namespace Art.Sound;

/// <summary>The notes that the player taps, in the game's chart format: times in microseconds.</summary>
public sealed record Chart(long TimeLength, List<ChartNote> DataList)
{
    /// <summary>The game's names are "timeLength" and "dataList" in camel case, but "NotesTypeInGame".</summary>
    public static readonly JsonSerializerOptions Json = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    const int Left = 1;
    const int Right = 5;
    const int Both = 9;

    /// <summary>
    /// Reads the "taps" lines, sixteen steps a bar, or "=lead", which follows the melody. Quick notes alternate between the hands, the
    /// others use both.
    /// </summary>
    public static Chart Of(Song song, Patterns patterns)
    {
        double beat = 0;
        double micros = 60e6 / song.Tempo;
        var times = new List<double>();
        foreach (var section in song.Form.Select(name => song.Sections[name]))
        {
            if (section.Lines.TryGetValue("taps", out string? line) && line[0] == '=')
                Follow(times, Melody.Read(section.Lines[line[1..]], song.Key, song.Meter, song.Id).Select(note => beat + note.Beat));
            else if (line != null)
            {
                var bars = patterns.Bars(line);
                for (int step = 0; step < section.Beats * 4; step++)
                {
                    string bar = patterns.Steps(bars[step / (song.Meter * 4) % bars.Length]);
                    if (bar[step % (song.Meter * 4)] == 'x')
                        times.Add(beat + step / 4.0);
                }
            }
            beat += section.Beats;
        }
        int hand = Left;
        var notes = new List<ChartNote>();
        for (int i = 0; i < times.Count; i++)
        {
            bool isQuick = i > 0 && times[i] - times[i - 1] < 1 || i + 1 < times.Count && times[i + 1] - times[i] < 1;
            notes.Add(new(isQuick ? hand : Both, (long)Math.Round(times[i] * micros), 0));
            hand = isQuick ? Left + Right - hand : Left;
        }
        return new((long)Math.Round(beat * micros), notes);
    }

    /// <summary>A tap on each note of a tune, but never faster than eighths, and at most three of those in a row.</summary>
    static void Follow(List<double> times, IEnumerable<double> beats)
    {
        const double eighth = 0.5;
        foreach (double beat in beats)
            if (!(times is [.., var last] && beat - last < eighth || times is [.., var first, _, _] && beat - first <= 3 * eighth))
                times.Add(beat);
    }
}

public readonly record struct ChartNote([property: JsonPropertyName("NotesTypeInGame")] int NotesTypeInGame, long StartTime, long Duration);
