/*
 * Builds a player's arms and legs as solids, each a function that is negative inside, and hands
 * them to Part with bone weights, painted areas and paints. Arm and Leg are the entries, and the
 * other methods supply their pieces. The shapes are written once, on the +X side; side goes to
 * Part and chooses the bones. Distances along a limb serve shape, paint and weights alike, so a
 * change to one must be followed in the others. The number given to skin.Paint is a place in the
 * list of paints, where 0 is skin.
 */
namespace Art.World3D;

/// <summary>Arms with hands, legs with socks and shoes.</summary>
public sealed partial class Body
{
    /// <summary>The size of the hand: larger for a goalkeeper's glove.</summary>
    float Glove => isKeeper ? 1.22f : 1;

    void Arm(ModelMaker m, int side)
    {
        // True for the numbers 1, 4, 7 and so on. A keeper's gloves take precedence over the band.
        bool hasBand = who.Number % 3 == 1;
        // The name carries both flags because the shape depends on the first and the painted areas
        // on both. Colours vary by player without changing the name.
        Part(
            m,
            $"arm {isKeeper} {hasBand}",
            new(
                ArmWithHand(Glove),
                new(isKeeper ? 0.40f : 0.2f, 0.80f, -0.09f),
                new(0.68f, isKeeper ? 1.15f : 1.32f, 0.09f),
                0.0058f,
                isKeeper ? 250 : 290
            ),
            side,
            p => HandWeights(p, side),
            skin =>
            {
                if (isKeeper)
                {
                    // The glove covers all that lies beyond 0.03 before the wrist. Its strap is
                    // painted afterwards, so that it lies on top.
                    skin.Paint(1, p => Wrist - 0.03f - AlongArm(p));
                    skin.Paint(2, p => MathF.Abs(AlongArm(p) - Wrist - 0.005f) - 0.016f);
                }
                else if (hasBand)
                    skin.Paint(2, p => MathF.Abs(AlongArm(p) - Wrist + 0.022f) - 0.013f);
            },
            Paint.Skin(who.Skin),
            Paint.Cloth(0xF4F6FA),
            Paint.Cloth(school.Main)
        );
    }

    /// <summary>
    /// The glove factor scales only width and thickness. Distances along the hand stay the same, so
    /// a keeper's hand is broader but no longer.
    /// </summary>
    static Field ArmWithHand(float glove)
    {
        var arm = Clay.Loft(
            Shoulder,
            Hand,
            0,
            0.006f,
            new(0.11f, 0.046f, 0.046f, 0.046f),
            new(0.20f, 0.042f, 0.043f, 0.041f),
            new(Elbow, 0.037f, 0.039f, 0.040f),
            new(0.31f, 0.040f, 0.043f, 0.040f),
            new(0.42f, 0.030f, 0.033f, 0.031f),
            new(Wrist, 0.024f, 0.029f, 0.027f),
            new(Wrist + 0.02f, 0.022f, 0.030f, 0.028f)
        );
        // The palm starts 0.004 before Hand, inside the end of the arm, so that the two join
        // without a gap.
        var palm = Clay.Loft(
            Hand,
            Hand + ArmAxis,
            0.35f,
            0.014f,
            new(-0.004f, 0.019f * glove, 0.026f * glove, 0.026f * glove),
            new(0.04f, 0.0175f * glove, 0.038f * glove, 0.036f * glove),
            new(0.095f, 0.015f * glove, 0.040f * glove, 0.039f * glove)
        );
        Vector3 root = InHand(0.018f, 0.022f * glove, 0.006f);
        Vector3 joint = InHand(0.050f, 0.054f * glove, 0.012f);
        Vector3 tip = InHand(0.082f, 0.064f * glove, 0.016f);
        // Both cones share the joint and its radius of 0.0115, so the thumb bends there without a
        // step.
        var thumb = Clay.Cone(root, joint, 0.014f * glove, 0.0115f * glove);
        var thumbTip = Clay.Cone(joint, tip, 0.0115f * glove, 0.0085f * glove);
        return Clay.Join(0.006f, arm, palm, Fingers(glove), thumb, thumbTip);
    }

