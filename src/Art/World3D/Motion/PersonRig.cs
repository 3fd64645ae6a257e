/*
 * Works out where each bone of a body is and how it is turned, from one number per channel. Apply
 * goes from the hips up the spine to the head, then to the arms and legs, since a bone builds on
 * the results of its parent in the shared arrays. Trunk and arms are turned by given angles, while
 * Leg starts from the place of the foot and solves for the knee. Callers run Apply first and then
 * read the results with At or Local.
 */
using Engine;

namespace Art.World3D;

/// <summary>Calculates the bones of a body in a pose. Hair and sleeves are moved by spring bones.</summary>
public sealed class PersonRig(Skeleton bones)
{
    const float Rad = MathF.PI / 180;
    /// <summary>
    /// Places and turns in the space of the figure, without "place". They hold the result of the
    /// last Apply. A turn is measured from the rest pose, so identity means unturned.
    /// </summary>
    readonly Vector3[] at = new Vector3[Skeleton.Count];
    readonly Quaternion[] turn = new Quaternion[Skeleton.Count];

    public Vector3 At(Bone b) => Vector3.Transform(at[(int)b], place);

    Matrix4x4 place = Matrix4x4.Identity;

    static Quaternion Euler(float pitch, float yaw, float roll) => Quaternion.CreateFromYawPitchRoll(yaw * Rad, pitch * Rad, roll * Rad);

    /// <summary>
    /// Hangs a bone on its parent: the offset at rest is carried along by the parent's turn. The
    /// parent must have been set before.
    /// </summary>
    void Set(Bone b, Quaternion local)
    {
        int i = (int)b;
        int p = Skeleton.Parent[i];
        turn[i] = turn[p] * local;
        at[i] = at[p] + Vector3.Transform(bones.Rest[i] - bones.Rest[p], turn[p]);
    }

    /// <summary>The position and rotation of a bone in its parent.</summary>
    public (Vector3 Place, Quaternion Turn) Local(Bone bone)
    {
        // Takes the parent's turn out again, the reverse of Set. Bones that Apply does not pose,
        // such as hair and sleeves, have no useful result here.
        int parent = Skeleton.Parent[(int)bone];
        var back = Quaternion.Conjugate(turn[parent]);
        return (Vector3.Transform(at[(int)bone] - at[parent], back), Quaternion.Normalize(back * turn[(int)bone]));
    }

    /// <param name="where">The position of the figure in the world.</param>
    public void Apply(float[] pose, in Matrix4x4 where)
    {
        var p = new Pose(pose);
        place = where;
        // One percent of the height of the hip joint, which makes the same motion fit tall and
        // short bodies.
        float leg = bones[Bone.ThighL].Y / 100;
        turn[0] = Quaternion.Identity;
        at[0] = Vector3.Zero;
        turn[1] = Euler(p[Channel.Lean], p[Channel.Turn], -p[Channel.Tilt]);
        at[1] = bones[Bone.Hips] + new Vector3(p[Channel.HipX], p[Channel.HipY], p[Channel.HipZ]) * leg;
        // Spine and chest share each angle, and their shares add up to 1: a twist of 50 gives 20
        // here and 30 in the chest.
        var spine = Euler(p[Channel.Bend] * 0.5f, p[Channel.Twist] * 0.4f, -p[Channel.Side] * 0.5f);
        Set(Bone.Spine, spine);
        Set(Bone.Chest, Euler(p[Channel.Bend] * 0.5f, p[Channel.Twist] * 0.6f, -p[Channel.Side] * 0.5f));
        // the head looks where it is told to, not where the chest goes: it takes back most of the trunk's turn
        var chest = turn[(int)Bone.Chest];
        var gaze = Euler(p[Channel.Nod], p[Channel.Look], -p[Channel.Cock]);
        // 0 when the trunk is upright, 1 when it is level. The blend below starts at about 0.22, a
        // lean of some 39°, and reaches its limit of 0.85 at 0.75.
        float lying = 1 - Vector3.Transform(Vector3.UnitY, chest).Y;
        var back = Quaternion.Slerp(Quaternion.Inverse(chest) * gaze, gaze, Math.Clamp(lying * 1.6f - 0.35f, 0, 0.85f)); // a diver's head goes with him
        Set(Bone.Neck, Quaternion.Slerp(Quaternion.Identity, back, 0.45f));
        // Whatever share the neck has taken, the head ends up at chest * back, because the neck's
        // turn is cancelled first.
        Set(Bone.Head, Quaternion.Inverse(turn[(int)Bone.Neck]) * chest * back);
        Arm(Bone.ClavicleL, p[Channel.ArmLSwing], p[Channel.ArmLOut], p[Channel.ArmLRoll], p[Channel.ArmLElbow], p[Channel.ArmLFist], 1);
        Arm(Bone.ClavicleR, p[Channel.ArmRSwing], p[Channel.ArmROut], p[Channel.ArmRRoll], p[Channel.ArmRElbow], p[Channel.ArmRFist], -1);
        Leg(
            0,
            new Vector3(p[Channel.FootLX], p[Channel.FootLY], p[Channel.FootLZ]) * leg,
            p[Channel.FootLPitch],
            p[Channel.FootLYaw],
            p[Channel.KneesOut],
            p[Channel.FootLFree],
            1
        );
        // X is negated so that a positive value moves either foot outwards; "FootX" for both sides
        // then spreads the legs.
        Leg(
            Skeleton.Side,
            new Vector3(-p[Channel.FootRX], p[Channel.FootRY], p[Channel.FootRZ]) * leg,
            p[Channel.FootRPitch],
            p[Channel.FootRYaw],
            p[Channel.KneesOut],
            p[Channel.FootRFree],
            -1
        );
    }

