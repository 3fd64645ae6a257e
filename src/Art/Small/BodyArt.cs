/*
 * Supplies the limbs of a figure as lists of SVG pieces and paints them. Arm, Thigh and the others
 * only choose shapes and colours by the Wear; nothing is drawn until their pieces are passed to
 * Lines and Fills. Lines has to run first, for all limbs that meet, because Fills then covers the
 * inner half of each line and the lines at the joints. Within a list, later pieces lie over
 * earlier ones, such as a sleeve over the skin.
 */
using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>A coloured shape of a limb. Its outline is drawn separately, so that no line shows between two adjacent limbs.</summary>
readonly record struct Piece(string Svg, SKColor Colour, Action<SKCanvas>? Detail = null);

/// <summary>Body parts. Each is drawn around its own joint and hangs down from it, so that a bone can turn it.</summary>
static class BodyArt
{
    /// <summary>Shades a shape at the side facing away from the light and below; the light comes from the upper front.</summary>
    public static void Tone(SKCanvas canvas, SKPath path, SKColor c, float dx = 7, float dy = -5)
    {
        // The shade fills the whole shape, then the plain colour is laid over it, shifted but
        // clipped to the shape. With 7 and -5 it moves right and up, which leaves shade at the
        // left and lower edges.
        canvas.Fill(path, c.Shade());
        canvas.Within(
            path,
            () =>
            {
                canvas.Translate(dx, dy);
                canvas.Fill(path, c);
            }
        );
    }

    public static void Lines(SKCanvas canvas, Piece[] pieces)
    {
        foreach (var p in pieces)
            canvas.Stroke(p.Svg, p.Colour.Outline(), Ink.Line * 2);
    }

    public static void Fills(SKCanvas canvas, Piece[] pieces)
    {
        foreach (var p in pieces)
        {
            using var path = Shape.Svg(p.Svg);
            Tone(canvas, path, p.Colour);
            // Details are clipped to the piece, so their strokes may run past its edges, as the
            // captain's band from -30 to 30 does.
            if (p.Detail != null)
                canvas.Within(path, () => p.Detail(canvas));
        }
    }

    /// <summary>
    /// A half circle at each end, joined by straight sides. The joint is the centre of the upper
    /// one, so turning the limb leaves its round top in place: Limb(21, 18, 50) reaches from -21 to
    /// 50 + 18 = 68. Invariant formatting keeps decimal commas out of the path.
    /// </summary>
    static string Limb(float top, float bottom, float length) =>
        FormattableString.Invariant($"M{-top} 0A{top} {top} 0 0 1 {top} 0L{bottom} {length}A{bottom} {bottom} 0 0 1 {-bottom} {length}Z");

    public static Piece[] Arm(Wear w, bool isCaptain) =>
        w.LongSleeves
            ? [new(Limb(21, 18, 50), w.Sleeve, isCaptain ? Band : null)]
            :
            [
                new(Limb(15, 14, 50), w.Skin),
                new(
                    "M-21 0A21 21 0 0 1 21 0L25 33C10 40 -10 40 -25 33Z",
                    w.Sleeve,
                    c =>
                    {
                        c.Stroke("M-30 32C-10 39 10 39 30 32", w.Cut == "jersey" ? w.Trim : w.Shirt, 8);
                        if (isCaptain)
                            Band(c);
                    }
                ),
            ];

    static void Band(SKCanvas c)
    {
        // The dark stroke is 4 wider than the yellow one and so leaves an edge of 2 on either
        // side.
        c.Stroke("M-30 17C-10 24 10 24 30 17", SKColor.Parse("#3A2A45"), 15);
        c.Stroke("M-30 17C-10 24 10 24 30 17", SKColor.Parse("#FFD23E"), 11);
    }

