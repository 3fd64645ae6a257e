using Art.People;

namespace Art.World3D;

/// <summary>
/// A cross-section of a lock, in the coordinates of <see cref="Skull"/>: its centre, half its width, the direction of its width, and the
/// direction away from the head.
/// </summary>
readonly record struct Slice(Vector3 Middle, Vector3 Side, float Half, Vector3 Up)
{
    /// <param name="left">One edge. It gives the direction of the width, even where a lock ends in a point.</param>
    public static Slice Between(Vector3 left, Vector3 right, Vector3 middle, Vector3 up) =>
        new(middle, Vector3.Normalize(right - left + new Vector3(1e-4f, 0, 0)), (right - left).Length() / 2, up);
}

/// <summary>A drawn lock of hair, placed around a 3D head.</summary>
/// <param name="Place">Returns the cross-section at a share of the length.</param>
/// <param name="Sways">The bone that moves its end.</param>
/// <param name="Thick">Half its thickness in relation to half its width.</param>
sealed record Lock(Strand Drawn, Func<Strand, float, Slice> Place, Bone Sways, float Thick = Lock.Combed)
{
    public const float Combed = 0.45f;
    public const float Spiky = 0.7f;

    public float Length => SKPoint.Distance(Drawn.Root, Drawn.Tip);

    public Slice At(float t) => Place(Drawn, t);

    public bool IsSpike => Thick > Combed;

    /// <summary>True for locks whose inner side is visible: spikes, and hair that hangs behind the neck.</summary>
    public bool ShowsInside => IsSpike || Sways != Bone.Head && Sways != Bone.HairFront;

    /// <summary>How much the shading follows the smooth head instead of the lock itself. Combed hair follows it more than spikes.</summary>
    public float Calm => IsSpike ? 0.4f : 0.8f;

    /// <summary>The bone weights. The ends swing; hair that reaches down to the shoulders stays on them when the head turns.</summary>
    public BoneWeights Weights(float t, float height) =>
        Sways switch
        {
            Bone.HairTail => Swaying(t),
            Bone.Chest => Resting(new(Bone.Head), height),
            _ => Resting(Swaying(t), height),
        };

    BoneWeights Swaying(float t) => BoneWeights.Mix(new(Bone.Head), new(Sways), Clay.Smooth((t - 0.4f) / 0.6f) * 0.7f);

    public static BoneWeights Resting(BoneWeights free, float height) =>
        BoneWeights.Mix(free, new(Bone.Chest), Clay.Smooth((height - 60) / 150) * 0.9f);
}
