namespace Engine;

/// <summary>
/// The layout of a pose as an array of numbers, so that clips can be blended before any joint is placed: three numbers for each bone (x, y,
/// rotation), then the goals of limbs, then the values of the whole figure.
/// </summary>
sealed class SkeletonControls
{
    readonly SkeletonRig rig;
    readonly int goals;

    public SkeletonControls(SkeletonRig rig)
    {
        this.rig = rig;
        goals = rig.Bones.Count * 3;
        Squash = goals + rig.Limbs.Count * 4;
        Wind = Squash + 1;
        Rest = new float[Wind + 1];
        Rest[Squash] = 1;
    }

    /// <summary>The pose of a figure that does nothing.</summary>
    public float[] Rest { get; }

    /// <summary>The index of the figure's height. Its width changes so that the volume stays the same.</summary>
    public int Squash { get; }

    /// <summary>The index of the wind: how far loose hair is blown back, in degrees.</summary>
    public int Wind { get; }

    public static int Bone(int bone) => bone * 3;

    /// <summary>The index of a limb's goal: x, y, rotation, and its weight.</summary>
    public int Goal(int limb) => goals + limb * 4;

    /// <summary>The numbers that a channel moves. An arm is one channel of up to three turns: shoulder, elbow, wrist.</summary>
    public int[] Targets(string channel, int count)
    {
        if (channel == "squash")
            return [Squash];
        for (int i = 0; i < rig.Limbs.Count; i++)
        {
            var limb = rig.Limbs[i];
            if (limb.Goal == channel)
                return [Goal(i), Goal(i) + 1, Goal(i) + 2];
            if (!limb.Stands && limb.Bones[0] == channel)
                return [.. limb.Bones.Take(count).Select(bone => Bone(rig.BoneAt(bone)) + 2)];
        }
        int at = rig.BoneAt(channel);
        if (at < 0)
            throw new FormatException($"Nothing is called '{channel}'");
        return count == 1 ? [Bone(at) + 2] : [Bone(at), Bone(at) + 1, Bone(at) + 2];
    }
}
