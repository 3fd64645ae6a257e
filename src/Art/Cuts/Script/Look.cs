namespace Art.Cuts;

/// <summary>What a head turns to from a time on. With neither place, camera nor ahead, the motion turns the head.</summary>
public sealed class Look(CutCue cue)
{
    public float Time { get; } = cue.Time;
    public bool IsAtCamera { get; } = cue[0] == "camera";
    public bool IsAhead { get; } = cue[0] == "ahead";
    public Place? Place { get; } = cue[0] is "camera" or "ahead" or "none" ? null : Place.Parse(cue[0]);
}
