/*
 * Builds the clothes and limbs of a figure as signed shapes, turns them into meshes and hands them
 * to a ModelMaker with bone weights and paints. AddTo puts down the shirt, the shorts, then both
 * arms and legs; AddPictures lays numbers and crest on the cloth afterwards and needs the jersey
 * field that AddShirt has set on the same Body. Part is the shared path: it takes a skin from the
 * stock or wraps, paints and simplifies one, then adds it scaled to the player. All shapes are in
 * unscaled metres, with positive x on the left side of the body.
 */
namespace Art.World3D;

/// <summary>The clothes and limbs of a 3D figure. Measurements are those of a 175 cm tall figure of medium build.</summary>
public sealed partial class Body(Player who, Skeleton bones, Detail detail, SkinStock stock)
{
    readonly bool isKeeper = who.IsKeeper;
    readonly Club school = who.Club;
    readonly float s = bones.Scale;
    /// <summary>
    /// Build changes only width and depth, by 11% for each unit: a Build of 0.5 gives 1.055 times
    /// the scale, and -1 gives 0.89.
    /// </summary>
    readonly float wide = bones.Scale * (1 + 0.11f * who.Build);

    static readonly Vector3 Shoulder = new(0.146f, 1.362f, -0.012f);
    static readonly Vector3 Hand = new(0.493f, 1.015f, -0.008f);
    /// <summary>
    /// The arm is modelled pointing outwards and down at 45 degrees. Shoulder, Hand and the
    /// distances below must agree with this: the way from Shoulder to Hand is 0.4907, which is
    /// Wrist.
    /// </summary>
    static readonly Vector3 ArmAxis = Vector3.Normalize(new(1, -1, 0));
    static readonly Vector3 Palm = Vector3.Normalize(new(-1, -1, 0));
    static readonly Vector3 Armpit = new(0.158f, 1.255f, -0.012f);
    static readonly Vector3 Hip = new(0.088f, 0.905f, 0);
    static readonly Vector3 Ankle = new(0.135f, 0.085f, -0.016f);
    const float Elbow = 0.2546f;
    const float Wrist = 0.4907f;
    const float Knee = 0.4165f;

    Vector3 Size => new(wide, s, wide);

    public void AddTo(ModelMaker m)
    {
        // The shirt must stay first, since FigureMaker.ShirtCorners counts the corners of a shirt
        // alone and takes them for the first ones of the body.
        AddShirt(m);
        Shorts(m);
        foreach (int side in (int[])[1, -1])
        {
            Arm(m, side);
            Leg(m, side);
        }
    }

    /// <summary>
    /// The side of the trunk and the inner side of the sleeve, from the armpit down. They overlap when the arm hangs, and their outline
    /// would show as dashes.
    /// </summary>
    static readonly Field Crook = Clay.Join(
        0,
        Clay.Cone(Armpit, Armpit - Vector3.UnitY * 0.12f, 0.035f, 0.035f),
        Clay.Cone(Armpit, Armpit + ArmAxis * 0.12f, 0.035f, 0.035f)
    );

    /// <summary>
    /// The skin is made without the player's size, which is applied only when it is added, so
    /// players of different height and build can share it. Whatever else changes the shape or its
    /// painted areas must therefore be part of the name; the colours are passed separately in
    /// paints.
    /// </summary>
    void Part(
        ModelMaker m,
        string name,
        Solid solid,
        int side,
        Func<Vector3, BoneWeights> weights,
        Action<Skin> paint,
        params Paint[] paints
    )
    {
        // Parts below the waist gain less from a close view: the 300 triangles of the shorts
        // become 450 in Detail.Close, not 780.
        int triangles = detail.Of(solid.Triangles, solid.IsLow);
        var skin = stock.Take(
            $"{name} {detail.Name}",
            () =>
            {
                var raw = Skin.Wrap(solid.Shape, solid.Min, solid.Max, detail.Cell(solid.Cell));
                paint(raw);
                return Simplify.To(raw, triangles, solid.Shape);
            }
        );
        // Read before the skin is added, so that the outline is hidden only from this part's first
        // vertex on.
        int first = m.Vertices.Count;
        m.Add(skin, Size * new Vector3(side, 1, 1), p => Clay.Normal(solid.Shape, p, solid.Calm), weights, paints);
        // Flattened, since the crease reaches from the chest to the back.
        m.HideOutline(first, p => Crook(Vector3.Abs(p / Size) with { Z = p.Z * 0.3f }));
    }

