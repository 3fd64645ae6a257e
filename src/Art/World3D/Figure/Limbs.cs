namespace Art.World3D;

/// <summary>Arms with hands, legs with socks and shoes.</summary>
public sealed partial class Body
{
    void Arm(ModelMaker m, int side)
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
        Vector3 At(float t, float across, float bend) => Hand + ArmAxis * t + Vector3.UnitZ * across + Palm * bend;
        float glove = isKeeper ? 1.22f : 1;
        var parts = new List<Field>
        {
            arm,
            Clay.Loft(
                Hand,
                Hand + ArmAxis,
                0.35f,
                0.014f,
                new(-0.004f, 0.019f * glove, 0.026f * glove, 0.026f * glove),
                new(0.04f, 0.0175f * glove, 0.038f * glove, 0.036f * glove),
                new(0.095f, 0.015f * glove, 0.040f * glove, 0.039f * glove)
            ),
        };
        // Fingers stay apart from each other, and each grows softly out of the palm.
        (float Z, float Long, float Bend)[] fingers =
        [
            (0.0315f, 0.066f, 0.85f),
            (0.0108f, 0.078f, 1),
            (-0.0100f, 0.073f, 1.15f),
            (-0.0300f, 0.058f, 1.3f),
        ];
        var apart = new List<Field>();
        foreach (var (z, len, bend) in fingers)
        {
            float f = glove;
            float thick = 0.0094f * f;
            Vector3 a = At(0.078f, z * f, 0);
            Vector3 b = At(0.086f + len * 0.42f, z * f * 1.08f, 0.005f * bend);
            Vector3 c = At(0.086f + len * 0.74f, z * f * 1.1f, 0.015f * bend);
            Vector3 d = At(0.086f + len * 0.96f, z * f * 1.08f, 0.029f * bend);
            apart.Add(
                Clay.Join(
                    0.002f,
                    Clay.Cone(a, b, thick, thick * 0.96f),
                    Clay.Cone(b, c, thick * 0.96f, thick * 0.88f),
                    Clay.Cone(c, d, thick * 0.88f, thick * 0.7f)
                )
            );
        }
        parts.Add(Clay.Join(0.001f, [.. apart]));
        parts.Add(Clay.Cone(At(0.018f, 0.022f * glove, 0.006f), At(0.050f, 0.054f * glove, 0.012f), 0.014f * glove, 0.0115f * glove));
        parts.Add(Clay.Cone(At(0.050f, 0.054f * glove, 0.012f), At(0.082f, 0.064f * glove, 0.016f), 0.0115f * glove, 0.0085f * glove));
        var all = Clay.Join(0.006f, [.. parts]);
        bool band = who.Number % 3 == 1;
        Part(
            m,
            $"arm {isKeeper} {band}",
            new(
                all,
                new(isKeeper ? 0.40f : 0.2f, 0.80f, -0.09f),
                new(0.68f, isKeeper ? 1.15f : 1.32f, 0.09f),
                0.0058f,
                isKeeper ? 250 : 290
            ),
            side,
            p =>
            {
                float t = AlongArm(p) - Wrist;
                var h = ArmHold(p, side);
                h = Hold.Mix(h, new(On(Bone.FingersL, side)), Hold.Smooth((t - 0.062f) / 0.035f));
                return Hold.Mix(h, new(On(Bone.ThumbL, side)), Hold.Smooth((p.Z - 0.038f * glove) / 0.012f) * (t < 0.1f ? 1 : 0));
            },
            skin =>
            {
                if (isKeeper)
                {
                    skin.Paint(1, p => Wrist - 0.03f - AlongArm(p));
                    skin.Paint(2, p => MathF.Abs(AlongArm(p) - Wrist - 0.005f) - 0.016f);
                }
                else if (band)
                    skin.Paint(2, p => MathF.Abs(AlongArm(p) - Wrist + 0.022f) - 0.013f);
            },
            Paint.Skin(who.Skin),
            Paint.Cloth(0xF4F6FA),
            Paint.Cloth(school.Main)
        );
    }

    void Leg(ModelMaker m, int side)
    {
        Ring[] calf =
        [
            new(0.44f, 0.0515f, 0.054f, 0.051f),
            new(0.475f, 0.0525f, 0.053f, 0.056f),
            new(0.55f, 0.0555f, 0.050f, 0.067f),
            new(0.65f, 0.047f, 0.044f, 0.056f),
            new(0.75f, 0.037f, 0.037f, 0.043f),
            new(0.83f, 0.037f, 0.041f, 0.045f),
        ];
        var leg = Clay.Loft(
            Hip,
            Ankle,
            0,
            0.006f,
            new(0.20f, 0.064f, 0.069f, 0.071f),
            new(0.32f, 0.060f, 0.063f, 0.063f),
            new(Knee - 0.01f, 0.048f, 0.056f, 0.048f),
            new(0.47f, 0.047f, 0.049f, 0.050f),
            new(0.55f, 0.050f, 0.045f, 0.062f)
        );
        var turn = Matrix4x4.CreateTranslation(-0.137f, 0, 0) * Matrix4x4.CreateRotationY(-0.14f);
        Field Shoe(params Field[] parts)
        {
            var joined = Clay.Join(0.022f, parts);
            return p => Clay.SoftMax(joined(Vector3.Transform(p, turn)), 0.002f - p.Y, 0.008f);
        }
        var shoe = Shoe(
            Clay.Egg(new(0, 0.034f, 0.110f), new(0.047f, 0.036f, 0.082f)),
            Clay.Egg(new(0.002f, 0.030f, 0.030f), new(0.043f, 0.046f, 0.085f)),
            Clay.Egg(new(0, 0.048f, -0.028f), new(0.039f, 0.052f, 0.052f)),
            Clay.Cone(new(0, 0.085f, -0.012f), new(0, 0.06f, 0.03f), 0.040f, 0.036f)
        );
        var boot = new Kit(school, isKeeper).Boot(who.Number);
        float Along(Vector3 p) => Vector3.Dot(p - Hip, Vector3.Normalize(Ankle - Hip));
        Part(
            m,
            "leg",
            new(
                Clay.Join(0.004f, leg, Clay.Loft(Hip, Ankle, 0, 0.005f, calf), shoe),
                new(0.02f, -0.01f, -0.12f),
                new(0.23f, 0.74f, 0.22f),
                0.0072f,
                335,
                IsLow: true
            ),
            side,
            p =>
            {
                var h = Hold.Along(
                    Along(p),
                    On(Bone.ThighL, side),
                    (On(Bone.KneeHalfL, side), Knee - 0.032f, 0.028f),
                    (On(Bone.ShinL, side), Knee + 0.032f, 0.028f),
                    (On(Bone.FootL, side), 0.79f, 0.03f)
                );
                return Hold.Mix(h, new(On(Bone.ToeL, side)), p.Y < 0.1f ? Hold.Smooth((p.Z - 0.075f) / 0.05f) : 0);
            },
            skin =>
            {
                skin.Paint(1, p => 0.4405f - Along(p));
                skin.Paint(2, p => MathF.Abs(Along(p) - 0.478f) - 0.011f, 1);
                skin.Paint(3, p => shoe(p) - 0.0025f + MathF.Max(0, p.Y - 0.078f) * 2);
                skin.Paint(4, p => p.Y - 0.017f - MathF.Max(0, -p.Z) * 0.1f, 3);
                skin.Paint(5, p => MathF.Abs(p.Z - 0.03f - (p.Y - 0.04f) * 0.7f) - 0.012f, 3);
            },
            Paint.Skin(who.Skin),
            Paint.Cloth(boot.Sock),
            Paint.Cloth(boot.Band),
            Paint.Cloth(boot.Shoe, 0.4f),
            Paint.Cloth(boot.Sole),
            Paint.Cloth(boot.Flash)
        );
    }
}
