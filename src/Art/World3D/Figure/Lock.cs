using Art.People;

namespace Art.World3D;

/// <summary>A cross-section of a lock, in the measures of <see cref="Skull"/>: its middle, half its width and where that points, and what is up there.</summary>
readonly record struct Slice(Vector3 Middle, Vector3 Side, float Half, Vector3 Up)
{
    /// <param name="left">One edge; a lock that ends in a point still knows where its sides are.</param>
    public static Slice Between(Vector3 left, Vector3 right, Vector3 middle, Vector3 up) =>
        new(middle, Vector3.Normalize(right - left + new Vector3(1e-4f, 0, 0)), (right - left).Length() / 2, up);
}

/// <summary>A drawn lock of hair that hangs around a head in space.</summary>
/// <param name="Place">Where it is at a share of its length.</param>
/// <param name="Sways">The bone that its end hangs on.</param>
/// <param name="Thick">Half its thickness against half its width.</param>
sealed record Lock(Strand Drawn, Func<Strand, float, Slice> Place, Bone Sways, float Thick = Lock.Combed)
{
    public const float Combed = 0.45f;
    public const float Spiky = 0.7f;

    public float Length => SKPoint.Distance(Drawn.Root, Drawn.Tip);

    public Slice At(float t) => Place(Drawn, t);

    public bool IsSpike => Thick > Combed;

    /// <summary>Spikes, and what hangs behind the neck.</summary>
    public bool ShowsInside => IsSpike || Sways != Bone.Head && Sways != Bone.HairFront;

    /// <summary>Combed hair shades like the smooth head that it covers, spikes by themselves.</summary>
    public float Calm => IsSpike ? 0.4f : 0.8f;

    /// <summary>Ends swing. What reaches down to the shoulders rests on them when the head turns.</summary>
    public Hold Grip(float t, float height) =>
        Sways switch
        {
            Bone.HairTail => Swaying(t),
            Bone.Chest => Resting(new(Bone.Head), height),
            _ => Resting(Swaying(t), height),
        };

    Hold Swaying(float t) => Hold.Mix(new(Bone.Head), new(Sways), Hold.Smooth((t - 0.4f) / 0.6f) * 0.7f);

    public static Hold Resting(Hold free, float height) => Hold.Mix(free, new(Bone.Chest), Hold.Smooth((height - 60) / 150) * 0.9f);
}