    /// <param name="Calm">Dents smaller than this are not shaded, so that the two colours form large areas.</param>
    readonly record struct Solid(Field Shape, Vector3 Min, Vector3 Max, float Cell, int Triangles, float Calm = 0.004f, bool IsLow = false);

    /// <summary>
    /// Takes the left bone and moves on by Skeleton.Side for the right one, so callers must pass a
    /// left bone.
    /// </summary>
    static Bone On(Bone left, int side) => side > 0 ? left : left + Skeleton.Side;

    /// <summary>
    /// The distance from the shoulder along the arm: 0 at Shoulder, 0.4907 at Hand. It knows only
    /// the arm at positive x, so points of the other one must be mirrored first.
    /// </summary>
    static float AlongArm(Vector3 p) => Vector3.Dot(p - Shoulder, ArmAxis);

    static BoneWeights Trunk(Vector3 p) =>
        BoneWeights.Along(p.Y, Bone.Hips, (Bone.Spine, 1.06f, 0.07f), (Bone.Chest, 1.17f, 0.07f), (Bone.Neck, 1.45f, 0.03f));

    /// <summary>
    /// The bone weights of the shorts and the hem of the shirt, which are equal, so that neither breaks through the other.
    /// </summary>
    static BoneWeights HipWeights(Vector3 p)
    {
        // Both legs are measured on the mirrored point, and side only selects the bones.
        BoneWeights LegWeights(int side) =>
            BoneWeights.Along(
                Vector3.Dot(p with { X = MathF.Abs(p.X) } - Hip, Vector3.Normalize(Ankle - Hip)),
                Bone.Hips,
                (On(Bone.HipHalfL, side), -0.02f, 0.06f),
                (On(Bone.ThighL, side), 0.11f, 0.08f)
            );
        // Blends the legs across the middle of the body: the share of the left leg is 0 at x =
        // -0.035, a half at 0 and 1 from 0.035 on, so the cloth between the legs doesn't tear.
        return BoneWeights.Mix(LegWeights(-1), LegWeights(1), Clay.Smooth(p.X / 0.07f + 0.5f));
    }

    /// <summary>
    /// Expects a point with positive x, whichever arm is meant; side selects the bones.
    /// </summary>
    static BoneWeights ArmWeights(Vector3 p, int side)
    {
        float t = AlongArm(p);
        var arm = BoneWeights.Along(
            t,
            On(Bone.ShoulderHalfL, side),
            (On(Bone.UpperArmL, side), 0.07f, 0.06f),
            (On(Bone.ElbowHalfL, side), Elbow - 0.028f, 0.024f),
            (On(Bone.ForeArmL, side), Elbow + 0.028f, 0.024f),
            (On(Bone.HandL, side), Wrist, 0.025f)
        );
        // The distance from the arm's axis keeps the flank with the trunk, although it lies as far
        // along the axis as the sleeve. The arm has full weight up to 0.07 from the axis and none
        // from 0.14 on; along the axis its weight grows from -0.06 to 0.05.
        float off = (p - Shoulder - ArmAxis * t).Length();
        return BoneWeights.Mix(Trunk(p), arm, Clay.Smooth((t + 0.06f) / 0.11f) * Clay.Smooth((0.14f - off) / 0.07f));
    }

