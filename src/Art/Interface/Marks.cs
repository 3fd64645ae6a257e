using static Art.Interface.Look;

namespace Art.Interface;

public static class Marks
{
    /// <summary>Draws a slanted label with a paper edge, as for "NEW".</summary>
    public static void Tag(this Pen pen, SKRect r, Coat coat, float rim = 3)
    {
        if (rim > 0)
        {
            using var edge = Shape.Sail(r.Grow(rim), r.Height * 0.28f);
            pen.Fill(edge, Colors.Paper);
        }
        using var sail = Shape.Sail(r, r.Height * 0.26f);
        pen.Fill(sail, coat);
    }

    /// <summary>Draws the red ball that marks something new.</summary>
    public static void Badge(this Pen pen, SKRect r)
    {
        using var ball = Shape.Round(r, r.Height / 2);
        using var rim = Shape.Round(r.Grow(3), r.Height / 2 + 3);
        pen.Shadow(ball);
        pen.Fill(rim, Colors.Paper);
        pen.Fill(ball, Colors.Coral);
    }

    /// <summary>The letters of a rarity on its sky.</summary>
    public static void RarityTag(this Pen pen, SKRect r, Rarity rarity)
    {
        pen.Tag(r, new(rarity.Foil, Across: true));
        pen.Text(rarity.Code, r.MidX, r.MidY, Letters.Shout(r.Height * 0.72f, Colors.Paper).Edged(rarity.Edge, r.Height * 0.1f), 0.5f);
    }

    /// <summary>The width of a rarity's label at a height.</summary>
    public static float RarityWidth(float height, Rarity rarity) =>
        MathF.Ceiling(Pen.Measure(rarity.Code, Letters.Shout(height * 0.72f, Colors.Paper)) + height * 0.9f);

    /// <summary>Draws a school's pennant: two colours, divided by a slanted line, with its crest.</summary>
    public static void Pennant(this Pen pen, SKRect r, School school)
    {
        float size = r.Height;
        using var sail = Shape.Sail(r, size * 0.34f);
        using var rim = Shape.Sail(r.Grow(size * 0.05f), size * 0.36f);
        pen.Shadow(sail);
        pen.Fill(rim, Colors.Paper);
        pen.Fill(sail, school.Deep);
        pen.Inside(
            sail,
            () =>
            {
                using var stripe = Shape.Sail(Shape.Box(r.Right - size * 0.34f, r.Top, size, size), 0, 0);
                pen.Fill(stripe, school.Second);
            }
        );
        pen.Crest(school, r.MidX - size * 0.06f, r.MidY, size * 0.66f, Colors.Paper, school.Pale);
    }

    /// <summary>Draws the frame of an item. Its background shows the rarity, and the plate below has space for a number.</summary>
    public static void ItemFrame(this Pen pen, SKRect r, Rarity rarity)
    {
        float size = r.Width;
        using var sheet = Shape.Sheet(r, size * 0.2f);
        using var foil = Shape.Sheet(Shape.Box(r.Left, r.Top, size, size), size * 0.2f);
        using var ground = Shape.Sheet(Shape.Box(r.Left + 6, r.Top + 6, size - 12, size - 12), size * 0.16f);
        pen.Shadow(sheet);
        pen.Fill(sheet, Colors.Ink);
        pen.Fill(foil, new(rarity.Foil, Across: true));
        pen.Fill(ground, Colors.Paper.Fade(0.72f));
    }

    /// <summary>Draws the foil frame of a card, which is wider for higher rarities.</summary>
    public static void CardFrame(this Pen pen, SKRect r, Rarity rarity)
    {
        float rim = CardRim(rarity);
        float shoulder = r.Width * 0.13f;
        using var frame = Shape.Sheet(r, shoulder);
        using var window = Shape.Sheet(r.Grow(-rim), shoulder - rim);
        using var foil = frame.Op(window, SKPathOp.Difference);
        pen.Fill(foil, new(rarity.Foil, Across: true));
        pen.Line(frame, rarity.Edge, 2);
        pen.Line(window, Colors.Paper.Fade(0.85f), 2);
    }

    public static float CardRim(Rarity rarity) => 4.5f + Rarities.ToList().IndexOf(rarity) * 1.5f;

    /// <summary>Draws the slanted plate at the foot of a card, with a stripe in the school's second colour.</summary>
    public static void CardPlate(this Pen pen, SKRect r, School school)
    {
        using var stripe = Shape.Lines(true, [r.Left, r.Top + 18, r.Right, r.Top - 6, r.Right, r.Top, r.Left, r.Top + 24]);
        using var plate = Shape.Lines(true, [r.Left, r.Top + 24, r.Right, r.Top, r.Right, r.Bottom, r.Left, r.Bottom]);
        pen.Fill(plate, Colors.Ink);
        pen.Fill(stripe, school.Second);
    }
}
