namespace Art.Cuts;

/// <summary>One motion of a slot, as it is written.</summary>
public sealed class Move
{
    public Move(CutCue cue)
    {
        Time = cue.Time;
        Motion = cue[0].TrimStart('!', '~');
        IsMirrored = cue[0].Contains('~');
        MeetsBall = cue[0].Contains('!');
        Spot = cue[1].Contains(',') && cue[1][0] != '>' ? CutCue.PointOf(cue[1]) : null;
        string facing = cue[Spot == null ? 1 : 2];
        FacesBall = facing == ">b";
        Toward = !FacesBall && facing is ['>', .. var point] ? CutCue.PointOf(point) : null;
        Turn = float.TryParse(facing, out float turn) ? turn : null;
        Goal = cue.After("to") is { } goal ? CutCue.PointOf(goal) : null;
        Hop = cue.Number("up");
        Spin = cue.Number("spin");
        Speed = cue.Number("speed", 1);
        From = cue.Optional("from");
        Fade = cue.Optional("fade");
    }

    public float Time { get; }
    public string Motion { get; }
    public bool IsMirrored { get; }

    /// <summary><see cref="Time"/> and <see cref="Spot"/> are those of the motion's contact with the ball.</summary>
    public bool MeetsBall { get; }
    public Vector3? Spot { get; }
    public Vector3? Goal { get; }
    public bool FacesBall { get; }
    public Vector3? Toward { get; }
    public float? Turn { get; }
    public float Hop { get; }
    public float Spin { get; }
    public float Speed { get; }

    /// <summary>The second of the motion at which it begins.</summary>
    public float? From { get; }
    public float? Fade { get; }

    public float? FacingFrom(Vector3 place) => Toward is { } point ? Bearings.Of(point - place) : Turn;
}