    /// <summary>The four fingers. They do not touch each other, and each is joined smoothly to the palm.</summary>
    static Field Fingers(float glove)
    {
        (float Z, float Long, float Bend)[] fingers =
        [
            (0.0315f, 0.066f, 0.85f),
            (0.0108f, 0.078f, 1),
            (-0.0100f, 0.073f, 1.15f),
            (-0.0300f, 0.058f, 1.3f),
        ];
        // The closest roots are 0.0200 apart and twice the thickness is 0.0188, which leaves a gap
        // of 0.0012. The glove scales both, so the gap stays open; thicker fingers would grow
        // together.
        float thick = 0.0094f * glove;
        return Clay.Join(0.001f, [.. fingers.Select(finger => Finger(finger.Z, finger.Long, finger.Bend))]);

        Field Finger(float z, float length, float bend)
        {
            // The root lies inside the palm, which reaches to 0.095, so the finger grows out of
            // it.
            Vector3 a = InHand(0.078f, z * glove, 0);
            Vector3 b = InHand(0.086f + length * 0.42f, z * glove * 1.08f, 0.005f * bend);
            Vector3 c = InHand(0.086f + length * 0.74f, z * glove * 1.1f, 0.015f * bend);
            // The bend rises from 0.005 to 0.015 and 0.029, which curls the finger more towards
            // its tip.
            Vector3 d = InHand(0.086f + length * 0.96f, z * glove * 1.08f, 0.029f * bend);
            return Clay.Join(
                0.002f,
                Clay.Cone(a, b, thick, thick * 0.96f),
                Clay.Cone(b, c, thick * 0.96f, thick * 0.88f),
                Clay.Cone(c, d, thick * 0.88f, thick * 0.7f)
            );
        }
    }

    /// <summary>A point of the hand: along the fingers, across them, and towards the inside of the hand.</summary>
    static Vector3 InHand(float along, float across, float bend) => Hand + ArmAxis * along + Vector3.UnitZ * across + Palm * bend;

    BoneWeights HandWeights(Vector3 p, int side)
    {
        // The distance beyond the wrist. The fingers' bone takes over from 0.062 to 0.097.
        float t = AlongArm(p) - Wrist;
        var weights = BoneWeights.Mix(ArmWeights(p, side), new(On(Bone.FingersL, side)), Clay.Smooth((t - 0.062f) / 0.035f));
        // The thumb is mixed in last and so outweighs hand and fingers. The limit of 0.1 keeps the
        // tips of the fingers on the thumb's side from moving with it.
        return BoneWeights.Mix(weights, new(On(Bone.ThumbL, side)), Clay.Smooth((p.Z - 0.038f * Glove) / 0.012f) * (t < 0.1f ? 1 : 0));
    }

    void Leg(ModelMaker m, int side)
    {
        // The same solid serves the shape and the shoe's paint below, so the colour follows its
        // form.
        var shoe = Shoe();
        var boot = new Kit(school, isKeeper).Boot(who.Number);
        Part(
            m,
            "leg",
            new(
                Clay.Join(0.004f, BareLeg(), Calf(), shoe),
                new(0.02f, -0.01f, -0.12f),
                new(0.23f, 0.74f, 0.22f),
                0.0072f,
                335,
                IsLow: true
            ),
            side,
            p => LegWeights(p, side),
            skin =>
            {
                // The sock's colour starts at 0.4405, just past the point where Calf begins at
                // 0.44.
                skin.Paint(1, static p => 0.4405f - AlongLeg(p));
                skin.Paint(2, static p => MathF.Abs(AlongLeg(p) - 0.478f) - 0.011f, 1);
                // The allowance of 0.0025 catches the surface where the join rounds it outwards.
                // Above a height of 0.078 it shrinks, and is used up at 0.07925, so the colour
                // does not climb the sock.
                skin.Paint(3, p => shoe(p) - 0.0025f + MathF.Max(0, p.Y - 0.078f) * 2);
                // The sole's edge is at 0.017 in front and rises towards the heel, to 0.025 at z =
                // -0.08.
                skin.Paint(4, static p => p.Y - 0.017f - MathF.Max(0, -p.Z) * 0.1f, 3);
                skin.Paint(5, static p => MathF.Abs(p.Z - 0.03f - (p.Y - 0.04f) * 0.7f) - 0.012f, 3);
            },
            Paint.Skin(who.Skin),
            Paint.Cloth(boot.Sock),
            Paint.Cloth(boot.Band),
            Paint.Cloth(boot.Shoe, 0.4f),
            Paint.Cloth(boot.Sole),
            Paint.Cloth(boot.Flash)
        );
    }

