using Art.People;

namespace Art.World3D;

/// <summary>
/// The locks of a drawn style around a head. A drawing only shows the front, so locks of its outline are repeated all around, and the head
/// has the same outline from every side.
/// </summary>
sealed class HairLocks(string style, HairRound round, Detail detail)
{
    /// <summary>The bearings of locks on the crown, on a crown whose hair covers the ears, behind the ears, on the nape, and combed up.</summary>
    static readonly float[] Crown = [78, 104, 130, 156, 180];
    static readonly float[] Long = [70, 86, 102, 118, 134, 150, 166, 180];
    static readonly float[] Ears = [98, 122, 147, 172];
    static readonly float[] Nape = [122, 141, 160, 179];
    static readonly float[] Swept = [50, 70, 90, 110, 130, 150, 170];

    /// <summary>The angles by which the rows of spikes lean back.</summary>
    static readonly float[] Spikes = [6, 32, 58];
    static readonly float[] Brush = [-14, 12, 38];

    /// <summary>
    /// The locks at the back of hair that stands up: where each tier ends, and its bearings on both sides. They are few and large, because
    /// spikes that point at the viewer would look like noise.
    /// </summary>
    static readonly (float End, float[] Bearings)[] Tiers = [(8, [-150, -118, 118, 150, 180]), (-50, [-166, -134, -104, 104, 134, 166])];
    static readonly (float End, float[] Bearings)[] Cropped = [(-54, [-172, -148, -124, -100, 100, 124, 148, 172])];

    /// <summary>The bearing from which on the locks of <see cref="Tiers"/> replace the drawn ones.</summary>
    const float Behind = 112;

    /// <summary>
    /// How far combed and short hair stands out, as a fraction of the head's size, and the heights above which locks end.
    /// </summary>
    const float Flat = 0.08f;
    const float Short = 0.2f;
    const float Shaved = -80;
    const float Upright = -140;
    const float Topmost = -170;

    readonly (string Layer, Strand Drawn)[] strands =
    [
        .. HairRow
            .Styles[style]
            .Where(static row => row.HasLocks)
            .SelectMany(static row => row.Locks().Select(drawn => (row.Layer, drawn))),
    ];

    /// <summary>Spikes and curls, which stand off the head. Combed hair has none.</summary>
    IEnumerable<Strand> Standing =>
        strands.Where(one => one.Layer is "shell" or "sweep" && !one.Drawn.Hugs && Reach(one.Drawn) > Flat).Select(static one => one.Drawn);

    public IEnumerable<Lock> All() => strands.SelectMany(Repeat).Concat(Standing.Any() ? Mane() : []);

    /// <summary>Large locks that run from the crown down the back of the head and stand off it at their ends.</summary>
    IEnumerable<Lock> Mane()
    {
        bool isShort = !Array.Exists(strands, static one => one.Layer == "back");
        float flare = isShort ? 5 : Math.Min(Standing.Max(Reach) * 80, 56);
        foreach (var (end, bearings) in isShort ? Cropped : Tiers)
        foreach (float bearing in bearings)
        {
            float side = MathF.Sign(bearing);
            float low = end + MathF.Sin(bearing) * 8;
            SKPoint root = new(10, round.Top);
            SKPoint tip = new(round.Wide(low) + flare, low);
            SKPoint way = tip - root;
            var drawn = Standing.First() with
            {
                Root = root,
                Leaves = root + new SKPoint(way.X * 0.8f, 6),
                Arrives = tip - Curve.Heading(20 + flare).Times(56),
                Tip = tip,
                Width = isShort ? 54 : 76,
                Hugs = true,
            };
            yield return new(drawn.Moved(p => new(p.X * side, p.Y)), round.Around(MathF.Abs(bearing), 8, 124 + flare), Bone.Head);
        }
    }

    IEnumerable<Lock> Repeat((string Layer, Strand Drawn) one, int i)
    {
        var drawn = one.Drawn;
        // Neighbours lie at different heights, which gives the hair body.
        float lift = 2 + i % 5 * 1.2f;
        float shift = drawn.Chance * 14 - 7;
        IEnumerable<Lock> Ring(float[] bearings, Bone sways, float thick = Lock.Combed) =>
            Some(bearings)
                .Where(bearing => bearing < Behind || one.Layer == "back" || !Standing.Any())
                .Select(
                    (bearing, k) =>
                        new Lock(
                            drawn.Hugs ? drawn : Lowered(drawn, k % 2 * 17 + k * 3),
                            round.Around(Math.Min(bearing + shift, 180), lift + k % 2 * 3),
                            sways,
                            thick
                        )
                );
        IEnumerable<Lock> Rows(float[] tilts) =>
            Some(tilts)
                .Where((_, k) => k == 0 || (i + k) % 2 == 0)
                .Select((tilt, k) => new Lock(Lowered(drawn, k % 2 * 9), round.Upright(tilt + shift, lift), Bone.Head, Lock.Spiky));
        return one.Layer switch
        {
            "bang" => [new(drawn, round.Before(lift + 2), Bone.HairFront)],
            "sweep" => drawn.Tip.Y > Topmost ? Ring(Swept, Bone.Head) : Rows(Brush),
            "shell" when drawn.Hugs => Ring(drawn.Tip.Y > 20 ? Long : Crown, Bone.Head),
            "shell" when drawn.Tip.Y < Upright => Rows(Spikes),
            // The lowest of short hair would lie on the shaved neck.
            "shell" when Reach(drawn) < Short => Ring(drawn.Tip.Y > Shaved ? Crown[..1] : Crown, Bone.Head),
            "shell" => Ring(Crown, Bone.Head, Lock.Spiky),
            "rear" => Ring(Ears, Bone.HairBack),
            "back" => Ring(Nape, Bone.HairBack),
            "tail" => [new(drawn, round.Upright(0, HairRound.Tail - lift * 4), Bone.HairTail, Lock.Spiky)],
            "over" => [new(drawn, HairRound.Over(lift), Bone.Chest)],
            _ => [new(drawn, round.Around(90, lift), Bone.Head)],
        };
    }

    /// <summary>
    /// The bearings for this level of detail. From afar, half as many wider locks look the same. The last one, which covers the middle of
    /// the back, is always included.
    /// </summary>
    IEnumerable<float> Some(float[] places) => places.Where((_, i) => detail != Detail.Far || (places.Length - i) % 2 == 1);

    float Reach(Strand drawn) => round.Depth(new(drawn.Tip.X, drawn.Tip.Y, HairRound.Middle.Z)) - 1;

    /// <summary>
    /// Rotates a lock towards the ground about the middle of the head, so that the spikes of one row end at different heights.
    /// </summary>
    Strand Lowered(Strand drawn, float degrees)
    {
        // Short ones stay where they are, or they would stick out over the ears.
        degrees *= Math.Clamp(Reach(drawn) * 3, 0.1f, 1);
        var turn = SKMatrix.CreateRotationDegrees(drawn.Tip.X < 0 ? -degrees : degrees, HairRound.Middle.X, HairRound.Middle.Y);
        return drawn.Moved(turn.MapPoint);
    }
}
