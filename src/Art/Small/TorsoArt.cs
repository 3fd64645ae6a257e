/*
 * Paints the neck and shirt of a small figure around the torso joint, with y growing downwards.
 * SmallPainter calls Draw inside its scaling for the person's build, then adds the extras at the
 * neck. Draw works from back to front: outlines, skin and cloth, then the motif, the cut's details
 * and a shadow inside the shirt's shape, and lettering or a crest last. For figures that face
 * left, SmallPainter paints a second torso with the mirror flag set, which changes only that last
 * step.
 */
using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>Shirts: a cut (jersey, training, hoodie, jacket, coat), a school's motif, and a text that must never be mirrored.</summary>
static class TorsoArt
{
    /// <summary>
    /// The hem reaches more than 20 units below the joint, so it overlaps the pelvis, which
    /// SmallPainter.Outfit draws before the torso.
    /// </summary>
    const string Body =
        "M-15 -96C-34 -94 -44 -86 -46 -68C-49 -40 -51 -6 -50 20C-22 31 22 31 47 19C49 -8 47 -42 41 -70C38 -86 29 -94 17 -96Z";

    public static void Draw(SKCanvas canvas, Wear w, bool isMirrored)
    {
        // Both outlines come before the fills, which cover their inner halves and leave one
        // Ink.Line visible. The skin then hides the shirt's outline across the neck, and the cloth
        // hides the lower end of the skin.
        canvas.Stroke("M-10 -112L14 -112L15 -90L-13 -90Z", w.Skin.Outline(), Ink.Line * 2);
        using var body = Shape.Svg(Body);
        canvas.Stroke(body, w.Shirt.Outline(), Ink.Line * 2);
        canvas.Fill("M-12 -112L14 -112L17 -88L-15 -88Z", w.Skin.Shade(1.3f));
        BodyArt.Tone(canvas, body, w.Shirt, 9, -6);
        canvas.Within(
            body,
            () =>
            {
                // Motif and cut run out to x = 60, beyond the shirt's edge near 50, and rely on
                // Within to end at the cloth.
                Motif(canvas, w);
                Cut(canvas, w);
                // Painted last inside the shirt, so that the shadow below the head also falls on
                // collars and motifs.
                canvas.Fade(body, new(0, -96), new(0, -52), w.Shirt.Shade(3).Fade(.5f), w.Shirt.Shade(3).Fade(0));
            }
        );
        Text(canvas, w, isMirrored);
    }

    /// <summary>
    /// An unknown motif draws nothing and leaves the shirt plain.
    /// </summary>
    static void Motif(SKCanvas c, Wear w)
    {
        switch (w.Motif)
        {
            case "wave":
                c.Fill("M-60 -4C-44 -16 -32 -16 -18 -6C-4 4 8 4 22 -6C34 -14 46 -14 60 -4L60 40L-60 40Z", w.Trim.Fade(.95f));
                c.Stroke("M-60 -16C-44 -28 -32 -28 -18 -18C-4 -8 8 -8 22 -18C34 -26 46 -26 60 -16", w.Trim.Fade(.8f), 5);
                break;
            case "birch":
                c.Stroke("M-44 -58L-28 -58M-14 -64L8 -64M24 -58L40 -58M-48 6L-24 6M20 2L44 2M-40 18L-14 18M4 16L30 16", w.Trim, 6);
                break;
            case "truss":
                c.Stroke("M-60 -66L60 -66M-60 10L60 10", w.Trim, 7);
                c.Stroke("M-60 10L-38 -66L-14 10L10 -66L34 10L56 -66", w.Trim.Fade(.5f), 5);
                break;
            case "stars":
                c.Stroke("M-52 -84L52 26", w.Trim, 24);
                // The stars have the sash's colour and would vanish on it, so they sit clear of
                // it: at x = 30 the sash is centred near y = 3, the star at -58.
                foreach (var (x, y, r) in new[] { (-32f, 2f, 9f), (30f, -58f, 8f), (-16f, 18f, 5f), (34f, -30f, 5f) })
                    c.Fill(Star(x, y, r), w.Trim);
                break;
            case "wing":
                c.Stroke("M-56 -68L4 -44L56 -68M-56 -54L4 -30L56 -54", w.Trim, 6);
                c.Stroke("M-56 18C-20 28 20 28 56 18", w.Trim, 9);
                break;
        }
    }

    /// <summary>
    /// Places ten points 36 degrees apart, starting at the top, with radius r and .48 r in turn.
    /// For (-32, 2) and r = 9 the first two are "-32 -7" and "-29.5 -1.5". Invariant formatting
    /// keeps decimal commas out of the path.
    /// </summary>
    public static string Star(float x, float y, float r) =>
        "M"
        + string.Join(
            "L",
            Enumerable
                .Range(0, 10)
                .Select(i =>
                {
                    float a = MathF.PI * (i / 5f - .5f);
                    float d = i % 2 == 0 ? r : r * .48f;
                    return FormattableString.Invariant($"{x + MathF.Cos(a) * d:0.#} {y + MathF.Sin(a) * d:0.#}");
                })
        )
        + "Z";

