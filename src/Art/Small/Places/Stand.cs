/*
 * Paints the harbour steps in front of the sky and bay borrowed from SchoolGround. Steps hangs
 * five flags and builds three stone steps, then Confetti scatters pieces over it all. Both take
 * their colours from the shared Colours array.
 */
using Art.Interface;
using Art.People;
using static Art.Small.Scenery;

namespace Art.Small.Places;

/// <summary>The steps at the harbour, for pictures with everybody.</summary>
static class Stand
{
    /// <summary>
    /// The order matters: Steps pairs these with its trims and letters by index. LockerRoom keeps
    /// its own list of the same five values.
    /// </summary>
    static readonly string[] Colours = ["#1E6FD9", "#2F7D5C", "#F0761E", "#8A46C8", "#C22F35"];

    public static PaintedPlace Make() =>
        new(
            "stand",
            new(380, 704, .405f, .45f),
            SKColor.Parse("#FFF8E8"),
            SKColor.Parse("#6A4A5A"),
            new(.4f, -.1f),
            [new("sky", 0, SchoolGround.Sky), new("bay", .15f, SchoolGround.Bay), new("steps", 1, Steps), new("confetti", 1, Confetti)]
        );

    static void Steps(SKCanvas c)
    {
        string[] trims = ["#EAF4FF", "#F5F0DC", "#33373D", "#FFD9EC", "#F2C35B"];
        for (int i = 0; i < 5; i++)
        {
            float x = 133 + i * 267;
            c.Stroke($"M{x - 76} 20L{x - 76} 380", SKColor.Parse("#E9EEF2"), 8);
            c.Fill(
                $"M{x - 72} 26C{x - 30} 14 {x + 20} 44 {x + 82} 26L{x + 82} 150C{x + 20} 168 {x - 30} 138 {x - 72} 150Z",
                SKColor.Parse(Colours[i])
            );
            // The trim keeps the bends of the cloth's edges, moved 18 inwards, so both paths must
            // change together.
            c.Stroke(
                $"M{x - 70} 44C{x - 30} 32 {x + 20} 62 {x + 82} 44M{x - 70} 132C{x - 30} 120 {x + 20} 150 {x + 82} 132",
                SKColor.Parse(trims[i]),
                6
            );
            Glyphs.Draw(c, new[] { "NG", "SK", "TK", "HS", "SZ" }[i], x + 4, 90, 44, SKColor.Parse(trims[i]), SKColor.Parse(Colours[i]));
        }
        SKColor stone = SKColor.Parse("#F3E3C6");
        foreach (var (top, face) in new[] { (342f, 396f), (490f, 556f), (656f, 750f) })
        {
            Band(c, top, face, stone.Shade(.3f), stone.Lit(.3f));
            Band(c, face, face + 94, stone.Shade(1.3f), stone.Shade(.8f));
            // The remainder shifts the joints by 75, 45 and 33, so they don't line up from step to
            // step.
            for (int x = -60; x < 1434; x += 178)
                Box(c, x + (int)top % 89, face, 3, 94, stone.Shade(1.7f).Fade(.5f));
            Box(c, -100, face - 5, 1534, 10, stone.Lit(.45f));
        }
        Glow(c, 667, 780, 900, 70, SKColor.Parse("#8A6A8A").Fade(.35f), SKBlendMode.Multiply);
    }

    /// <summary>Draws confetti in the colours of the five schools.</summary>
    static void Confetti(SKCanvas c)
    {
        var random = new Random(15);
        for (int i = 0; i < 120; i++)
        {
            // Without Save and Restore the moves would add up. A piece is squashed first, then
            // turned, then moved, since the last transform set acts first on the shape.
            c.Save();
            c.Translate(random.Next(Width), random.Next(720));
            c.RotateDegrees(random.Next(180));
            c.Scale(1, .35f + random.NextSingle() * .6f);
            Box(c, -5, -4, 10, 8, SKColor.Parse(Colours[i % 5]).Lit(.25f));
            c.Restore();
        }
    }
}