    /// <summary>Poses an arm. Angles are relative to a hanging arm, while the rest position is 45° off the body.</summary>
    void Arm(Bone clavicle, float swing, float spread, float roll, float elbow, float fist, int side)
    {
        // Turns the arm from its rest direction to straight down, from where the angles count.
        var hang = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -45 * Rad * side);
        var raise =
            Quaternion.CreateFromAxisAngle(Vector3.UnitX, -swing * Rad)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, spread * Rad * side)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitY, -roll * Rad * side);
        var hand = Vector3.Transform(-Vector3.UnitY, raise);
        // The collarbone helps only when the arm is raised beyond about 70°: nothing when it
        // hangs, 0.35 * 20 = 7° when level, 27° when it points up.
        float high = Math.Clamp(hand.Y + 0.35f, 0, 1.35f);
        Set(clavicle, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, high * 20 * Rad * side));
        // The lift of the collarbone is taken out again, so the arm points where the angles say,
        // relative to the chest.
        var local = Quaternion.Inverse(turn[(int)clavicle]) * turn[(int)Bone.Chest] * raise * hang;
        int o = clavicle - Bone.ClavicleL;
        // the shoulder only swings; the twist about the arm's own axis is spread down to the forearm
        var axis = Vector3.Normalize(new Vector3(side, -1, 0));
        var swung = Rotations.FromTo(axis, Vector3.Transform(axis, local));
        var twist = Quaternion.Inverse(swung) * local;
        // Both signs mean the same rotation; this one is the shorter way round, which the shares
        // need.
        if (twist.W < 0)
            twist = -twist;
        Quaternion Twist(float share) => Quaternion.Slerp(Quaternion.Identity, twist, share);
        Set(Bone.ShoulderHalfL + o, Quaternion.Slerp(Quaternion.Identity, swung, 0.5f));
        Set(Bone.UpperArmL + o, swung * Twist(0.5f));
        // Bends about the axes of the hanging arm: hang leads there and its inverse back to the
        // rest pose. A positive x brings the lower part forward.
        Quaternion Bent(float x, float z) =>
            Quaternion.Inverse(hang)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -x * Rad)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, z * Rad * side)
            * hang;
        Set(Bone.ElbowHalfL + o, Twist(0.25f) * Bent(elbow / 2, 0));
        Set(Bone.ForeArmL + o, Twist(0.5f) * Bent(elbow, 0));
        Set(Bone.HandL + o, Bent(0, -6));
        Set(Bone.FingersL + o, Bent(0, -12 - fist * 0.85f));
        Set(Bone.ThumbL + o, Bent(fist * 0.2f, -fist * 0.3f));
    }

    void Leg(int o, Vector3 offset, float pitch, float yaw, float knees, float free, int side)
    {
        int thigh = (int)Bone.ThighL + o;
        int shin = (int)Bone.ShinL + o;
        int foot = (int)Bone.FootL + o;
        // Only for the position of the hip joint, which the solution below starts from. The turn
        // is replaced once the knee is known.
        Set((Bone)thigh, Quaternion.Identity);
        var foothold = Euler(pitch, yaw * side, 0);
        var hip = at[thigh];
        // the heel rises about the ball of the foot, the toes about the heel: height 0 is always contact
        var pivot = new Vector3(0, -0.085f, pitch > 0 ? 0.115f : -0.06f) * bones.Scale;
        var level = Euler(0, yaw * side, 0);
        var target = bones.Rest[foot] + offset + new Vector3(-0.045f * side * bones.Scale, 0, 0);
        // Moves the ankle so that the pivot stays in place while the foot tips. With the toes 30°
        // down, at scale 1, the ankle rises by about 0.046 and goes 0.058 forward.
        target += Vector3.Transform(pivot, level) - Vector3.Transform(pivot, foothold);
        // Blends from a foot fixed in space to one that is carried by the place and turn of the
        // hips.
        target = Vector3.Lerp(target, at[1] + Vector3.Transform(target - bones.Rest[1], turn[1]), free);
        foothold = Quaternion.Slerp(foothold, turn[1] * foothold, free);
        float a = (bones.Rest[shin] - bones.Rest[thigh]).Length();
        float b = (bones.Rest[foot] - bones.Rest[shin]).Length();
        var way = target - hip;
        // The leg never stretches completely. A target out of reach is approached along the same
        // line, and the foot stops short of it.
        float d = MathF.Min(way.Length(), (a + b) * 0.9985f);
        way = Vector3.Normalize(way);
        // The knee points between the hips' front and the foot's on the ground, and with the hips
        // alone when the leg is free. KneesOut then pushes it to the side.
        var ahead = Vector3.Transform(Vector3.UnitZ, Quaternion.Slerp(turn[1], level, 0.5f * (1 - free)));
        ahead = Vector3.Normalize(ahead + Vector3.Transform(Vector3.UnitX, turn[1]) * side * (0.10f + knees / 60));
        ahead += Vector3.Transform(Vector3.UnitY, turn[1]) * MathF.Max(0, Vector3.Dot(way, ahead)); // a leg held out bends upwards
        var pole = Vector3.Normalize(ahead - way * Vector3.Dot(ahead, way));
        // The law of cosines gives how far along the line from hip to ankle the knee lies, and
        // "off" how far beside it. With a = b = 0.45 and d = 0.72 that is 0.36 and 0.27.
        float along = (a * a - b * b + d * d) / (2 * d);
        float off = MathF.Sqrt(MathF.Max(0, a * a - along * along));
        var knee = hip + way * along + pole * off;
        var ankle = hip + way * d;
        turn[thigh] = Between(bones.Rest[shin] - bones.Rest[thigh], knee - hip, pole);
        turn[shin] = Between(bones.Rest[foot] - bones.Rest[shin], ankle - knee, pole);
        at[shin] = knee;
        at[foot] = ankle;
        turn[foot] = foothold;
        Half(Bone.HipHalfL + o, Bone.Hips, (Bone)thigh);
        Half(Bone.KneeHalfL + o, (Bone)thigh, (Bone)shin);
        int toe = (int)Bone.ToeL + o;
        at[toe] = at[foot] + Vector3.Transform(bones.Rest[toe] - bones.Rest[foot], turn[foot]);
        // toes stay flat on the ground while the heel is up
        float height = Math.Clamp(1 - (at[toe].Y - bones.Rest[toe].Y) / 0.05f, 0, 1);
        turn[toe] = turn[foot] * Euler(-Math.Clamp(pitch, 0, 55) * height, 0, 0);
    }

    void Half(Bone helper, Bone above, Bone below)
    {
        // Half the turn of both neighbours at the joint between them keeps the bend round. It
        // needs the final turns, so Leg calls it after solving.
        turn[(int)helper] = Quaternion.Slerp(turn[(int)above], turn[(int)below], 0.5f);
        at[(int)helper] = at[(int)below];
    }

    /// <summary>The rotation of a bone from its rest direction to a new one, with its front towards "pole".</summary>
    static Quaternion Between(Vector3 rest, Vector3 now, Vector3 pole)
    {
        static Matrix4x4 Axes(Vector3 along, Vector3 front)
        {
            var y = Vector3.Normalize(along);
            var x = Vector3.Normalize(Vector3.Cross(y, front));
            var z = Vector3.Cross(x, y);
            return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
        }
        // Vectors are rows here, so the left matrix acts first: it takes the rest direction to
        // plain axes, and the right one takes those to the new direction. Neither direction may be
        // parallel to its front, or the cross product vanishes.
        return Quaternion.CreateFromRotationMatrix(Matrix4x4.Transpose(Axes(rest, Vector3.UnitZ)) * Axes(now, pole));
    }
}
