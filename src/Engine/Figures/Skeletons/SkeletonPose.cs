/*
 * Turns the numbers of a figure's clips into joints in the figure's space. The constructor fits
 * the rig to a build once; after that, Solve reads Numbers and overwrites Joints on each call. It
 * goes through the bones in order, so a parent must come before its children, and bends a limb as
 * soon as its last bone is placed. Loose hair comes last, because it needs the finished head. The
 * lagging head is kept between calls, so each figure needs its own pose.
 */
namespace Engine;

/// <summary>A position and a rotation in degrees, counter-clockwise; y points up and the figure faces right.</summary>
public readonly record struct SkeletonJoint(float X, float Y, float Turn)
{
    public SkeletonJoint Then(float x, float y, float turn)
    {
        // The offset is turned by this joint first: from (10, 0) at 90 degrees, an offset of (5,
        // 0) leads to (10, 5).
        var (sin, cos) = MathF.SinCos(Turn * MathF.PI / 180);
        return new(X + x * cos - y * sin, Y + x * sin + y * cos, Turn + turn);
    }
}

/// <summary>Calculates the joints of one figure from the numbers of its clips.</summary>
sealed class SkeletonPose
{
    /// <summary>The delay in seconds with which loose hair follows the head.</summary>
    const float HairLag = .07f;

    readonly SkeletonRig rig;
    readonly SkeletonControls controls;
    readonly Vector2[] places;
    readonly int[] parents;

    /// <summary>The limb that ends at each bone.</summary>
    readonly (int Goal, int Upper, int Lower, bool Stands, float Size)[] limbs;
    readonly int head;
    SkeletonJoint lag;
    bool hasLag;

    public SkeletonPose(SkeletonRig rig, SkeletonBuild build)
    {
        this.rig = rig;
        controls = rig.Controls;
        Numbers = [.. controls.Rest];
        Joints = new SkeletonJoint[rig.Bones.Count];
        places = [.. rig.Bones.Select(bone => Place(bone, build))];
        parents = [.. rig.Bones.Select(bone => bone.Parent is { } parent ? rig.BoneAt(parent) : -1)];
        // Entries that stay unfilled have goal 0, which Solve takes as no limb.
        limbs = new (int, int, int, bool, float)[rig.Bones.Count];
        foreach (var (i, limb) in rig.Limbs.Index())
        {
            // Height walks up the parents, so they must be filled before this loop. If the upper
            // bone is 200 high here and 250 in the common body, goal heights shrink to .8.
            int upper = rig.BoneAt(limb.Bones[0]);
            // Goals are told for the common body: a short person's mouth is lower.
            float size = limb.Stands ? 1 : Height(upper, build) / Height(upper, new());
            limbs[rig.BoneAt(limb.Bones[2])] = (controls.Goal(i), upper, rig.BoneAt(limb.Bones[1]), limb.Stands, size);
        }
        head = rig.BoneAt("head");
    }

    public float[] Numbers { get; }
    public SkeletonJoint[] Joints { get; }
    public float Squash => Numbers[controls.Squash];

    /// <summary>
    /// Legs and Back are lengths, not factors: a bone at Y -40 with Legs -40 lies at -44 when the
    /// build's legs are 1.1.
    /// </summary>
    static Vector2 Place(SkeletonBone bone, SkeletonBuild build) =>
        bone.Name == "tail"
            ? new(build.TieX, build.TieY)
            : new(bone.X * (bone.Spreads ? build.Wide : 1), bone.Y + bone.Legs * (build.Legs - 1) + bone.Back * (build.Back - 1));

    float Height(int bone, SkeletonBuild build)
    {
        float height = 0;
        for (; bone >= 0; bone = parents[bone])
            height += Place(rig.Bones[bone], build).Y;
        return height;
    }

    public void Solve(float seconds)
    {
        for (int i = 0; i < Joints.Length; i++)
        {
            int at = SkeletonControls.Bone(i);
            var parent = parents[i] < 0 ? default : Joints[parents[i]];
            Joints[i] = parent.Then(places[i].X + Numbers[at], places[i].Y + Numbers[at + 1], rig.Bones[i].Turn + Numbers[at + 2]);
            // Reach changes the upper and lower joints too, so other children of these bones must
            // come after the limb's end to follow the bend.
            if (limbs[i].Goal > 0)
                Reach(i, limbs[i]);
        }
        if (head >= 0)
            Sway(seconds);
    }