    /// <summary>
    /// The stations are distances from the hip. The leg runs on to 0.55, where Calf is 0.005
    /// thicker, so its end stays hidden in the sock.
    /// </summary>
    static Field BareLeg() =>
        Clay.Loft(
            Hip,
            Ankle,
            0,
            0.006f,
            new(0.24f, 0.063f, 0.067f, 0.068f),
            new(0.32f, 0.060f, 0.063f, 0.063f),
            new(Knee - 0.01f, 0.048f, 0.056f, 0.048f),
            new(0.47f, 0.047f, 0.049f, 0.050f),
            new(0.55f, 0.050f, 0.045f, 0.062f)
        );

    /// <summary>The lower leg with its sock.</summary>
    static Field Calf() =>
        Clay.Loft(
            Hip,
            Ankle,
            0,
            0.005f,
            new(0.44f, 0.0515f, 0.054f, 0.051f),
            new(0.475f, 0.0525f, 0.053f, 0.056f),
            new(0.55f, 0.0555f, 0.050f, 0.067f),
            new(0.65f, 0.047f, 0.044f, 0.056f),
            new(0.75f, 0.037f, 0.037f, 0.043f),
            new(0.83f, 0.037f, 0.041f, 0.045f)
        );

    static Field Shoe()
    {
        // This takes a point of the figure into the shoe's own space, so the shoe itself moves the
        // opposite way: to x = 0.137, with the toe turned outwards by 0.14 radians.
        var turn = Matrix4x4.CreateTranslation(-0.137f, 0, 0) * Matrix4x4.CreateRotationY(-0.14f);
        var shoe = Clay.Join(
            0.022f,
            Clay.Egg(new(0, 0.034f, 0.110f), new(0.047f, 0.036f, 0.082f)),
            Clay.Egg(new(0.002f, 0.030f, 0.030f), new(0.043f, 0.046f, 0.085f)),
            Clay.Egg(new(0, 0.048f, -0.028f), new(0.039f, 0.052f, 0.052f)),
            Clay.Cone(new(0, 0.085f, -0.012f), new(0, 0.06f, 0.03f), 0.040f, 0.036f)
        );
        // The eggs reach below the ground; the cut at a height of 0.002 gives a flat sole with a
        // softened edge.
        return p => Clay.SoftMax(shoe(Vector3.Transform(p, turn)), 0.002f - p.Y, 0.008f);
    }

    static float AlongLeg(Vector3 p) => Vector3.Dot(p - Hip, Vector3.Normalize(Ankle - Hip));

    /// <summary>
    /// Between thigh and shin the helper bone takes the knee, from 0.032 before it to 0.032 after.
    /// </summary>
    static BoneWeights LegWeights(Vector3 p, int side)
    {
        var weights = BoneWeights.Along(
            AlongLeg(p),
            On(Bone.ThighL, side),
            (On(Bone.KneeHalfL, side), Knee - 0.032f, 0.028f),
            (On(Bone.ShinL, side), Knee + 0.032f, 0.028f),
            (On(Bone.FootL, side), 0.79f, 0.03f)
        );
        // The toes take over from z = 0.075 to 0.125, and only below a height of 0.1, so the leg
        // above never follows them.
        return BoneWeights.Mix(weights, new(On(Bone.ToeL, side)), p.Y < 0.1f ? Clay.Smooth((p.Z - 0.075f) / 0.05f) : 0);
    }
}
