/*
 * Scatters one kind of small shape over the whole picture, leaving out those too near the face.
 * The place and the seed choose the kind, and the same seed drives the scattering, so equal
 * arguments repeat the same picture.
 */
using Art.People;
using static Art.Cards.Light;

namespace Art.Cards;

/// <summary>Small things in the air in front of a figure: petals, sparks of sunlight, spray, confetti. The face stays free.</summary>
static class Weather
{
    const string Petal = "0,-12! 8,-4 6,9 0,12! -6,9 -8,-4";
    const string Paper = "-9,-5! 9,-7! 10,5! -8,7!";
    const string Dot = "0,-6 6,0 0,6 -6,0";
    const string Star = "0,-12! 2.5,-2.5! 12,0! 2.5,2.5! 0,12! -2.5,2.5! -12,0! -2.5,-2.5!";

    static readonly (string Shape, uint[] Colors, int Count, float Size)[] kinds =
    [
        (Petal, [0xFFFFD3E0, 0xFFFFF1F5, 0xFFFFB7CB], 26, 1.5f),
        (Dot, [0xB0FFF6D0, 0x90FFFFFF], 40, 0.8f),
        (Star, [0xE0FFFFFF, 0xD0FFF0A0], 18, 1.3f),
        (Paper, [0xFFFFDD55, 0xFF63C8F2, 0xFFFF8A6B, 0xFFFFFFFF], 30, 1.1f),
        (Petal, [0xFF9CD468, 0xFFD4EC8C, 0xFF68B058], 22, 1.6f),
    ];

    /// <summary>
    /// The numbers are indices into kinds, so its order matters. A repeated index comes up more
    /// often: in the gym, two seeds of three give kind 1.
    /// </summary>
    static readonly Dictionary<string, int[]> byPlace = new()
    {
        ["classroom"] = [0, 1],
        ["gym"] = [1, 2, 1],
        ["stadium"] = [3, 2],
        ["beach"] = [1, 2],
        ["sky"] = [2, 3],
        ["grove"] = [4],
        ["ferry"] = [2, 1, 0],
    };

    public static void Paint(SKCanvas c, Shot shot, SKPoint face, int seed)
    {
        // The place must have an entry here, and the seed must not be negative, since its
        // remainder serves as an index.
        var choices = byPlace[shot.Place];
        var (points, colors, count, size) = kinds[choices[seed % choices.Length]];
        using var shape = Curve.Shape(points);
        var random = new Random(seed);
        for (int i = 0; i < count; i++)
        {
            var at = new SKPoint(random.NextSingle() * W, random.NextSingle() * H);
            // Few are near, and those are large and soft.
            float near = MathF.Pow(random.NextSingle(), 4);
            // A draw of 0.5 gives a near of only 0.0625 and 0.79 times the size; the limit is 3.6
            // times.
            float scale = size * (0.6f + 3 * near);
            float turn = random.NextSingle() * 360;
            var color = new SKColor(colors[random.Next(colors.Length)]);
            // The corners lie at most 12 units from the middle, so 14 leaves a margin. Skipping
            // after all the draws keeps the remaining shapes unchanged when the face moves.
            if (SKPoint.Distance(at, face) < 160 * shot.Size + 14 * scale)
                continue;
            c.Save();
            c.Translate(at);
            c.RotateDegrees(turn);
            c.Scale(scale);
            c.Fill(shape, color, near * 2.5f);
            c.Restore();
        }
    }
}
