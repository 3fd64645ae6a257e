/*
 * Draws many cells onto one sheet, chosen by the name of its kind, and saves it as a PNG. Write
 * turns the kind into a list of drawing actions, and Grid runs them one by one, each on a canvas
 * moved, clipped and scaled to its cell. The actions paint nothing before that, because many read
 * their resolution, and some the floor, from that canvas.
 */
using Art.Backgrounds;
using Art.Cards;
using Art.Interface;
using Art.People;
using Engine;

namespace Art.Sheets;

/// <summary>
/// Draws many people, cards or places on one sheet, for developers who work on them. It needs no built world and no window.
/// </summary>
public static class ModelSheet
{
    /// <summary>
    /// Write does not read this list, so a new sheet needs a name here and a case there. Training,
    /// uniform and casual have no case of their own and are parsed as Clothes.
    /// </summary>
    public const string Kinds = "heads, faces, training, uniform, casual, gestures, stances, cards, awakened, places, grounds";
    const int Width = 2000;
    static readonly FigureMoves Moves = FigureMoves.Read(People.Moves.Text);

    /// <summary>The part of a figure that a cell shows.</summary>
    static readonly SKRect Head = new(-170, -390, 170, 60);
    /// <summary>
    /// In units of a figure, with the pit of the neck at 0 0 and negative heights above it.
    /// </summary>
    static readonly SKRect Features = new(-125, -270, 125, 10);
    static readonly SKRect Waist = new(-380, -480, 420, 700);
    static readonly SKRect Screen = new(0, 0, 1920, 1080);
    static readonly SKRect Whole = new(-300, -420, 300, 1000);

    /// <summary>Writes a sheet as a PNG. Fails with <see cref="FormatException"/> when there is no such sheet.</summary>
    /// <param name="ids">The people or cards on it; all people when empty.</param>
    /// <param name="cards">The text of cards.tsv.</param>
    public static void Write(string kind, string file, int[] ids, Func<string> cards)
    {
        Person[] Who() => ids.Length == 0 ? [.. Cast.People.Values] : [.. ids.Select(static id => Cast.People[id])];
        // The ids stand for people or cards, or for places their position in Background.Names,
        // counted from 1. Grounds ignore them.
        using var sheet = kind switch
        {
            "heads" => Grid(Head, 9, [.. Who().Select(static who => Standing(who, Clothes.Uniform, "normal"))]),
            "faces" => Grid(
                Features,
                13,
                [.. Who().SelectMany(static who => Moves.Expressions.Select(face => Standing(who, Clothes.Uniform, face.Name)))]
            ),
            "gestures" => Grid(
                Waist,
                // With everybody on it in rows of five, the picture would be too high for image viewers.
                ids.Length == 0
                    ? 2 * Moves.Motions.Count
                    : Moves.Motions.Count / 2,
                [.. Who().SelectMany(static (who, i) => Moves.Motions.Select(motion => Moving(who, ClothesOf(i), motion)))]
            ),
            "stances" => Grid(
                Waist,
                7,
                [.. Stance.Names.Select((name, i) => Posing(Who()[i % Who().Length], ClothesOf(i % Who().Length), name))]
            ),
            "cards" or "awakened" => Grid(
                Art.Cards.Light.All,
                ids.Length is > 0 and < 9 ? 2 : 4,
                [.. Cards(cards(), ids, kind == "awakened")]
            ),
            "places" => Grid(Screen, 3, [.. Background.Names.Where((_, i) => ids.Length == 0 || ids.Contains(i + 1)).Select(Place)]),
            "grounds" => Grid(
                Screen,
                3,
                [.. Look.Schools.SelectMany(static school => Background.AllDay.Select(hour => Ground(school, hour)))]
            ),
            _ when Enum.TryParse<Clothes>(kind, ignoreCase: true, out var clothes) => Grid(
                Whole,
                9,
                [.. Who().Select(who => Standing(who, clothes, who.Mood))]
            ),
            _ => throw new FormatException($"There is no sheet '{kind}'"),
        };
        // Reached only once all cells are drawn, so an unknown or empty sheet throws before the
        // file is touched.
        using var png = sheet.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
    }

    /// <summary>
    /// Cycles through the values 1 to 3: places 0, 1, 2 and 3 give 2, 3, 1 and 2.
    /// </summary>
    static Clothes ClothesOf(int place) => (Clothes)((place + 1) % 3 + 1);