    /// <summary>The bone weights of a short sleeve. Its end has a bone of its own, which flutters.</summary>
    BoneWeights JerseyWeights(Vector3 p, int side) =>
        BoneWeights.Mix(
            ArmWeights(p, side),
            new(On(Bone.SleeveL, side)),
            isKeeper || p.X < 0.215f ? 0 : Clay.Smooth((AlongArm(p) - 0.08f) / 0.07f)
        );

    /// <summary>The captain's band around one sleeve.</summary>
    public void AddCaptainMark(ModelMaker m, int side)
    {
        // The sleeve's rings are counted from a point 0.03 before the shoulder, so the band's
        // start at 0.105 meets the sleeve at 0.135. Its radii must stay larger than the sleeve's
        // there, or the cloth would show through.
        var band = Clay.Loft(Shoulder, Hand, 0.1f, 0.003f, new(0.105f, 0.063f, 0.067f, 0.068f), new(0.165f, 0.067f, 0.069f, 0.070f));
        Part(
            m,
            "captain",
            new(band, new(0.14f, 1.16f, -0.11f), new(0.36f, 1.38f, 0.09f), 0.005f, 140),
            side,
            _ => new(On(Bone.UpperArmL, side)),
            static skin => skin.Paint(1, static p => MathF.Abs(AlongArm(p) - 0.135f) - 0.008f),
            Paint.Cloth(0xFFE03A),
            Paint.Cloth(0x24356B)
        );
    }

    static readonly Field Sleeve = Clay.Loft(
        Shoulder - ArmAxis * 0.03f,
        Hand,
        0.1f,
        0.012f,
        new(0, 0.026f, 0.052f, 0.054f),
        new(0.05f, 0.044f, 0.059f, 0.061f),
        new(0.12f, 0.054f, 0.060f, 0.061f),
        new(0.225f, 0.064f, 0.065f, 0.065f)
    );
    /// <summary>
    /// The last ring lies 0.47 from the shoulder, just short of Wrist, so the cuff ends before the
    /// hand.
    /// </summary>
    static readonly Field LongSleeve = Clay.Loft(
        Shoulder - ArmAxis * 0.03f,
        Hand,
        0.1f,
        0.008f,
        new(0, 0.026f, 0.052f, 0.054f),
        new(0.05f, 0.044f, 0.058f, 0.060f),
        new(0.12f, 0.053f, 0.058f, 0.059f),
        new(0.28f, 0.050f, 0.050f, 0.052f),
        new(0.40f, 0.046f, 0.046f, 0.046f),
        new(0.50f, 0.036f, 0.036f, 0.036f)
    );

    /// <summary>
    /// An offset for the cloth's field, where positive values pull the surface in. It is at most
    /// 4.5 mm at a height of 0.99, about 1.7 mm at 0.07 above or below, and practically nothing at
    /// the chest. The folds slant down towards the sides, and a shift of 2 in the phase keeps front
    /// and back from matching.
    /// </summary>
    static float Folds(Vector3 p)
    {
        float waist = MathF.Exp(-MathF.Pow((p.Y - 0.99f) / 0.07f, 2));
        float side = MathF.Abs(p.X) * 6;
        return 0.0045f * waist * MathF.Sin(p.Y * 70 + side * 3 + (p.Z > 0 ? 0 : 2));
    }

    /// <summary>
    /// The cloth onto which Picture projects. Until AddShirt sets it, it is 0 everywhere and has no
    /// surface to find.
    /// </summary>
    Field jersey = _ => 0;

    /// <summary>Numbers on back and chest, and the crest.</summary>
    public void AddPictures(ModelMaker m)
    {
        var chest = new Kit(school, isKeeper).NumberPlace;
        // The back number uses the whole height of its picture. The front picture is shared: the
        // chest number takes its upper half and the crest its lower half.
        Picture(m, Slot.Back, new(0, 1.205f), new(0.23f, 0.2875f), 7, 0, 1);
        Picture(m, Slot.Front, chest, new(0.11f, 0.11f), 3, 0, 0.5f);
        Crest(m);
    }

