/*
 * Draws the emotion signs from a table of names and drawing actions. SmallPainter.Items paints
 * every entry into the shared page under "sign." plus its name. The actions end in Mark for open
 * lines or Solid for closed shapes, except the sparkle, which Stars builds itself.
 */
namespace Art.Small;

/// <summary>Emotion signs that pop up beside a head, named as the clips' emoticon events name them. About 60 units high around (0, 0).</summary>
static class SignArt
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["Surprise"] = c => Mark(c, "M-12 -34L-6 10M14 -34L10 10M-4 28L-4 29M11 28L11 29", "#FF5A4E", 13),
        ["Question"] = c => Mark(c, "M-14 -20C-12 -42 18 -38 14 -18C12 -6 0 -6 0 8M0 27L0 28", "#3F9BE8", 13),
        ["Zzz"] = c => Mark(c, "M-30 12L-12 12L-30 32L-12 32M-8 -14L14 -14L-8 10L14 10M14 -46L42 -46L14 -20L42 -20", "#7F8BE0", 7),
        ["Sweat"] = c => Drops(c, "#8FDBF5", (-14, -8, 1f), (16, 12, .7f)),
        ["Sparkle"] = c => Stars(c, "#FFD94A"),
        ["Music"] = c => Mark(c, "M-14 24L-14 -24L20 -34L20 12M-20 24L-18 24M14 12L16 12", "#F2629A", 11),
        ["Gloom"] = c => Mark(c, "M-30 -34L-30 12M-14 -34L-14 26M2 -34L2 16M18 -34L18 30M34 -34L34 6", "#6A6AA8", 5),
        ["Heart"] = c => Solid(c, "M0 26C-44 -4 -30 -36 -10 -32C-4 -30 0 -24 0 -18C0 -24 4 -30 10 -32C30 -36 44 -4 0 26Z", "#FF6F91"),
        ["Idea"] = c => Solid(c, "M-10 24L-10 8C-32 -8 -22 -42 0 -42C22 -42 32 -8 10 8L10 24Z", "#FFE36B"),
        ["Anger"] = c =>
            Mark(c, "M-24 -8C-10 -8 -8 -10 -8 -24M24 -8C10 -8 8 -10 8 -24M-24 8C-10 8 -8 10 -8 24M24 8C10 8 8 10 8 24", "#F0413C", 8),
    };

    /// <summary>
    /// Strokes one path from wide to narrow, so each pass leaves only a rim of the one before.
    /// Width 13 gives strokes of 28, 21 and 13: per side, 4 units of white, then 3.5 of dark.
    /// </summary>
    static void Mark(SKCanvas c, string svg, string colour, float width)
    {
        c.Stroke(svg, SKColor.Parse("#3A2A45"), width + 15);
        c.Stroke(svg, SKColors.White, width + 8);
        c.Stroke(svg, SKColor.Parse(colour), width);
    }

    static void Solid(SKCanvas c, string svg, string colour)
    {
        // The fill hides the inner half of both strokes, leaving 4.5 units of white and 4 of dark
        // outside the edge.
        c.Stroke(svg, SKColor.Parse("#3A2A45"), 17);
        c.Stroke(svg, SKColors.White, 9);
        c.Fill(svg, SKColor.Parse(colour));
        c.Stroke("M-14 -16C-14 -24 -8 -26 -6 -26", SKColors.White, 5);
    }

    static void Drops(SKCanvas c, string colour, params (float X, float Y, float Size)[] drops)
    {
        foreach (var (x, y, size) in drops)
            c.At(x, y, size, s => Solid(s, "M8 -34C-4 -14 -18 -4 -16 10C-14 28 14 28 16 8C16 -6 8 -18 8 -34Z", colour));
    }

    static void Stars(SKCanvas c, string colour)
    {
        foreach (var (x, y, r) in new[] { (-18f, 6f, 24f), (20f, -22f, 16f), (22f, 20f, 11f) })
        {
            // Control points close to the centre pull the sides inwards between four tips at
            // distance r: the first star's are (-18, -18), (6, 6), (-18, 30) and (-42, 6).
            string star = FormattableString.Invariant(
                $"M{x} {y - r}C{x + 2} {y - 3} {x + 3} {y - 2} {x + r} {y}C{x + 3} {y + 2} {x + 2} {y + 3} {x} {y + r}C{x - 2} {y + 3} {x - 3} {y + 2} {x - r} {y}C{x - 3} {y - 2} {x - 2} {y - 3} {x} {y - r}Z"
            );
            c.Stroke(star, SKColor.Parse("#3A2A45"), 11);
            c.Fill(star, SKColor.Parse(colour));
        }
    }
}
