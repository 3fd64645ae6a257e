namespace QV.UI;

/// <summary>Name and colour of the categories of notices, which count from 1.</summary>
static class NewsCategoryInfo
{
    static readonly Func<Color>[] CategoryColors =
    [
        static () => Tone.Main,
        static () => Tone.Aqua,
        static () => Tone.Good,
        static () => Tone.Deep,
        static () => Tone.Aqua,
        static () => Tone.Deep,
        static () => Tone.Muted,
        static () => Tone.Muted,
        static () => Tone.Main,
    ];

    /// <summary>None for a category that the game does not know.</summary>
    public static string? TextOf(int category) => Text("NEWS_CATEGORIES").Split(',').ElementAtOrDefault(category - 1);

    public static Color ColorOf(int category) => CategoryColors.ElementAtOrDefault(category - 1)?.Invoke() ?? Tone.Muted;
}
