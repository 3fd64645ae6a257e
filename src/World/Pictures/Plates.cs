/*
 * Draws the plates, logos and flags that SchoolPictures turns into files. The school number given
 * to Canvas.Paint decides pen.Theme, from which the lambdas take their colours. Sizes are
 * fractions of the width, height or size, so one drawing serves several formats.
 */
using Tarnwick;

namespace QV.World;

/// <summary>Name plates, logos and flags in a school's colours.</summary>
static class Plates
{
    public static PictureContent Name(int width, int height, string name, int school) =>
        Canvas.Paint(
            width,
            height,
            school,
            (pen, r) =>
            {
                // A negative growth insets the box, which leaves room for the shadow; at a height
                // of 84 it is 6.72 units.
                var box = r.Grow(-height * 0.08f);
                using var sail = Shape.Sail(box, height * 0.3f);
                pen.Shadow(sail);
                pen.Fill(sail, (pen.Theme.Main, pen.Theme.Deep));
                pen.Inside(
                    sail,
                    () =>
                    {
                        // The stripe starts half a height before the right end and is a full
                        // height wide, so it runs past the sail. Inside cuts off the rest.
                        using var stripe = Shape.Sail(Shape.Box(box.Right - height * 0.5f, box.Top, height, box.Height), 0, 0);
                        pen.Fill(stripe, pen.Theme.Second);
                    }
                );
                // The text moves left and gets less room because of the stripe: a plate of 300 by
                // 84 leaves it 190.8 units.
                pen.Fit(name, r.MidX - height * 0.12f, r.MidY, width - height * 1.3f, Letters.Shout(height * 0.44f, Canvas.Paper), 0.5f);
            }
        );

    /// <summary>A school's flag, in its colours or as a white silhouette for dark backgrounds.</summary>
    public static PictureContent Logo(int size, int school, bool isWhite = false) =>
        Canvas.Paint(
            size,
            size,
            school,
            (pen, r) =>
            {
                // The flag is wider than high, so that its second colour is visible behind the crest.
                var box = SKRect.Create(size * 0.05f, size * 0.13f, size * 0.9f, size * 0.72f);
                // Pennant draws the coloured flag complete, so the steps below serve the white one
                // alone.
                if (!isWhite)
                {
                    pen.Pennant(box, pen.Theme);
                    return;
                }
                using var sail = Shape.Sail(box, size * 0.3f);
                pen.Fill(sail, Canvas.Paper.Fade(0.95f));
                pen.Crest(pen.Theme, r.MidX, r.MidY, size * 0.54f, pen.Theme.Deep, pen.Theme.Main);
            }
        );

    /// <summary>A long banner that hangs from above.</summary>
    public static PictureContent Flag(int width, int height, int school) =>
        Canvas.Paint(
            width,
            height,
            school,
            (pen, r) =>
            {
                // A cloth with a point at the bottom. At 240 by 480 its sides end at 408 and its
                // tip at 470, and the 8 units beside it leave room for the shadow.
                using var cloth = Shape.Lines(
                    true,
                    [8, 0, r.Right - 8, 0, r.Right - 8, r.Bottom - width * 0.3f, r.MidX, r.Bottom - 10, 8, r.Bottom - width * 0.3f]
                );
                pen.Shadow(cloth, 2);
                pen.Fill(cloth, (pen.Theme.Main, pen.Theme.Deep));
                pen.Inside(
                    cloth,
                    () =>
                    {
                        // The stripe rises to the right and spans the full width, beyond the
                        // cloth's sides, so it has to be drawn inside the cloth.
                        pen.Fill(
                            Shape.Lines(true, [0, height * 0.5f, width, height * 0.34f, width, height * 0.4f, 0, height * 0.56f]),
                            pen.Theme.Second
                        );
                        pen.Icon("ball", r.MidX, height * 0.64f, width * 0.5f, Canvas.Paper, Canvas.Lemon);
                    }
                );
                pen.Crest(pen.Theme, r.MidX, height * 0.2f, width * 0.58f, Canvas.Paper, pen.Theme.Pale);
            }
        );
}
