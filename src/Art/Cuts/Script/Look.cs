namespace Art.Cuts;

/// <summary>The target that a head turns to from a time on. Without a place, the camera or "ahead", the motion turns the head.</summary>
public sealed class Look(CutCue cue)
{
    public float Time { get; } = cue.Time;
    public bool IsAtCamera { get; } = cue[0] == "camera";
    public bool IsAhead { get; } = cue[0] == "ahead";
    public Place? Place { get; } = cue[0] is "camera" or "ahead" or "none" ? null : Place.Parse(cue[0]);
}
