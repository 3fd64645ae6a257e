namespace Engine;

/// <summary>One way in which a cue sounds. With a label it is taken when that label was chosen for the selector.</summary>
/// <param name="Make">Gives the sound; it may take time at the first call.</param>
public sealed record CueTrack(Func<Task<Clip>> Make, string Selector = "", string Label = "")
{
    /// <summary>The least value of the cue's variable that picks it. Left out, its place among the tracks.</summary>
    public float? From { get; init; }
}

/// <summary>Something that listeners are told when a playing cue gets there.</summary>
public readonly record struct CueEvent(double Milliseconds, string Type, string Tag);

public sealed record Cue(string Name, IReadOnlyList<CueTrack> Tracks)
{
    /// <summary>The group of sounds whose volume it follows.</summary>
    public string Category { get; init; } = "";

    /// <summary>Plays on until it is stopped, whatever its source says: wind, a crowd.</summary>
    public bool Loops { get; init; }

    /// <summary>The variable of the game that picks the track, if there is one.</summary>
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

/// <summary>Sounds that are loaded and let go of together, in their order.</summary>
public sealed class CueSheet(IEnumerable<Cue> cues)
{
    public IReadOnlyList<Cue> Cues { get; } = [.. cues];

    public Cue? Find(string name) => Cues.FirstOrDefault(cue => cue.Name == name);
}
