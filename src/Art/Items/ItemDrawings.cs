/*
 * Keeps named drawings as plain rows of text and interprets them anew whenever an icon is painted.
 * Paint opens a layer that carries the shadow, scales a 100 by 100 grid to the icon and calls Draw
 * with a name; that Draw fills in '*' and runs the rows in order, so later rows cover earlier
 * ones. A row moves the canvas, calls another drawing, places a ready-made figure, or applies a
 * style to the path that Outline reads from its last cell. Words and numbers are not checked until
 * a row is drawn.
 */
using System.Globalization;
using Art.Backgrounds;
using Art.Interface;

namespace Art.Items;

/// <summary>Pictures for item icons, drawn from a text whose first lines describe its format (content/shop/drawings.txt).</summary>
public sealed class ItemDrawings
{
    const float Grid = 100;
    const float Contour = 3.2f;
    readonly Dictionary<string, List<string>> drawings = [];

    public ItemDrawings(string text)
    {
        // Rows before the first '[name]' land in this list, which is not in the dictionary, so a
        // leading description is dropped. A repeated name starts a new list that replaces the
        // earlier one.
        List<string> rows = [];
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (line[0] == '[')
                drawings[line.Trim('[', ']')] = rows = [];
            else if (line[0] != '#')
                rows.Add(line);
    }

    /// <summary>Fails with <see cref="FormatException"/> when the drawing is unknown or malformed.</summary>
    /// <param name="icon">A drawing's name, and the value for '*' in it: "memo E8505A".</param>
    public void Paint(Pen pen, SKRect area, string icon)
    {
        // An icon without a space has one word, which then serves as both the name and the value
        // for '*'.
        var words = icon.Split(' ');
        using var shadow = SKImageFilter.CreateDropShadow(
            0,
            area.Width * 0.02f,
            area.Width * 0.012f,
            area.Width * 0.012f,
            Look.Colors.Ink.Fade(0.35f)
        );
        using var layer = new SKPaint { ImageFilter = shadow };
        // The filter works on the finished layer, so the picture casts one shadow as a whole
        // instead of one from each shape onto the next.
        pen.Canvas.SaveLayer(layer);
        pen.At(area.Left, area.Top, area.Width / Grid, () => Draw(pen, words[0], words[^1]));
        pen.Canvas.Restore();
    }

