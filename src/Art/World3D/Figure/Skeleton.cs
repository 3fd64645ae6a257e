namespace Art.World3D;

/// <summary>The 39 bones. Helper bones rotate half as far as their joint, so that it keeps its round shape.</summary>
public enum Bone
{
    Root,
    Hips,
    Spine,
    Chest,
    Neck,
    Head,
    HairFront,
    HairBack,
    HairTail,
    ClavicleL,
    ShoulderHalfL,
    UpperArmL,
    ElbowHalfL,
    ForeArmL,
    HandL,
    FingersL,
    ThumbL,
    SleeveL,
    HipHalfL,
    ThighL,
    KneeHalfL,
    ShinL,
    FootL,
    ToeL,
    ClavicleR, // the right side repeats the left
}

/// <summary>
/// The bones at rest for a body height: arms 45° from the body, feet a little apart. The figure looks along +Z, and its left is +X.
/// </summary>
public sealed class Skeleton
{
    public const int Count = 39;
    public const int Side = Bone.ClavicleR - Bone.ClavicleL;

    static readonly (Bone Bone, Bone Parent, float X, float Y, float Z)[] Table =
    [
        (Bone.Root, Bone.Root, 0, 0, 0),
        (Bone.Hips, Bone.Root, 0, 0.955f, 0),
        (Bone.Spine, Bone.Hips, 0, 1.06f, -0.005f),
        (Bone.Chest, Bone.Spine, 0, 1.20f, -0.01f),
        (Bone.Neck, Bone.Chest, 0, 1.42f, -0.018f),
        (Bone.Head, Bone.Neck, 0, 1.505f, -0.005f),
        (Bone.HairFront, Bone.Head, 0, 1.70f, 0.09f),
        (Bone.HairBack, Bone.Head, 0, 1.62f, -0.12f),
        (Bone.HairTail, Bone.HairBack, 0, 1.50f, -0.15f),
        (Bone.ClavicleL, Bone.Chest, 0.03f, 1.385f, -0.01f),
        (Bone.ShoulderHalfL, Bone.ClavicleL, 0.146f, 1.362f, -0.012f),
        (Bone.UpperArmL, Bone.ClavicleL, 0.146f, 1.362f, -0.012f),
        (Bone.ElbowHalfL, Bone.UpperArmL, 0.326f, 1.182f, -0.016f),
        (Bone.ForeArmL, Bone.UpperArmL, 0.326f, 1.182f, -0.016f),
        (Bone.HandL, Bone.ForeArmL, 0.493f, 1.015f, -0.008f),
        (Bone.FingersL, Bone.HandL, 0.550f, 0.958f, -0.004f),
        (Bone.ThumbL, Bone.HandL, 0.508f, 0.993f, 0.018f),
        (Bone.SleeveL, Bone.UpperArmL, 0.196f, 1.312f, -0.012f),
        (Bone.HipHalfL, Bone.Hips, 0.085f, 0.905f, 0),
        (Bone.ThighL, Bone.Hips, 0.085f, 0.905f, 0),
        (Bone.KneeHalfL, Bone.ThighL, 0.112f, 0.49f, 0.008f),
        (Bone.ShinL, Bone.ThighL, 0.112f, 0.49f, 0.008f),
        (Bone.FootL, Bone.ShinL, 0.135f, 0.085f, -0.02f),
        (Bone.ToeL, Bone.FootL, 0.145f, 0.025f, 0.095f),
    ];

    public readonly Vector3[] Rest = new Vector3[Count];
    public static readonly int[] Parent = new int[Count];
    public readonly float Cm;
    public readonly float Scale;
    public readonly float HeadScale;

    public Vector3 this[Bone b] => Rest[(int)b];

    /// <summary>The name of a bone's scene object.</summary>
    public static string NameOf(Bone bone)
    {
        if (bone < Bone.ClavicleL)
            return $"{bone}_C";
        var (left, side) = bone < Bone.ClavicleR ? (bone, "L") : (bone - Side, "R");
        return left switch
        {
            Bone.SleeveL => $"Cloth_UpperArm_{side}_00",
            Bone.ShinL => $"ForeLeg_{side}",
            _ => $"{left.ToString()[..^1]}_{side}",
        };
    }

    public static bool IsHair(Bone bone) => bone is Bone.HairFront or Bone.HairBack or Bone.HairTail;

    /// <summary>The rest position of a bone relative to its parent.</summary>
    public Vector3 Offset(Bone bone) => this[bone] - Rest[Parent[(int)bone]];

    static Skeleton()
    {
        foreach (var j in Table)
        {
            Parent[(int)j.Bone] = (int)j.Parent;
            if (j.Bone >= Bone.ClavicleL)
                Parent[(int)j.Bone + Side] = j.Parent >= Bone.ClavicleL ? (int)j.Parent + Side : (int)j.Parent;
        }
    }

    public Skeleton(float cm)
    {
        Cm = cm;
        Scale = cm / 175;
        HeadScale = 1.15f + (Scale - 1) * 0.35f; // tall people have proportionally smaller heads
        foreach (var j in Table)
        {
            var p = new Vector3(j.X, j.Y, j.Z) * Scale;
            if (IsHair(j.Bone))
                p = OnHead(new(j.X, j.Y, j.Z));
            Rest[(int)j.Bone] = p;
            if (j.Bone >= Bone.ClavicleL)
                Rest[(int)j.Bone + Side] = p with { X = -p.X };
        }
    }

    /// <summary>Converts a point of the standard head (of a 175 cm tall figure) to this figure's.</summary>
    public Vector3 OnHead(Vector3 p) => Rest[(int)Bone.Head] + (p - new Vector3(0, 1.519f, -0.005f)) * HeadScale;
}
