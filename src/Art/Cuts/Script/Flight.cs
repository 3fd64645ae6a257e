namespace Art.Cuts;

/// <summary>Where the ball is at a time, and how it gets to the next entry.</summary>
public sealed class Flight(CutCue cue)
{
    public float Time { get; } = cue.Time;

    /// <summary>Null hides the ball. A slot alone means the position that its motion asks for.</summary>
    public Place? Place { get; } = cue[0] == "none" ? null : Place.Parse(cue[0]);
    public Vector3 Offset { get; } = cue.Point("off");
    public bool Holds { get; } = cue.Has("hold");
    public bool Drops { get; } = cue.Has("drop");
    public float Arc { get; } = cue.Number("arc");
    public float Bend { get; } = cue.Number("bend");

    /// <summary>How much air and ground slow the ball; with 1 it comes to rest.</summary>
    public float Drag { get; } = cue.Number("drag", cue.Has("drop") ? 1 : 0.15f);
}
