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
    static readonly Field JacketTrunk = Clay.Loft(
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
        new(1.385f, 0.124f, 0.088f, 0.103f),
        new(1.415f, 0.086f, 0.070f, 0.088f),
        new(1.44f, 0.073f, 0.066f, 0.084f),
        new(1.470f, 0.069f, 0.064f, 0.082f)
    );

    public void AddJacket(ModelMaker m)
    {
        var sleeve = Clay.Mirror(JacketSleeve);
        jersey = p => Clay.SoftMin(JacketTrunk(p), sleeve(p), 0.05f) + Folds(p);
        // The cloth is thicker than the skin that its open collar shows.
        Field cloth = p => jersey(p) + 0.004f * Clay.Smooth(Throat(p) / 0.005f);
        var trim = Paint.Cloth(school.Second);
        Part(
            m,
            "jacket",
            new(cloth, new(-0.56f, 0.80f, -0.18f), new(0.56f, 1.50f, 0.18f), 0.0065f, 860, 0.011f),
            1,
            p => p.Y < 0.99f && MathF.Abs(p.X) < 0.25f ? HipWeights(p) : ArmWeights(p with { X = MathF.Abs(p.X) }, p.X < 0 ? -1 : 1),
            PaintJacket,
            Paint.Cloth(school.Main),
            trim,
            Paint.Cloth(school.Lines),
            new(Shades.Shadow(school.Main), Shades.Mix(Shades.Shadow(school.Main), 0x101830, 0.25f)),
            Paint.Cloth(Shades.Mix(school.Main, 0x101830, 0.5f)),
            Paint.Cloth(0xFCFAF8),
            Paint.Skin(who.Skin)
        );
    }

    void PaintJacket(Skin skin)
    {
        const float cuff = 0.455f;
        const float collar = 1.425f;
        const float hem = 0.898f;
        foreach (var fold in TrunkFolds)
            skin.Paint(3, p => MathF.Max(fold.Edge(new(p.X, p.Y)), MathF.Abs(p.X) - 0.19f));
        foreach (var fold in SleeveFolds)
            skin.Paint(3, p => MathF.Max(fold.Edge(OnSleeve(p)), 0.21f - MathF.Abs(p.X)));
        // The band across chest and back, with a fine line below.
        static float Band(Vector3 p) => p.Y - 1.178f - 0.36f * MathF.Min(MathF.Abs(p.X), 0.125f);
        static float Trunk(Vector3 p) => MathF.Abs(p.X) - 0.18f;
        skin.Paint(1, static p => MathF.Max(MathF.Abs(Band(p)) - 0.017f, Trunk(p)));
        skin.Line(2, static p => Band(p) + 0.028f, 0.003f, Trunk);
        skin.Paint(1, SleeveStripe);
        if (detail == Detail.Close)
        {
            skin.Line(4, static p => AlongArm(p with { X = MathF.Abs(p.X) }) - cuff, 0.002f, static p => 0.215f - MathF.Abs(p.X));
            skin.Line(4, static p => p.Y - hem, 0.002f);
            skin.Line(4, static p => p.Y - collar, 0.002f);
        }
        // Simplifying the model would pull a thinner zip apart.
        float zip = detail == Detail.Close ? 0.0035f : 0.005f;
        skin.Line(5, static p => p.X, zip, static p => -p.Z);
        skin.Paint(1, static p => -Throat(p) - 0.009f);
        skin.Paint(6, static p => -Throat(p));
    }

    /// <summary>A stripe from the shoulder down the outside of each sleeve, where it shows from the front.</summary>
    static float SleeveStripe(Vector3 p) =>
        MathF.Max(
            MathF.Abs(p.Z - Shoulder.Z - 0.024f) - 0.015f,
            MathF.Max(0.02f - (MathF.Abs(p.X) - Shoulder.X + p.Y - Shoulder.Y), 0.1f - MathF.Abs(p.X))
        );

    /// <summary>The badge on the jacket.</summary>
    public void AddJacketPictures(ModelMaker m) => Crest(m);

    /// <summary>Positive where the open collar shows the neck.</summary>
    static float Throat(Vector3 p) => p.Z < 0 ? -1 : (p.Y - 1.405f - 1.7f * MathF.Sqrt(p.X * p.X + 0.00002f)) / 1.97f;

    /// <summary>The position on the sleeve: the distance along it, and the distance towards its outer side.</summary>
    static Vector2 OnSleeve(Vector3 p)
    {
        var arm = p with { X = MathF.Abs(p.X) } - Shoulder;
        return new(Vector3.Dot(arm, ArmAxis), -Vector3.Dot(arm, Palm));
    }

    /// <summary>The shadow of a fold, which narrows from its wide end to a point.</summary>
    readonly record struct Fold(float X, float Y, float ToX, float ToY, float Half)
    {
        public float Edge(Vector2 p)
        {
            Vector2 from = new(X, Y);
            Vector2 way = new Vector2(ToX, ToY) - from;
            float t = Math.Clamp(Vector2.Dot(p - from, way) / way.LengthSquared(), 0, 1);
            return (p - from - way * t).Length() - Half * (1 - t);
        }
    }

    static readonly Fold[] TrunkFolds =
    [
        new(-0.175f, 1.060f, -0.01f, 1.008f, 0.017f),
        new(-0.175f, 0.995f, -0.07f, 0.965f, 0.012f),
        new(0.175f, 1.035f, 0.04f, 0.988f, 0.016f),
        new(0.055f, 0.86f, 0.088f, 0.950f, 0.011f),
    ];
    static readonly Fold[] SleeveFolds =
    [
        new(0.135f, -0.08f, 0.175f, 0.01f, 0.014f),
        new(0.225f, -0.08f, 0.262f, 0.02f, 0.016f),
        new(0.30f, -0.08f, 0.272f, 0.012f, 0.013f),
        new(0.42f, -0.07f, 0.375f, 0.01f, 0.013f),
    ];
}