    /// <summary>
    /// Runs after Motif, so collars, stripes and belts cover it. Within a case the order counts
    /// too: edge strokes follow the fills they border, and the robe's belt covers its crossing
    /// edges.
    /// </summary>
    static void Cut(SKCanvas c, Wear w)
    {
        SKColor shade = w.Shirt.Shade(1.1f);
        SKColor line = w.Shirt.Outline();
        switch (w.Cut)
        {
            case "jersey":
                c.Stroke("M-16 -98C-10 -80 14 -80 20 -98", w.Trim, 9);
                break;
            case "training":
                c.Stroke("M-16 -98C-10 -82 14 -82 20 -98", w.Trim, 7);
                c.Fill("M-60 -4L60 -12L60 2L-60 10Z", w.Trim);
                break;
            case "hoodie":
                c.Fill("M-30 0L38 0L44 24L-38 24Z", shade);
                c.Stroke("M-30 0L38 0L44 24M-30 0L-38 24", line.Fade(.55f), 3.5f);
                c.Fill("M-42 -100C-34 -66 34 -66 44 -100Z", w.Trim.Shade(.3f));
                c.Stroke("M-42 -96C-32 -66 34 -66 42 -96", line.Fade(.6f), 3.5f);
                c.Stroke("M-8 -72L-9 -48M18 -72L18 -50", SKColors.White, 4.5f);
                break;
            case "jacket":
                c.Stroke("M6 -96L8 30", w.Trim, 6);
                c.Fill("M-20 -100L4 -74L26 -100Z", w.Trim);
                c.Stroke("M-60 -30L60 -38", w.Trim, 7);
                break;
            case "tee":
                c.Stroke("M-16 -98C-10 -82 14 -82 20 -98", w.Trim, 7);
                c.Fill("M-60 -26L60 -34L60 -16L-60 -8Z", w.Trim);
                break;
            case "shirt":
                c.Fill("M-22 -102L6 -72L-16 -66L-34 -92ZM6 -72L32 -100L40 -88L24 -66Z", w.Shirt.Lit(.7f));
                c.Stroke("M-22 -100L6 -72L32 -100M7 -70L9 30", line.Fade(.6f), 4);
                c.Stroke("M16 -50L17 -50M17 -26L18 -26M18 -2L19 -2", w.Trim.Shade(1.4f), 6);
                break;
            case "cardigan":
                c.Fill("M-18 -100L9 -22L32 -100Z", w.Trim);
                c.Stroke("M-20 -98L9 -20L9 30M34 -98L9 -20", shade.Shade(.6f), 7);
                c.Stroke("M19 -8L20 -8M19 12L20 12", w.Trim, 6);
                break;
            case "robe":
                c.Fill("M-14 -100L14 -30L26 -100Z", w.Trim);
                c.Stroke("M-20 -98L20 -6M32 -98L-4 -28", w.Trim.Shade(.5f), 9);
                c.Fill("M-60 -8L60 -12L60 8L-60 12Z", w.Trim.Shade(.8f));
                break;
            case "coat":
                c.Fill("M-14 -100L10 -34L30 -100Z", SKColor.Parse("#BFD3E6"));
                c.Fill("M4 -92L12 -92L16 -48L10 -40L4 -48Z", w.Trim);
                c.Stroke("M-18 -98L9 -34L8 30M32 -98L10 -34", line.Fade(.7f), 4);
                c.Stroke("M-36 -2L-14 0", line.Fade(.6f), 4);
                break;
        }
    }

    static void Text(SKCanvas canvas, Wear w, bool isMirrored)
    {
        // The channels add up to at most 765. A grey of 200 each gives exactly 600 and still
        // counts as dark, so its text is white.
        bool isPale = w.Shirt.Red + w.Shirt.Green + w.Shirt.Blue > 600;
        if (w.Cut == "jersey")
            Glyphs.Draw(
                canvas,
                w.Text,
                w.Text.Length > 1 ? 12 : 9,
                -32,
                w.Text.Length > 1 ? 30 : 34,
                isPale ? w.Trim : SKColors.White,
                isPale ? w.Shirt : w.Shirt.Shade(2.4f),
                isMirrored
            );
        else if (w.Crest is { } school)
        {
            canvas.Save();
            // The flip turns around x = 10, where the crest is placed, so the crest stays there: a
            // point at 15 moves to 5. Restore keeps the flip away from the extras drawn
            // afterwards.
            canvas.Scale(isMirrored ? -1 : 1, 1, 10, 0);
            new Pen(canvas, school).Crest(school, 10, -42, 46, w.Trim, w.Trim.Lit(.8f));
            canvas.Restore();
        }
    }
}
