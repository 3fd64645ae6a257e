/*
 * Turns named pictures, each a list of text lines, into a page of drawn parts. Page gives
 * PartPage.Build a drawing callback for each key; the callback looks the name up and runs its
 * lines in order, so later lines paint over earlier ones. The first word of a line chooses the
 * drawing call and the others become its colour, numbers and path. The word "use" looks up another
 * picture by name, so pictures can nest.
 */
using Art.People;
using Art.Small;
using Engine;

namespace Art.Drills;

/// <summary>
/// Paints the props of a drill from lines of text, in the units and line width of the small figures. The origin is the point on which a
/// picture stands or by which it is held; y points down. docs/drills.md lists the words.
/// </summary>
public sealed class DrillPictures(IReadOnlyDictionary<string, string[]> pictures)
{
    /// <summary>The largest distance of any part of a picture from its origin.</summary>
    const int Reach = 800;

    /// <summary>
    /// The side given for a part is the reach both ways plus 8: at scale 0.5 it is 800 * 2 * 0.5 +
    /// 8 = 808.
    /// </summary>
    public PartPage Page(float scale) =>
        PartPage.Build(
            pictures.Keys.Select(name => (name, (Action<SKCanvas>)(canvas => Draw(canvas, name)))),
            scale,
            (int)(Reach * 2 * scale) + 8,
            Reach
        );

    void Draw(SKCanvas canvas, string name)
    {
        // Text pictures win over built-in props and items of the same name. Page passes only keys
        // of the dictionary, so the built-in ones are reached through "use".
        if (!pictures.TryGetValue(name, out var lines))
        {
            (Props.All.GetValueOrDefault(name) ?? ItemArt.All.GetValueOrDefault(name) ?? throw new FormatException($"No picture '{name}'"))(
                canvas
            );
            return;
        }
        foreach (string line in lines)
            try
            {
                // Repeated spaces do no harm, but a blank line gives no words, so words[0] throws
                // and the line is reported below.
                Draw(canvas, line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            }
            catch (Exception fault)
                when (fault is ArgumentException or IndexOutOfRangeException or FormatException or NullReferenceException)
            {
                // A fault inside a used picture is wrapped again at each level, so the inner
                // exceptions lead from the outer line to the faulty one.
                throw new FormatException($"Picture '{name}' cannot draw '{line}'", fault);
            }
    }

    void Draw(SKCanvas canvas, string[] words)
    {
        // A number missing at the end of a line falls back to its default, whereas a missing
        // colour or path throws.
        float Number(int at, float other = 0) => at < words.Length ? SectionText.Number(words[at]) : other;
        switch (words[0])
        {
            case "solid":
                Props.Solid(canvas, Path(words[2..]), Colour(words[1]));
                break;
            case "flat":
                Props.Solid(canvas, Path(words[2..]), Colour(words[1]), 0, 0);
                break;
            case "fill":
                canvas.Fill(Path(words[2..]), Colour(words[1]));
                break;
            case "rod":
                Props.Rod(canvas, Path(words[3..]), Colour(words[1]), Number(2));
                break;
            case "line":
                canvas.Stroke(Path(words[3..]), Colour(words[1]), Number(2));
                break;
            case "ball":
                canvas.At(Number(1), Number(2), 1, ball => ItemArt.Ball(ball, Number(3)));
                break;
            case "digits":
                Glyphs.Draw(canvas, words[5], Number(3), Number(4), Number(2), Colour(words[1]), Colour(words[1]).Outline());
                break;
            case "use":
                canvas.Save();
                canvas.Translate(Number(2), Number(3));
                canvas.RotateDegrees(Number(5));
                // Only the width keeps the sign, so a size of -0.5 draws the picture at half size
                // and mirrored left to right, not upside down.
                canvas.Scale(Number(4, 1), MathF.Abs(Number(4, 1)));
                Draw(canvas, words[1]);
                canvas.Restore();
                // "use" needs the name only: the offset and turn default to 0 and the size to 1.
                break;
            default:
                throw new FormatException($"Unknown word '{words[0]}'");
        }
    }

    /// <summary>"#RRGGBB", or "#RRGGBBAA".</summary>
    static SKColor Colour(string text) => SKColor.Parse(text.Length == 9 ? "#" + text[7..] + text[1..7] : text);

    /// <summary>
    /// Words that start with neither shape name are joined again and passed on as path data.
    /// </summary>
    static string Path(string[] words) =>
        words[0] switch
        {
            "oval" => Oval([.. words[1..].Select(SectionText.Number)]),
            "box" => Box([.. words[1..].Select(SectionText.Number)]),
            _ => string.Join(' ', words),
        };

    /// <summary>Centre and radii.</summary>
    static string Oval(float[] n) =>
        FormattableString.Invariant($"M{n[0] - n[2]} {n[1]}a{n[2]} {n[^1]} 0 1 1 {2 * n[2]} 0a{n[2]} {n[^1]} 0 1 1 {-2 * n[2]} 0Z");

    /// <summary>Left, top, width, height and, if given, the radius of the corners.</summary>
    static string Box(float[] n)
    {
        // With "box 0 0 100 60 10" the straight edges are 80 and 40 long, and the four curves of
        // 10 make up the rest.
        float r = n.Length > 4 ? n[4] : 0;
        float w = n[2] - 2 * r;
        float h = n[3] - 2 * r;
        return FormattableString.Invariant(
            $"M{n[0] + r} {n[1]}h{w}q{r} 0 {r} {r}v{h}q0 {r} {-r} {r}h{-w}q{-r} 0 {-r} {-r}v{-h}q0 {-r} {r} {-r}Z"
        );
    }
}