    /// <summary>Bends two bones so that the third joint reaches its goal. Knees bend forward, elbows back.</summary>
    void Reach(int end, (int, int, int, bool, float) limb)
    {
        var (goal, upper, lower, stands, size) = limb;
        float weight = stands ? 1 : Numbers[goal + 3];
        // Without weight the limb keeps the pose of its own bones, and the divisions below stay
        // away from zero.
        if (weight < .001f)
            return;
        // The goal's numbers are scaled by its weight: 30 at weight .5 means 60.
        float x = Numbers[goal] / weight;
        float y = Numbers[goal + 1] / weight * size;
        float turn = Numbers[goal + 2] / weight;
        var aim = stands ? Joints[0].Then(places[upper].X + x, y + Ankle(turn), turn) : Joints[0].Then(x, y, turn);
        var start = Joints[upper];
        int side = stands ? 1 : -1;
        // Both bones must hang straight down from their joints, since only Y counts as length.
        float a = -places[lower].Y;
        float b = -places[end].Y;
        float dx = aim.X - start.X;
        float dy = aim.Y - start.Y;
        // Keeps the triangle solvable, so a goal out of range is only aimed at. Lengths 50 and 40
        // allow 14 to 89.5. Clamp throws if the shorter bone is under 2.25.
        float d = Math.Clamp(MathF.Sqrt(dx * dx + dy * dy), MathF.Abs(a - b) + 4, a + b - .5f);
        // Zero is straight down and 90 is forward, like the turn of a hanging bone.
        float line = MathF.Atan2(dx, -dy) * 180 / MathF.PI;
        weight = Math.Min(weight, 1);
        // With two bones of 50 and a goal 70.7 straight below, a knee gets 45 and -45 degrees, an
        // elbow -45 and 45.
        float high = Mix(start.Turn, line + side * Angle(a, d, b), weight);
        float low = Mix(Joints[lower].Turn, line + side * (Angle(a, d, b) + Angle(a, b, d) - 180), weight);
        float last = Mix(Joints[end].Turn, aim.Turn, weight);
        Joints[upper] = start with { Turn = high };
        // Each joint is placed again from the one above, so the bones keep their length whatever
        // the weight.
        Joints[lower] = Joints[upper].Then(0, -a, 0) with { Turn = low };
        Joints[end] = Joints[lower].Then(0, -b, 0) with { Turn = last };
    }

    /// <summary>
    /// Takes the short way round: halfway from 170 to -170 is 180, not 0.
    /// </summary>
    static float Mix(float from, float to, float weight) => weight >= 1 ? to : from + MathF.IEEERemainder(to - from, 360) * weight;

    /// <summary>The angle between two sides of a triangle, in degrees.</summary>
    static float Angle(float one, float other, float opposite) =>
        MathF.Acos(Math.Clamp((one * one + other * other - opposite * opposite) / (2 * one * other), -1, 1)) * 180 / MathF.PI;

    /// <summary>The height of the ankle at which the heel or the toe just touches the ground.</summary>
    static float Ankle(float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        // The sole lies 30 below the ankle, the heel 25 behind and the toe 48 ahead; the lower of
        // the two decides.
        return 30 * cos + MathF.Max(25 * sin, -48 * sin);
    }

    void Sway(float seconds)
    {
        var now = Joints[head];
        // The first call catches up at once, so hair does not swing in from the origin. Later the
        // gap shrinks by about 63% in each HairLag, whatever the frame rate.
        float step = hasLag ? 1 - MathF.Exp(-seconds / HairLag) : 1;
        hasLag = true;
        lag = new(lag.X + (now.X - lag.X) * step, lag.Y, lag.Turn + (now.Turn - lag.Turn) * step);
        // A head 20 units ahead of its lag pulls by -18, which turns hair with sway 1 back by 9.9
        // degrees.
        float pull = (lag.X - now.X) * .9f + (lag.Turn - now.Turn) * .6f - Numbers[controls.Wind] - now.Turn * .45f;
        for (int i = 0; i < Joints.Length; i++)
            if (rig.Bones[i].Sway is > 0 and var sway)
                Joints[i] = Joints[i] with { Turn = now.Turn + Math.Clamp(pull * sway * .55f, -50, 50) };
    }
}