    void Draw(Pen pen, string name, string variable)
    {
        if (!drawings.TryGetValue(name, out var rows))
            throw new FormatException($"No drawings.txt has [{name}]");
        // Limits a "turn" row to the rest of this drawing; without it the rotation would carry
        // over into the drawing that uses this one.
        pen.Canvas.Save();
        foreach (string row in rows)
        {
            // A row without '|' has a single cell, so its last cell is the whole row.
            var cells = row.Replace("*", variable, StringComparison.Ordinal).Split('|', StringSplitOptions.TrimEntries);
            try
            {
                Draw(pen, cells[0].Split(' '), cells[^1]);
            }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                // A failure inside a "use" row is wrapped again at each level, so the inner
                // exceptions lead from the outer drawing to the row at fault.
                throw new FormatException($"[{name}] of drawings.txt cannot draw '{row}'", fault);
            }
        }
        pen.Canvas.Restore();
    }

    void Draw(Pen pen, string[] words, string rest)
    {
        float At(int i) => float.Parse(words[i], CultureInfo.InvariantCulture);
        switch (words[0])
        {
            case "turn":
                pen.Canvas.RotateDegrees(At(1), Grid / 2, Grid / 2);
                break;
            case "use":
                // Places the centre of the other drawing at the given point: "use memo E8505A 50
                // 50 0.5 0" maps its 0 to 50 + 0.5 * (0 - 50) = 25 and its 100 to 75.
                pen.At(
                    At(3),
                    At(4),
                    At(5),
                    () =>
                    {
                        pen.Canvas.RotateDegrees(At(6));
                        pen.Canvas.Translate(-Grid / 2, -Grid / 2);
                        Draw(pen, words[1], words[2]);
                    }
                );
                break;
            case "ball":
                pen.Ball(At(1), At(2), At(3));
                break;
            case "gull":
                pen.Kamomaru(At(1), At(2), At(3));
                break;
            case "crest":
                // Schools count from 1 in the text and from 0 in the list.
                pen.Crest(Look.Schools[(int)At(5) - 1], At(2), At(3), At(4), SKColor.Parse(words[1]), SKColor.Parse(words[1]));
                break;
            case "text":
                pen.Text(rest, At(2), At(3), Letters.Say(At(4), SKColor.Parse(words[1]), Engine.FontWeight.Black), 0.5f);
                break;
            default:
                // The third word is the line width and may be missing for styles that ignore it.
                // The outline is read before the style word is checked, so a bad outline is
                // reported first.
                using (var path = Outline(rest))
                    Draw(pen, words, path, words.Length > 2 ? At(2) : 0);
                break;
        }
    }

    static void Draw(Pen pen, string[] words, SKPath path, float width)
    {
        switch (words[0])
        {
            case "solid":
                Solid(pen, path, SKColor.Parse(words[1]));
                break;
            case "flat":
                pen.Fill(path, SKColor.Parse(words[1]));
                break;
            case "line":
                pen.Line(path, SKColor.Parse(words[1]), width);
                break;
            case "rod":
                // The wider dark line goes first and shows as a border of 1.6 on both sides of the
                // coloured one.
                pen.Line(path, Dark(SKColor.Parse(words[1]), 0.72f), width + Contour);
                pen.Line(path, SKColor.Parse(words[1]), width);
                break;
            case "view":
                // A number selects the ground of a school, other words a background by name. The
                // image is stretched to the bounds of the path, so an oval still gives a
                // rectangle.
                using (
                    var view = int.TryParse(words[1], out int school)
                        ? Background.PaintGround(school, Hour.Day, new(240, 160))
                        : Background.Paint(words[1], new(240, 160))
                )
                using (var smooth = new SKPaint { IsAntialias = true })
                    pen.Canvas.DrawImage(view, path.Bounds, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), smooth);
                break;
            default:
                throw new FormatException($"An item drawing has the unknown word '{words[0]}'");
        }
    }

    /// <summary>Draws a shape with an outline, a shadow along the lower right edge, and light from the upper left.</summary>
    static void Solid(Pen pen, SKPath path, SKColor color)
    {
        // Small shapes get a thinner shaded edge: a shorter side of 20 gives 2.8, and from 25
        // upwards it stays at 3.5.
        float depth = Math.Min(3.5f, Math.Min(path.Bounds.Width, path.Bounds.Height) * 0.14f);
        pen.Line(path, Dark(color, 0.72f), Contour);
        pen.Fill(path, Dark(color, 0.24f));
        // The same shape, moved up and to the left, leaves the dark fill visible along the lower
        // right; the clip stops it from spilling over the contour on the other side.
        pen.Inside(path, () => pen.At(-depth * 0.8f, -depth, 1, () => pen.Fill(path, (color.Mix(SKColors.White, 0.3f), color))));
    }

    static SKColor Dark(SKColor color, float share) => color.Mix(new SKColor(0xFF38204C), share);

    static SKPath Outline(string text)
    {
        if (text[0] == 'M')
            return Shape.Svg(text);
        // The first word is just the kind, so a space must follow it. 'R' takes x, y, width,
        // height and radius; other letters than 'M' and 'R' give an oval.
        float[] n = [.. text.Split(' ')[1..].Select(static word => float.Parse(word, CultureInfo.InvariantCulture))];
        if (text[0] == 'R')
            return Shape.Round(SKRect.Create(n[0], n[1], n[2], n[3]), n[4]);
        using var oval = new SKPathBuilder();
        // The last number is the vertical radius, so three numbers make a circle: "O 50 50 20"
        // spans 30 to 70 both ways, and "O 50 50 20 10" spans 40 to 60 vertically.
        oval.AddOval(new(n[0] - n[2], n[1] - n[^1], n[0] + n[2], n[1] + n[^1]), SKPathDirection.Clockwise);
        return oval.Detach();
    }
}
