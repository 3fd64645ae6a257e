namespace Art.World3D;

/// <summary>The school's jacket, worn in place of the shirt until the match begins.</summary>
public sealed partial class Body
{
    static readonly Field JacketSleeve = Clay.Loft(
        Shoulder - ArmAxis * 0.03f,
        Hand,
        0.1f,
        0.008f,
        new(0, 0.034f, 0.060f, 0.062f),
        new(0.05f, 0.053f, 0.068f, 0.070f),
        new(0.12f, 0.065f, 0.067f, 0.068f),
        new(0.22f, 0.066f, 0.066f, 0.067f),
        new(0.30f, 0.061f, 0.061f, 0.063f),
        new(0.42f, 0.051f, 0.051f, 0.051f),
        new(0.50f, 0.041f, 0.041f, 0.041f)
    );

    public void AddJacket(ModelMaker m)
    {
        const float cuff = 0.455f,
            collar = 1.425f,
            hem = 0.895f;
        var trunk = Clay.Loft(
            Vector3.Zero,
            Vector3.UnitY,
            0.3f,
            0.012f,
            new(0.862f, 0.186f, 0.132f, 0.142f),
            new(0.90f, 0.190f, 0.137f, 0.146f),
            new(0.96f, 0.176f, 0.126f, 0.134f),
            new(1.06f, 0.158f, 0.115f, 0.117f),
            new(1.16f, 0.163f, 0.121f, 0.118f),
            new(1.27f, 0.170f, 0.126f, 0.124f),
            new(1.345f, 0.156f, 0.105f, 0.117f),
            new(1.385f, 0.124f, 0.088f, 0.100f),
            new(1.415f, 0.086f, 0.070f, 0.080f),
            new(1.44f, 0.073f, 0.066f, 0.073f),
            new(1.470f, 0.069f, 0.064f, 0.070f)
        );
        var sleeve = Clay.Mirror(JacketSleeve);
        Field cloth = p => Clay.SoftMin(trunk(p), sleeve(p), 0.05f) + Folds(p);
        Part(
            m,
            "jacket",
            new(cloth, new(-0.56f, 0.80f, -0.18f), new(0.56f, 1.50f, 0.18f), 0.0095f, 900, 0.011f),
            1,
            p => p.Y < 0.99f && MathF.Abs(p.X) < 0.25f ? HipHold(p) : ArmHold(p with { X = MathF.Abs(p.X) }, p.X < 0 ? -1 : 1),
            static skin =>
            {
                // A stripe along the upper side of each sleeve, and the zip.
                skin.Paint(
                    1,
                    static p => MathF.Max(MathF.Abs(p.Z - Shoulder.Z) - 0.016f, 0.02f - (MathF.Abs(p.X) - Shoulder.X + p.Y - Shoulder.Y))
                );
                skin.Paint(1, static p => MathF.Max(MathF.Abs(p.X) - 0.007f, -p.Z));
                skin.Paint(2, static p => MathF.Max(cuff - AlongArm(p with { X = MathF.Abs(p.X) }), 0.215f - MathF.Abs(p.X)));
                skin.Paint(2, static p => collar - p.Y);
                skin.Paint(2, static p => p.Y - hem);
            },
            Paint.Cloth(school.Main),
            Paint.Cloth(school.Second),
            Paint.Cloth(Shades.Mix(school.Main, 0x101830, 0.45f))
        );
    }
}
