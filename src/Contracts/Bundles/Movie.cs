using System.Globalization;
using System.Numerics;

namespace Tarnwick;

/// <summary>
/// A movie: pictures with camera movements, captions and a song. Its file is a bundle with the text in the entry
/// <see cref="Script"/> and with the pictures. Each line of the text describes one thing, with times in seconds:
/// <code>
/// length 20
/// song Bgm_TitleTop
/// shot 0 6 bay_morning 0.5 0.5 1 0.6 0.4 1.3    from, to, picture, then middle and zoom at its start and at its end
/// say 1 5 五つの学校、ひとつの湾。
/// </code>
/// Shots that overlap fade into each other.
/// </summary>
public sealed class Movie
{
    public const string Script = "movie";

    /// <summary>The middle of the camera's view, as a fraction of the picture from its top left, and its zoom.</summary>
    public readonly record struct View(Vector2 Middle, float Zoom)
    {
        public static View Between(View a, View b, float share) =>
            new(Vector2.Lerp(a.Middle, b.Middle, share), float.Lerp(a.Zoom, b.Zoom, share));
    }

    public sealed record Shot(float Start, float End, string Picture, View From, View To)
    {
        public View At(float time) => View.Between(From, To, Math.Clamp((time - Start) / (End - Start), 0, 1));
    }

    public sealed record Caption(float Start, float End, string Text);

    public float Length { get; private init; }

    /// <summary>The cue of the music; empty for a silent movie.</summary>
    public string Song { get; private init; } = "";
    public IReadOnlyList<Shot> Shots { get; private init; } = [];
    public IReadOnlyList<Caption> Captions { get; private init; } = [];

    /// <summary>Throws <see cref="FormatException"/> with the faulty line.</summary>
    public static Movie Read(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Where(static line => line[0] != '#')
            .ToLookup(static line => line.Split(' ')[0]);
        var movie = new Movie
        {
            Length = lines["length"].Select(static line => Number(line, line.Split(' '), 1)).FirstOrDefault(),
            Song = lines["song"].Select(static line => line["song".Length..].Trim()).FirstOrDefault(""),
            Shots = [.. lines["shot"].Select(ReadShot)],
            Captions = [.. lines["say"].Select(ReadCaption)],
        };
        return movie is { Length: > 0, Shots.Count: > 0 } ? movie : throw new FormatException("The movie has no length or no shot");
    }

    static Shot ReadShot(string line)
    {
        var word = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float At(int i) => Number(line, word, i);
        var shot = new Shot(At(1), At(2), word[3], new(new(At(4), At(5)), At(6)), new(new(At(7), At(8)), At(9)));
        return shot.End > shot.Start ? shot : throw new FormatException($"A shot of the movie ends before it starts: {line}");
    }

    static Caption ReadCaption(string line)
    {
        var word = line.Split(' ', 4);
        return new(Number(line, word, 1), Number(line, word, 2), word.Length > 3 ? word[3] : "");
    }

    static float Number(string line, string[] words, int at) =>
        at < words.Length && float.TryParse(words[at], CultureInfo.InvariantCulture, out float value)
            ? value
            : throw new FormatException($"A number is missing in a line of the movie: {line}");
}
