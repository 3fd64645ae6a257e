namespace Engine;

/// <summary>One variant of a cue. A variant with a label is chosen when the selector has that label.</summary>
/// <param name="Make">Creates the sound; the first call may take time.</param>
public sealed record CueTrack(Func<Task<Clip>> Make, string Selector = "", string Label = "")
{
    /// <summary>The smallest value of the cue's variable for which this track is chosen; by default the index of the track.</summary>
    public float? From { get; init; }
}

/// <summary>A point of a cue at which listeners are notified.</summary>
public readonly record struct CueEvent(double Milliseconds, string Type, string Tag);

public sealed record Cue(string Name, IReadOnlyList<CueTrack> Tracks)
{
    /// <summary>The category, which sets the volume.</summary>
    public string Category { get; init; } = "";

    /// <summary>Repeats until it is stopped, even if its source has no loop: wind, a crowd.</summary>
    public bool Loops { get; init; }

    /// <summary>The name of the variable that chooses the track; empty if there is none.</summary>
    public string Variable { get; init; } = "";
    public IReadOnlyList<CueEvent> Events { get; init; } = [];

    internal CueTrack Pick(IReadOnlyDictionary<string, string> labels, IReadOnlyDictionary<string, float> variables)
    {
        if (variables.TryGetValue(Variable, out float value))
            return Tracks.Where((track, place) => (track.From ?? place) <= value).LastOrDefault() ?? Tracks[0];
        return Tracks.FirstOrDefault(t => t.Selector != "" && labels.GetValueOrDefault(t.Selector) == t.Label)
            ?? Tracks.FirstOrDefault(static t => t.Selector == "")
            ?? Tracks[0];
    }
}

/// <summary>Sounds that are loaded and released together. Their order is kept.</summary>
public sealed class CueSheet(IEnumerable<Cue> cues)
{
    public IReadOnlyList<Cue> Cues { get; } = [.. cues];

    public Cue? Find(string name) => Cues.FirstOrDefault(cue => cue.Name == name);
}