    static SKImage Grid(SKRect view, int columns, Action<SKCanvas>[] cells)
    {
        if (cells.Length == 0)
            throw new FormatException("Nothing has these ids");
        columns = Math.Min(columns, cells.Length);
        // Nine heads of 340 by 450 in a row are limited by the width: 2000 / 3060 gives 0.65 and
        // cells of 222 by 294. A single head is limited by the height of 1400, at a scale of 3.1.
        float scale = Math.Min(Width / (columns * view.Width), 1400 / view.Height);
        int wide = (int)(view.Width * scale);
        int high = (int)(view.Height * scale);
        using var surface = SKSurface.Create(new SKImageInfo(wide * columns, high * ((cells.Length + columns - 1) / columns)));
        var c = surface.Canvas;
        c.Clear(new(0xFFCFE2EE));
        foreach (var (i, cell) in cells.Index())
        {
            c.Save();
            c.Translate(i % columns * wide, i / columns * high);
            // Set before the scale, so the gap of 2 is in pixels of the sheet and shows the
            // background. Standing also takes the floor from this clip.
            c.ClipRect(new(0, 0, wide - 2, high - 2));
            c.Scale(scale);
            c.Translate(-view.Left, -view.Top);
            cell(c);
            c.Restore();
        }
        return surface.Snapshot();
    }

    static Action<SKCanvas> Standing(Person who, Clothes clothes, string face) =>
        c =>
            Draw(
                c,
                PersonPainter.Paint(who, clothes, Sharpness(c), new(who.Rest) { Floor = c.LocalClipBounds.Bottom }),
                pose => Moves.Expression(face)!.AddTo(pose)
            );

    static Action<SKCanvas> Posing(Person who, Clothes clothes, string stance) =>
        c => Draw(c, PersonPainter.Paint(who, clothes, Sharpness(c), new(stance)), pose => Moves.Expression(who.Mood)!.AddTo(pose));

    /// <summary>Draws a figure a little before the middle of a motion, where it is furthest from rest.</summary>
    static Action<SKCanvas> Moving(Person who, Clothes clothes, FigureMotion motion) =>
        c => Draw(c, PersonPainter.Paint(who, clothes, Sharpness(c)), pose => motion.AddTo(pose, motion.Seconds * 0.36f));

    static Action<SKCanvas> Place(string name) =>
        c =>
        {
            // Painted at full size and then shrunk, to about a third in three columns; the mipmaps
            // keep fine detail smooth.
            using var picture = Background.Paint(name, Screen.Size.ToSizeI());
            c.DrawImage(picture, Screen, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        };

    static Action<SKCanvas> Ground(School school, Hour hour) => c => new Pen(c, school).SchoolGround(Screen, hour);

    /// <summary>
    /// One and a half times the scale at which the cell is shown. It depends on the canvas as Grid
    /// has set it up, so call it only while a cell is drawn.
    /// </summary>
    static float Sharpness(SKCanvas c) => c.TotalMatrix.ScaleY * 1.5f;

    /// <summary>
    /// Takes over the figure and disposes of it after drawing. Each call starts from a new pose, so
    /// no movement carries over between cells.
    /// </summary>
    static void Draw(SKCanvas c, DrawnFigure figure, Action<FigurePose> move)
    {
        var pose = new FigurePose();
        move(pose);
        using (figure)
            figure.Draw(c, pose);
    }

    static IEnumerable<Action<SKCanvas>> Cards(string table, int[] ids, bool isAwakened)
    {
        var studio = new CardStudio();
        // This loop runs while Write collects the cells, but the painting waits for Grid. Cards
        // keep the order of the table, and an id given twice adds nothing.
        foreach (var card in Sources.Rows(table).Where(card => ids.Length == 0 || ids.Contains(int.Parse(card["id"]))))
            yield return c =>
            {
                var recipe = CardRecipe.Of(
                    int.Parse(card["id"]),
                    int.Parse(card["character"]),
                    int.Parse(card["rarity"]),
                    isAwakened,
                    card[isAwakened ? "awakened" : "picture"]
                );
                // Capped at 1, so a larger cell stretches the painting instead of asking for a
                // finer one.
                using var painting = recipe.Paint(studio, Math.Min(1, Sharpness(c)));
                c.DrawImage(painting.Whole, Art.Cards.Light.All, new SKSamplingOptions(SKFilterMode.Linear));
            };
    }
}
