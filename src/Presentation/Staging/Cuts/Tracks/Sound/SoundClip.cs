namespace QV.Timeline;

public interface ISoundTrackCallback
{
    void OnPlaySound(string cutSheet, string cutName, IReadOnlyDictionary<string, string>? selector);
}

/// <summary>Plays a sound effect once each time the clip becomes active.</summary>
public sealed class SoundClip(string cueSheet, string cueName) : TimelineClip
{
    /// <summary>Longer than any frame, so that only a jump can skip a cue.</summary>
    public const double DefaultDuration = 0.5;
    bool hasPlayed;

    public string CueSheet => cueSheet;
    public string Selector { get; init; } = "";
    public string Label { get; init; } = "";

    /// <summary>The point at which the cue plays, as a fraction of the clip's length.</summary>
    public float Delay { get; init; }

    public Dictionary<string, string>? CreateSelector() => Selector != "" && Label != "" ? new() { [Selector] = Label } : null;

    protected override void OnStart(Director director) => hasPlayed = false;

    protected override void OnFrame(Director director, double time, float weight)
    {
        if (hasPlayed || Delay > (float)(time / Length) || this.Bound<ISoundTrackCallback>() is not { } callback)
            return;
        hasPlayed = true;
        callback.OnPlaySound(cueSheet, cueName, CreateSelector());
    }
}