    /// <summary>Adds the crest, except to the least detailed model, where it would be a dot.</summary>
    void Crest(ModelMaker m)
    {
        if (detail != Detail.Far)
            Picture(m, Slot.Front, new(0.063f, 1.303f), new(0.05f, 0.05f), 2, 0.5f, 1);
    }

    /// <summary>Lays a part of a picture, from one height to another, onto the cloth.</summary>
    void Picture(ModelMaker m, Slot slot, Vector2 at, Vector2 size, int steps, float top, float bottom)
    {
        // On the back, x runs the other way, so that the picture reads from left to right for
        // someone behind the figure: u = 0 lies at x = 0.115 there.
        int way = slot == Slot.Back ? -1 : 1;
        int first = m.Vertices.Count;
        for (int j = 0; j <= steps; j++)
        for (int i = 0; i <= steps; i++)
        {
            float u = i / (float)steps;
            float v = j / (float)steps;
            // Starts 0.2 from the middle, outside the cloth, and goes inwards until it meets the
            // jersey.
            var p = Head.Onto(jersey, new(at.X + (u - 0.5f) * size.X * way, at.Y + (0.5f - v) * size.Y, 0.2f * way), new(0, 0, -way));
            var n = Clay.Normal(jersey, p, 0.004f);
            // Lifted by 1.5 mm along the normal, or picture and cloth would flicker through each
            // other. The weights must match those of the cloth below; for the back number they do,
            // as it stays above 0.99 and within 0.215 of the middle, where neither hips nor sleeve
            // ends take part.
            m.Add(
                (p + n * 0.0015f) * Size,
                n,
                new(0xFFFFFF, 0xFFFFFF, 0, (int)slot / 255f),
                ArmWeights(p with { X = MathF.Abs(p.X) }, p.X < 0 ? -1 : 1),
                u,
                float.Lerp(top, bottom, v)
            );
        }
        Head.Grid(m, first, steps, steps, false);
    }

    public void AddShirt(ModelMaker m)
    {
        var trunk = Clay.Loft(
            Vector3.Zero,
            Vector3.UnitY,
            0.3f,
            0.012f,
            new(0.890f, 0.178f, 0.124f, 0.134f),
            new(0.96f, 0.162f, 0.112f, 0.120f),
            new(1.06f, 0.139f, 0.098f, 0.100f),
            new(1.16f, 0.145f, 0.106f, 0.102f),
            new(1.27f, 0.155f, 0.112f, 0.110f),
            new(1.345f, 0.146f, 0.096f, 0.107f),
            new(1.385f, 0.112f, 0.077f, 0.090f),
            new(1.415f, 0.067f, 0.060f, 0.070f),
            new(1.437f, 0.050f, 0.050f, 0.056f)
        );
        var sleeve = Clay.Mirror(isKeeper ? LongSleeve : Sleeve);
        // Opens the end of a short sleeve for the arm. It is wider towards the hand, and leaves a
        // wall of cloth around it.
        var hollow = Clay.Mirror(Clay.Cone(Shoulder + ArmAxis * 0.185f, Shoulder + ArmAxis * 0.24f, 0.045f, 0.058f));
        // The pictures keep this version, without the sleeve openings and the step at the
        // neckline.
        Field cloth = jersey = p => Clay.SoftMin(trunk(p), sleeve(p), 0.05f) + Folds(p);
        if (!isKeeper)
            cloth = Clay.Cut(cloth, hollow, 0.006f);
        var neckline = Neckline.Of(school);
        // A copy, because the lambda below is assigned to cloth and would otherwise call itself
        // without end.
        var covered = cloth;
        // The cloth is thicker than the skin that its neckline shows.
        cloth = p => covered(p) + 0.004f * Clay.Smooth(neckline.Open(p) / 0.005f);
        var kit = new Kit(school, isKeeper);
        // Both halves are modelled at once, so side is 1 and the weights mirror the point
        // themselves. Below 0.99 the hem follows the hips, but only within 0.25 of the middle,
        // which leaves out long sleeves. Paints 3 and 4 are the skin and the seam only as long as
        // kit.Paints holds three entries.
        Part(
            m,
            $"jersey {neckline} {isKeeper} {school.Pattern} {school.IsAway}",
            new(cloth, new(-0.56f, 0.82f, -0.17f), new(0.56f, 1.47f, 0.17f), 0.0095f, isKeeper ? 700 : 780, 0.011f),
            1,
            p => p.Y < 0.99f && MathF.Abs(p.X) < 0.25f ? HipWeights(p) : JerseyWeights(p with { X = MathF.Abs(p.X) }, p.X < 0 ? -1 : 1),
            skin =>
            {
                kit.PaintJersey(skin, detail);
                float cuff = isKeeper ? 0.455f : 0.183f;
                if (isKeeper)
                    skin.Paint(1, SleeveStripe);
                // Negative, and so painted, only where both conditions hold. The second keeps out
                // the trunk: a hem point at x = 0.17 and y = 0.9 lies 0.344 along the arm, well
                // past the cuff, but 0.215 - 0.17 is positive.
                skin.Paint(1, p => MathF.Max(cuff - AlongArm(p with { X = MathF.Abs(p.X) }), 0.215f - MathF.Abs(p.X)));
                // A hem in the colour of the shorts would hide where the shirt ends.
                if (!isKeeper && school.Pattern != "wave" && !school.IsAway)
                    skin.Paint(1, p => p.Y - 0.918f);
                skin.Paint(1, neckline.Band);
                skin.Paint(3, p => -neckline.Open(p));
                skin.Paint(4, p => MathF.Abs(neckline.Open(p)) - 0.0014f);
                // Whatever follows is meant for faces that fill the picture, as these lines are
                // 1.5 mm wide or less.
                if (detail != Detail.Close)
                    return;
                if (neckline.Line > 0)
                    skin.Line(2, p => neckline.Open(p) + neckline.Line, 0.0015f);
                skin.Line(4, p => neckline.Open(p) + neckline.Wide, 0.0007f);
            },
            [.. kit.Paints, Paint.Skin(who.Skin), kit.Seam]
        );
    }

