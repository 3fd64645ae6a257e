namespace Art.World3D;

/// <summary>
/// The numbers that a motion can animate. Positions are in percent of leg length, angles in degrees. Feet have positions in space and the
/// knees follow, so a foot on the ground does not move with the hips.
/// </summary>
public enum Channel
{
    HipX,
    HipY,
    HipZ,
    Lean, // whole body forward
    Turn,
    Tilt, // to its left
    Bend, // spine forward
    Twist,
    Side,
    Nod,
    Look,
    Cock,
    FootLX,
    FootLY,
    FootLZ,
    FootLPitch, // toes down
    FootLYaw,
    FootRX,
    FootRY,
    FootRZ,
    FootRPitch,
    FootRYaw,
    ArmLSwing, // forward
    ArmLOut,
    ArmLRoll,
    ArmLElbow,
    ArmLFist,
    ArmRSwing,
    ArmROut,
    ArmRRoll,
    ArmRElbow,
    ArmRFist,
    KneesOut,
    FootLFree, // 0: stands in the world, 1: hangs from the hips
    FootRFree,
    BallX, // where the ball is meant to be; metres x 100 in front of the figure
    BallY,
    BallZ,
    Count,
}

/// <summary>The pose of a figure at one moment: a number for each channel.</summary>
public readonly record struct Pose(float[] Values)
{
    public float this[Channel channel]
    {
        get => Values[(int)channel];
        set => Values[(int)channel] = value;
    }
}
