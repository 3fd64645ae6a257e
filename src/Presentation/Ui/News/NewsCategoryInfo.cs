namespace QV.UI;

/// <summary>The names and colours of the notices' categories, which are numbered from 1.</summary>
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

    /// <summary>Null for an unknown category.</summary>
    public static string? TextOf(int category) => Text("NEWS_CATEGORIES").Split(',').ElementAtOrDefault(category - 1);

    public static Color ColorOf(int category) => CategoryColors.ElementAtOrDefault(category - 1)?.Invoke() ?? Tone.Muted;
}
