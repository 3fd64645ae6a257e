using Art.World3D;
using Engine;

namespace Art.Cuts;

/// <summary>One move and its part of the path, as <see cref="Actor"/> calculates it for a body.</summary>
public sealed class Step
{
    public Step(Move move)
    {
        Move = move;
        Offset = move.From ?? 0;
        Rate = move.Speed;
        Clip = Motions.Find(move.Motion) ?? Motions.All["idle"];
        Begin = move.Time - (move.MeetsBall ? (Contact - Offset) / Rate : 0);
    }

    public Move Move { get; }
    public MotionClip Clip { get; }
    public float Begin { get; }
    public float Length { get; internal set; }

    /// <summary>The second of the motion at which the step begins.</summary>
    public float Offset { get; internal set; }

    /// <summary>Seconds of the motion for each second of the action.</summary>
    public float Rate { get; internal set; }
    public float Turn { get; internal set; }
    public float Fade { get; internal set; }
    public Vector3 From { get; internal set; }
    public Vector3 To { get; internal set; }
    public bool Travels => Clip.Loops && Clip.Travel != 0;

    /// <summary>The second of the motion at which it meets the ball.</summary>
    public float Contact => Clip.Events.Count > 0 ? Clip.Events[0].Time : 0;

    public Posture Sample(float second) => Posture.Of(Clip, second, Move.IsMirrored);

    /// <param name="ball">The position of the ball, for a step that keeps facing it.</param>
    public Posture At(float time, Vector3? ball)
    {
        float share = (time - Begin) / Length;
        float within = Math.Clamp(share, 0, 1);
        float covered =
            Travels ? share
            : Clip.Loops ? within
            : within * (2 - within);
        var posture = Sample(Offset + (time - Begin) * Rate);
        posture.Place = Vector3.Lerp(From, To, covered) + Vector3.UnitY * Move.Hop * 4 * within * (1 - within);
        posture.Turn =
            (ball != null && Move.FacesBall ? Bearings.Of(ball.Value - posture.Place) : Turn) + Move.Spin * Bearings.Soft(within);
        return posture;
    }
}
