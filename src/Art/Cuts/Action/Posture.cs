using System.Runtime.CompilerServices;
using Art.World3D;
using Engine;

namespace Art.Cuts;

/// <summary>Where a figure stands, which way it faces, and its pose. It is a struct, so that calculating it does not allocate.</summary>
public struct Posture
{
    [InlineArray((int)Channel.Count)]
    public struct Channels
    {
        float first;
    }

    /// <summary>The distance of the ball from the feet in centimetres, for motions that do not contain the ball.</summary>
    const float BallAhead = 50;

    static readonly Channel[] Sideways =
    [
        Channel.HipX,
        Channel.Turn,
        Channel.Tilt,
        Channel.Twist,
        Channel.Side,
        Channel.Look,
        Channel.Cock,
        Channel.BallX,
    ];

    public Vector3 Place;
    public float Turn;
    public Channels Pose;

    public float this[Channel channel]
    {
        readonly get => Pose[(int)channel];
        set => Pose[(int)channel] = value;
    }

    public readonly Matrix4x4 World => Matrix4x4.CreateRotationY(float.DegreesToRadians(Turn)) * Matrix4x4.CreateTranslation(Place);

    /// <summary>The position of the ball that the motion asks for, in metres from a figure of standard height.</summary>
    public readonly Vector3 Ball => new Vector3(this[Channel.BallX], this[Channel.BallY], this[Channel.BallZ]) / 100;

    public static Posture Of(MotionClip clip, float time, bool isMirrored)
    {
        Posture posture = default;
        clip.Sample(clip.Loops ? time : Math.Min(time, clip.Length), posture.Pose);
        if (posture.Ball == Vector3.Zero)
            posture[Channel.BallZ] = BallAhead;
        if (isMirrored)
            posture.Mirror();
        return posture;
    }

    void Mirror()
    {
        foreach (var channel in Sideways)
            this[channel] = -this[channel];
        Swap(Channel.FootLX, Channel.FootRX, 5);
        Swap(Channel.ArmLSwing, Channel.ArmRSwing, 5);
        Swap(Channel.FootLFree, Channel.FootRFree, 1);
    }

    void Swap(Channel left, Channel right, int count)
    {
        for (int i = 0; i < count; i++)
            (this[left + i], this[right + i]) = (this[right + i], this[left + i]);
    }

    public static Posture Mix(in Posture from, Posture to, float share)
    {
        for (var channel = Channel.HipX; channel < Channel.Count; channel++)
        {
            // A motion may end after a whole turn, which must not be wound back.
            bool goesRound = channel is Channel.Turn or Channel.Lean or Channel.Look;
            to[channel] += (goesRound ? Bearings.Swing(to[channel], from[channel]) : from[channel] - to[channel]) * (1 - share);
        }
        to.Place = Vector3.Lerp(from.Place, to.Place, share);
        to.Turn = from.Turn + Bearings.Swing(from.Turn, to.Turn) * share;
        return to;
    }
}
