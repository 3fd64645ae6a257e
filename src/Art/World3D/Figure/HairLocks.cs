using Art.People;

namespace Art.World3D;

/// <summary>
/// The locks of a drawn style around a head. A drawing shows the front alone: locks that make its outline are repeated, so that
/// the head has the same outline from every side.
/// </summary>
sealed class HairLocks(string style, HairRound round, Detail detail)
{
    /// <summary>The bearings of locks on the crown, on a crown whose hair covers the ears, behind the ears, on the nape, and combed up.</summary>
    static readonly float[] Crown = [78, 104, 130, 156, 180],
        Long = [70, 86, 102, 118, 134, 150, 166, 180],
        Ears = [98, 122, 147, 172],
        Nape = [122, 141, 160, 179],
        Swept = [50, 70, 90, 110, 130, 150, 170];

    /// <summary>How far the rows of spikes lean back.</summary>
    static readonly float[] Spikes = [6, 32, 58, 84, 110],
        Brush = [-14, 12, 38, 64, 90];

    /// <summary>How far short hair sticks out, in parts of the head's size, and heights above which locks end.</summary>
    const float Short = 0.2f,
        Shaved = -80,
        Upright = -140,
        Topmost = -170;

    public IEnumerable<Lock> All() =>
        HairRow
            .Styles[style]
            .Where(static row => row.HasLocks)
            .SelectMany(static row => row.Locks().Select(drawn => (row.Layer, drawn)))
            .SelectMany(Repeat);

    IEnumerable<Lock> Repeat((string Layer, Strand Drawn) one, int i)
    {
        var drawn = one.Drawn;
        // Neighbours lie at different heights, which gives the hair body.
        float lift = 2 + i % 5 * 1.2f,
            shift = drawn.Chance * 14 - 7;
        IEnumerable<Lock> Ring(float[] bearings, Bone sways, float thick = Lock.Combed) =>
            Some(bearings)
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
            Some(tilts).Select((tilt, k) => new Lock(Lowered(drawn, k % 2 * 9), round.Upright(tilt + shift, lift), Bone.Head, Lock.Spiky));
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

    /// <summary>From afar half as many locks, which are wider, look the same.</summary>
    IEnumerable<float> Some(float[] places) => places.Where((_, i) => detail != Detail.Far || i % 2 == 0);

    float Reach(Strand drawn) => round.Depth(new(drawn.Tip.X, drawn.Tip.Y, HairRound.Middle.Z)) - 1;

    /// <summary>Turned towards the ground about the middle of the head: spikes of one row do not all end at one height.</summary>
    Strand Lowered(Strand drawn, float degrees)
    {
        // Short ones stay where they are, or they would stick out over the ears.
        degrees *= Math.Clamp(Reach(drawn) * 3, 0.1f, 1);
        var turn = SKMatrix.CreateRotationDegrees(drawn.Tip.X < 0 ? -degrees : degrees, HairRound.Middle.X, HairRound.Middle.Y);
        return drawn.Moved(turn.MapPoint);
    }
}
