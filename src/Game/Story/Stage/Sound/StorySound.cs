namespace QV.ADV;

/// <summary>A piece of music, an effect or a voice as a script asks for it.</summary>
/// <param name="CueName">Empty for the cue that is named like its sheet.</param>
public sealed record StorySound(ESoundType Type, string CueSheet, string CueName)
{
    /// <summary>The characters whose mouths follow a voice, and the gain of their opening.</summary>
    public required string[] Speakers { get; init; }
    public required float LipSyncValue { get; init; }

    /// <summary>A factor on the player's own setting.</summary>
    public required float Volume { get; init; }

    /// <summary>Seconds.</summary>
    public required int StartTime { get; init; }
    public required float FadeIn { get; init; }
    public required float Pitch { get; init; }
    public required bool IsLoop { get; init; }
    public required string Selector { get; init; }
    public required string Label { get; init; }

    public bool HasSelector => Selector != "" && Label != "";

    /// <summary>A selector chooses within a named cue; without one nothing plays.</summary>
    public bool IsPlayable => !HasSelector || CueName != "";
}
