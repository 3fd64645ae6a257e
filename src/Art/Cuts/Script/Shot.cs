namespace Art.Cuts;

/// <summary>One camera position, relative to its subject, so that it frames tall and short people alike.</summary>
/// <param name="begin">Seconds on the timeline, as is <paramref name="end"/>.</param>
public sealed class Shot(CutCue cue, float begin, float end)
{
    public float Time { get; } = cue.Time;
    public float Begin => begin;
    public float End => end;
    public Place Subject { get; } = Place.Parse(cue[0]);

    /// <summary>The place that bearing, distance and rise are relative to.</summary>
    public Place Origin { get; } = Place.Parse(cue.After("from") ?? cue[0]);

    /// <summary>The slot whose facing direction the bearing is relative to, if any.</summary>
    public string? FacedSlot { get; } = cue[1].StartsWith('f') ? cue[0][..2] : null;
    public Ramp Bearing { get; } = Ramp.Parse(cue[1].TrimStart('f'));
    public Ramp Distance { get; } = Ramp.Parse(cue[2]);
    public Ramp Rise { get; } = Ramp.Parse(cue[3]);
    public Ramp Angle { get; } = Ramp.Parse(cue[4]);
    public Ramp Pan { get; } = Ramp.Parse(cue.After("pan"));
    public Ramp Tilt { get; } = Ramp.Parse(cue.After("tilt"));
    public Ramp Roll { get; } = Ramp.Parse(cue.After("roll"));
    public bool IsFixed { get; } = cue.Has("fixed");
    public bool Snaps { get; } = cue.Has("snap");
    public bool IsSoft { get; } = cue.Has("soft");

    /// <summary>True if the second camera does not mirror the shot.</summary>
    public bool IsSame { get; } = cue.Has("same");
}
