/*
 * Paints a comic page from a title and a tabbed text. Paint splits the text into panels and stacks
 * them at equal heights; Panel draws the scene in a rounded frame and then hands the words to
 * Speech, which lies over it. The parity of the panel's number decides the sides, so that gull and
 * bubble tail change sides together.
 */
using Art.Interface;

namespace Art.Signs;

/// <summary>A page of four panels, read from above. Kamomaru is in each of them.</summary>
/// <param name="Panels">Icon and words of each panel, separated by tabs and line ends.</param>
public sealed record Comic(string Title, string Panels)
{
    public const int Width = 810;
    public const int Height = 1080;
    const int Head = 92;
    const int Gap = 14;

    public void Paint(Pen pen, SKRect r)
    {
        pen.Fill(r.Path(), Look.Colors.Paper);
        pen.Fit(Title, r.MidX, Head / 2f + 4, Width - 80, Letters.Shout(46, Look.Colors.Ink), 0.5f);
        var panels = Panels.Split('\n');
        // Each panel gives up one Gap below it: four of them are (1080 - 92 - 14) / 4 - 14 = 229.5
        // high, and the last ends at 1052, which leaves 28 at the foot as at the sides.
        float height = (Height - Head - Gap) / (float)panels.Length - Gap;
        for (int i = 0; i < panels.Length; i++)
        {
            // Every line needs a tab, since part[1] is read; a line end after the last panel would
            // count as an empty panel and throw.
            var part = panels[i].Split('\t');
            Panel(pen, SKRect.Create(Gap * 2, Head + i * (height + Gap), Width - Gap * 4, height), i, part[0], part[1]);
        }
    }

    void Panel(Pen pen, SKRect r, int number, string icon, string says)
    {
        using var frame = Shape.Sheet(r, 26);
        var school = Look.Schools[(Title.Length + number - 1) % Look.Schools.Count];
        pen.Fill(frame, (school.Pale, Look.Colors.Paper));
        bool isLeft = number % 2 == 0;
        float gull = isLeft ? r.Left + 120 : r.Right - 120;
        float thing = isLeft ? r.Right - 110 : r.Left + 110;
        pen.Inside(
            frame,
            () =>
            {
                pen.Fill(
                    Shape.Lines(true, [r.Left, r.Bottom - 30, r.Right, r.Bottom - 56, r.Right, r.Bottom, r.Left, r.Bottom]),
                    school.Second.Mix(school.Main, 0.35f)
                );
                pen.Icon(icon, thing, r.MidY + 20, 120, school.Deep, Look.Colors.Lemon);
                pen.Kamomaru(gull, r.MidY + 24, 150, (isLeft ? 1 : -1) * (6 + number * 4), wink: number == 3);
            }
        );
        pen.Line(frame, Look.Colors.Ink, 5);
        Speech(pen, SKRect.Create(r.Left + 205, r.Top + 18, r.Width - 410, 92), says, isLeft);
    }

    static void Speech(Pen pen, SKRect r, string says, bool isLeft)
    {
        float foot = isLeft ? r.Left + 40 : r.Right - 40;
        float tip = isLeft ? r.Left - 26 : r.Right + 26;
        using var bubble = Shape.Round(r, 30);
        // The tail starts 8 above the bubble's foot, so the two overlap and their union has one
        // outline with no line between them.
        using var tail = Shape.Lines(true, [foot - 18, r.Bottom - 8, tip, r.Bottom + 26, foot + 18, r.Bottom - 8]);
        using var whole = bubble.Op(tail, SKPathOp.Union);
        pen.Fill(whole, Look.Colors.Paper);
        pen.Line(whole, Look.Colors.Ink, 4);
        // Twelve characters are also the least that Break will split, so shorter words stay on one
        // line.
        var lines = Lettering.Break(says, says.Length > 11 ? 2 : 1);
        for (int i = 0; i < lines.Length; i++)
            pen.Fit(lines[i], r.MidX, r.MidY + (i - (lines.Length - 1) / 2f) * 36, r.Width - 36, Letters.Say(30, Look.Colors.Ink), 0.5f);
    }
}