    public static Piece[] Forearm(Wear w, bool hasWristband) =>
        w.LongSleeves
            ?
            [
                new(
                    Limb(18, 16, 40),
                    w.Sleeve,
                    c => c.Stroke("M-30 46C-10 50 10 50 30 46", w.Cut == "hoodie" ? w.Sleeve.Shade(.9f) : w.Trim, 14)
                ),
            ]
            : [new(Limb(14, 12, 46), w.Skin, hasWristband ? c => c.Stroke("M-20 34L20 34", w.Trim.Shade(.2f), 13) : null)];

    public static Piece[] Hand(Wear w, bool isOpen)
    {
        SKColor c = w.Gloves ? SKColor.Parse("#F3F0F5") : w.Skin;
        string palm = isOpen
            ? "M-12 -5C-19 4 -21 18 -18 29C-15 36 -9 35 -7 30C-5 38 3 38 5 31C8 36 15 33 15 25L16 14C22 14 28 7 25 2C21 -2 16 4 12 -5Z"
            : "M-12 -5C-21 2 -22 22 -10 28C2 33 15 30 18 20C24 17 24 8 18 5C15 0 14 -3 12 -5Z";
        return
        [
            new(
                palm,
                c,
                w.Gloves
                    ? x => x.Stroke("M-20 -1L20 -1", w.Shirt, 9)
                    : x => x.Stroke(isOpen ? "M-7 31L-6 22M5 31L5 22" : "M2 14C8 12 13 13 17 16", c.Shade(1.5f), 3.4f)
            ),
        ];
    }

    public static Piece[] Thigh(Wear w) =>
        w.LongLegs
            ? [new(Limb(28, 21, 70), w.Bottom)]
            :
            [
                new(Limb(21, 18, 70), w.Skin),
                new(
                    "M-29 0A29 26 0 0 1 29 0L32 42C12 49 -12 49 -32 42Z",
                    w.Bottom,
                    c => c.Stroke("M-26 -10L-28 50", w.Cut == "jersey" ? w.Shirt : w.Trim, 9)
                ),
            ];

    /// <summary>
    /// Socks lie over the bare leg, so skin shows only above them: for "training" down to about 36,
    /// for other short cuts only to about 11.
    /// </summary>
    public static Piece[] Shin(Wear w) =>
        w.LongLegs
            ? [new(Limb(21, 20, 58), w.Bottom), new("M-23 46L23 46L23 64C8 68 -8 68 -23 64Z", w.Bottom.Lit(.25f))]
            :
            [
                new("M-18 0A18 18 0 0 1 18 0C19 24 15 46 13 70L-14 70C-17 46 -21 26 -18 0Z", w.Skin),
                w.Cut == "training"
                    ? new("M-19 36C-6 41 8 41 17 36L14 70L-15 70Z", w.Sock, c => c.Stroke("M-30 46L30 46", w.Trim, 5))
                    : new(
                        "M-21 11C-8 5 8 5 20 11C20 32 16 50 14 70L-15 70C-18 48 -23 32 -21 11Z",
                        w.Sock,
                        c => c.Stroke("M-30 16C-8 10 8 10 30 16", w.Trim, 8)
                    ),
            ];

    public static Piece[] Shoe(Wear w) =>
        [
            new(
                "M-19 -13C-22 0 -27 12 -25 29L50 29C57 17 48 6 34 3C22 0 18 -6 16 -13C6 -17 -10 -17 -19 -13Z",
                w.Shoe,
                c =>
                {
                    // The shape ends at 29, so clipping cuts the white sole at its foot; the
                    // darker line at 20 parts it from the upper.
                    c.Stroke("M-30 27L60 27", SKColors.White, 11);
                    c.Stroke("M-30 20L60 20", w.Shoe.Shade(1.6f), 3);
                    c.Stroke("M2 18L14 3M13 18L23 6", SKColors.White.Fade(.9f), 5);
                    c.Stroke("M-30 -12L30 -12", w.Shoe.Shade(1.3f), 6);
                }
            ),
        ];

    public static Piece[] Pelvis(Wear w) => [new("M-44 -26C-49 0 -48 16 -36 22C-12 32 16 32 36 22C48 14 48 0 42 -26Z", w.Bottom)];
}
