/*
 * Draws short texts from stroke paths laid out in a box about 20 wide and 30 high. Draw scales
 * that box to the wanted height, pen widths included, and centres the row on the given point; an
 * empty text draws nothing. Only the characters in Lines can be used, as the lookup throws for
 * others.
 */
namespace Art.Small;

/// <summary>Numbers and letters for shirts, drawn with thick strokes, so that no font is needed.</summary>
static class Glyphs
{
    static readonly Dictionary<char, string> Lines = new()
    {
        ['0'] = "M10 0C18 0 20 6 20 15C20 24 18 30 10 30C2 30 0 24 0 15C0 6 2 0 10 0Z",
        ['1'] = "M3 7L12 0L12 30",
        ['2'] = "M1 7C3 -2 20 -3 19 8C18 16 4 20 1 30L20 30",
        ['3'] = "M2 0L18 0L9 12C20 11 21 29 9 30C4 30 1 28 0 25",
        ['4'] = "M14 30L14 0L0 20L20 20",
        ['5'] = "M18 0L4 0L2 13C10 9 20 11 19 21C18 31 4 32 0 25",
        ['6'] = "M16 1C5 4 0 14 1 21C2 32 19 32 19 21C19 11 4 11 1 20",
        ['7'] = "M0 0L19 0L7 30",
        ['8'] = "M10 14C1 13 1 0 10 0C19 0 19 13 10 14C-2 15 -2 30 10 30C22 30 22 15 10 14Z",
        ['9'] = "M4 29C15 27 20 16 19 9C18 -2 1 -2 1 9C1 19 16 19 19 10",
        ['G'] = "M19 6C13 -3 0 -1 0 15C0 32 19 33 19 18L11 18",
        ['H'] = "M0 0L0 30M19 0L19 30M0 15L19 15",
        ['K'] = "M0 0L0 30M18 0L2 16L19 30",
        ['N'] = "M0 30L0 0L19 30L19 0",
        ['S'] = "M18 5C14 -2 1 -1 2 8C3 16 18 13 18 22C18 32 3 32 0 25",
        ['T'] = "M0 0L20 0M10 0L10 30",
        ['W'] = "M0 0L5 30L10 8L15 30L20 0",
        ['Z'] = "M0 0L18 0L0 30L19 30",
    };

    /// <summary>Centred on (x, y).</summary>
    public static void Draw(
        SKCanvas canvas,
        string text,
        float x,
        float y,
        float height,
        SKColor colour,
        SKColor edge,
        bool isMirrored = false
    )
    {
        float scale = height / 30;
        float step = 29;
        canvas.Save();
        canvas.Translate(x, y);
        // A negative x scale flips the letters and their order, so that the text reads properly on
        // a canvas that is mirrored itself.
        canvas.Scale(isMirrored ? -scale : scale, scale);
        // All edges come before all colours: with a pen of 16, a letter reaches about 20 + 16 = 36
        // across, more than the step of 29, and its edge would cover its neighbour.
        foreach (var (pen, ink) in new[] { (16f, edge), (7.5f, colour) })
            for (int i = 0; i < text.Length; i++)
            {
                canvas.Save();
                canvas.Translate((i - (text.Length - 1) / 2f) * step - 10, -15);
                canvas.Stroke(Lines[text[i]], ink, pen);
                canvas.Restore();
            }
        canvas.Restore();
    }
}