    /// <summary>
    /// The name holds nothing about the player, so all share one skin for each detail, and only
    /// ShortsPaints differs. A cut that depends on the club would need its own name.
    /// </summary>
    void Shorts(ModelMaker m)
    {
        // The top at 0.97 is narrower than the shirt, whose hem reaches down to 0.89 and covers
        // it.
        var waist = Clay.Loft(
            Vector3.Zero,
            Vector3.UnitY,
            0.2f,
            0.01f,
            new(0.83f, 0.140f, 0.094f, 0.106f),
            new(0.90f, 0.144f, 0.096f, 0.110f),
            new(0.97f, 0.115f, 0.075f, 0.082f)
        );
        var leg = Clay.Mirror(
            Clay.Loft(
                Hip,
                Ankle,
                0.1f,
                0.008f,
                new(0.0f, 0.062f, 0.080f, 0.088f),
                new(0.12f, 0.083f, 0.092f, 0.096f),
                new(0.305f, 0.087f, 0.094f, 0.092f)
            )
        );
        // Runs from 0.263 to 0.329 along the leg, past the hem at 0.305, so that the leg of the
        // shorts is open below.
        var hollow = Clay.Mirror(Clay.Cone(Vector3.Lerp(Hip, Ankle, 0.32f), Vector3.Lerp(Hip, Ankle, 0.40f), 0.062f, 0.084f));
        var kit = new Kit(school, isKeeper);
        Part(
            m,
            "shorts",
            new(
                Clay.Cut(Clay.Join(0.03f, waist, leg), hollow, 0.006f),
                new(-0.26f, 0.55f, -0.15f),
                new(0.26f, 1.02f, 0.15f),
                0.009f,
                300,
                0.018f,
                IsLow: true
            ),
            1,
            HipWeights,
            Kit.PaintShorts,
            kit.ShortsPaints
        );
    }
}
