/*
 * Turns the rows of one hair style into locks and paints them as up to three parts: Behind, Over
 * and Front. Locks picks the rows of a layer, moves them with the turn of the head and then lets
 * the wind bend them, so boxes, pictures and the shadow start from the same shapes. The private
 * Draw methods paint outlines, fills and shading, and Shine adds the highlights. Many steps blend
 * with SrcATop, which colours only pixels already painted, so their order matters. Shadow is
 * separate: it has the signature that Face.Head takes as its fringe and paints in the colour of
 * the skin.
 */
namespace Art.People;

/// <summary>
/// A hair style in the colours of one person, with parts behind the body, in front of the shoulders, and around the face.
/// </summary>
/// <param name="wind">Blows the ends to the right.</param>
sealed class Hair(string style, Face face, Tone tone, Tone dye, Tone tie, float wind)
{
    /// <summary>
    /// Cap and Nape are the outlines that Shape falls back on when a style has no row for that
    /// layer.
    /// </summary>
    public const string Cap = "-83,4! -97,-40 -101,-92 -66,-152 0,-175 66,-152 101,-92 97,-40 83,4! 76,-40 60,-76 0,-92 -60,-76 -76,-40";
    public const string Nape = "-84,-70 -88,0 -70,48 -40,72 0,76 40,72 70,48 88,0 84,-70 0,-120";

    /// <summary>The highlights on one lock: their position across it, how far they reach up and down, and how wide they are.</summary>
    static readonly (float Side, float Up, float Down, float Width)[] Glints =
    [
        (-0.56f, 8, 11, 4),
        (-0.28f, 13, 19, 7),
        (-0.04f, 7, 9, 7),
        (0.2f, 9, 13, 5),
        (0.56f, 6, 9, 2.6f),
    ];

    /// <summary>
    /// An unknown style throws here, when the hair is created.
    /// </summary>
    readonly HairRow[] rows = HairRow.Styles[style];

    SKColor Ink => Tone.Mix(tone.Deep, tone.Line, 0.65f);

    /// <summary>Moves a point of the hair on a turned head: hair in front moves with the face, hair at the back the other way.</summary>
    SKPoint Turned(SKPoint p, bool isFront)
    {
        // At turn 1, hair at the back moves by 34 * -0.3 - 5 = -15.2. In front, the factor is
        // largest at x = 0 and falls to 0 at 108 to either side, where only the -5 is left.
        float front = isFront ? Math.Max(0, 1 - p.X * p.X / (108 * 108)) * (0.35f + 0.65f * Curve.Ease(-170, -60, p.Y)) : -0.3f;
        return new(p.X + face.Turn * (34 * front - 5), p.Y);
    }

    /// <summary>
    /// The locks keep the order of the rows, which is also the order of painting. A layer without
    /// rows gives an empty array. Layers other than the three named here move like hair at the
    /// back, and the fringe takes only 0.55 of the wind.
    /// </summary>
    Strand[] Locks(string layer) =>
        [
            .. rows.Where(row => row.Layer == layer)
                .SelectMany(static row => row.Locks())
                .Select(strand => Blown(strand.Moved(p => Turned(p, layer is "bang" or "shell" or "sweep")), layer == "bang" ? 0.55f : 1)),
        ];

    Strand Blown(Strand strand, float share)
    {
        // The root stays in place, and the push grows with the square of the length. With wind 1,
        // share 1 and chance 0.5, a lock of 200 moves by 22 and rises by 7.7, while one of 100
        // moves by only 5.5. The limit of 3.5 takes hold at a length of about 374.
        float reach = SKPoint.Distance(strand.Root, strand.Tip) / 200;
        float by = wind * share * (14 + 16 * strand.Chance) * Math.Min(reach * reach, 3.5f);
        return strand with
        {
            Tip = strand.Tip + new SKPoint(by, -Math.Abs(by) * 0.35f),
            Arrives = strand.Arrives + new SKPoint(by * 0.2f, 0),
        };
    }

    /// <summary>
    /// Only the first row of the layer counts. The cap moves with the face, other shapes with the
    /// back of the head.
    /// </summary>
    SKPoint[] Shape(string layer, string otherwise) =>
        Curve.Trace(rows.FirstOrDefault(row => row.Layer == layer)?.Points ?? otherwise, true, p => Turned(p, layer == "cap"));

    public Part Behind()
    {
        Strand[] back = Locks("back");
        Strand[] tail = Locks("tail");
        Strand[] rear = Locks("rear");
        var box = Box([.. back, .. tail, .. rear]);
        return new(
            "hairBack",
            box,
            c =>
            {
                // The hair at the nape lies in shadow, so the shade and deep colours take the
                // place of base and shade.
                var dark = tone with { Base = Tone.Mix(tone.Shade, tone.Deep, 0.35f), Shade = tone.Deep };
                Draw(c, tail, null, tone);
                Ties(c, "knot");
                Draw(c, back, Shape("nape", Nape), dark, shines: false);
                // This darkens the tail, its knots and the nape painted so far. The rear locks
                // come after it and keep their colour.
                c.Haze(new(0, 70), 85, 110, tone.Line.WithAlpha(150), SKBlendMode.SrcATop);
                Draw(c, rear, null, tone with { Base = Tone.Mix(tone.Base, tone.Shade, 0.55f) }, shines: false);
            }
        )
        {
            // The box ends at 106 or lower, so short hair gets the least swing, 5. A box that ends
            // at 280 gives 24, and from about 363 on the swing stays at 34.
            Depth = -24,
            Round = 0,
            // Short hair lies on the skull: swinging, it would stick out beside the jaw.
            Swing = Math.Clamp((box.Bottom - 80) * 0.12f, 5, 34),
            Columns = 6,
            Rows = 10,
        };
    }

    public IEnumerable<Part> Over()
    {
        var locks = Locks("over");
        // Without such locks there is no part, and rows of the "tie" layer are not drawn either.
        if (locks.Length > 0)
            yield return new(
                "hairOver",
                Box(locks),
                c =>
                {
                    Draw(c, locks, null, tone, shines: false);
                    Ties(c, "tie");
                }
            )
            {
                Depth = 10,
                Round = 0,
                Swing = 16,
                Columns = 6,
                Rows = 10,
            };
    }

    public Part Front()
    {
        // Later locks cover earlier ones, so the fringe ends up on top.
        Strand[] locks = [.. Locks("shell"), .. Locks("sweep"), .. Locks("bang")];
        Strand[] strays = Locks("stray");
        return new(
            "hairFront",
            Box([.. locks, .. strays]),
            c =>
            {
                // One row serves both sides. The point is mirrored before it is turned, because
                // both sides must shift in the same direction.
                foreach (var row in rows.Where(static row => row.Layer == "shaved"))
                foreach (int side in (int[])[-1, 1])
                    c.Fill(
                        Curve.Trace(row.Points, true, p => Turned(new(p.X * side, p.Y), true)),
                        Tone.Mix(tone.Shade, face.Skin.Shade, 0.3f)
                    );
                Draw(c, strays, null, tone, shines: false);
                Draw(c, locks, Shape("cap", Cap), tone);
                // Short lines show how the locks part at the crown.
                foreach (var strand in Locks("bang").Where(static strand => strand.Hugs && strand.Tip.Y < 12))
                    c.Ink(
                        strand.Line(0.05f + 0.08f * strand.Chance, 0.26f + 0.1f * strand.Chance, 0.2f),
                        2,
                        tone.Deep.WithAlpha(150),
                        0.3f,
                        0.7f
                    );
                // The two hazes light the crown on the side of the light and darken the hair on
                // the other side.
                c.Haze(Turned(new(face.Light * 34, -112), true), 95, 52, tone.Light.WithAlpha(85), SKBlendMode.SrcATop);
                c.Haze(new(-face.Light * 112, -30), 62, 130, tone.Deep.WithAlpha(120), SKBlendMode.SrcATop);
                // The skin shines through the ends of the fringe.
                c.Haze(face.At(new(0, -4)), 84, 58, Tone.Mix(face.Skin.Shade, tone.Light, 0.4f).WithAlpha(150), SKBlendMode.SrcATop);
                // The pins come last, so that none of the hazes tints them.
                Ties(c, "pin");
            }
        )
        {
            Depth = 8,
            Swing = 6,
            Columns = 8,
            Rows = 8,
        };
    }

    /// <summary>Draws the shadow of the fringe on the skin.</summary>
    public void Shadow(SKCanvas c)
    {
        // The shift moves the shadow down and away from the light; Restore takes it back for
        // whatever is painted next. Locks of the layers "sweep" and "stray" cast no shadow.
        c.Save();
        c.Translate(-face.Light * 4, 11);
        c.Fill(Shape("cap", Cap), face.Skin.Shade);
        foreach (var strand in Locks("bang").Concat(Locks("shell")))
            c.Fill((strand with { Width = strand.Width * 1.12f }).Outline(), face.Skin.Shade);
        c.Restore();
    }

    void Ties(SKCanvas c, string layer)
    {
        foreach (var row in rows.Where(row => row.Layer == layer))
        {
            using var line = Curve.Line(row.Points, p => Turned(p, layer == "pin"));
            float width = layer == "pin" ? 4.5f : 13;
            // The wider stroke in the line colour goes first and remains as a border of 1.7 on
            // each side.
            c.Edge(line, width + 3.4f, tie.Line);
            c.Edge(line, width, tie.Base);
        }
    }

    static SKRect Box(Strand[] locks)
    {
        // Even without locks the box covers the head. Part.Render cuts off what lies outside, and
        // only the bare outlines of the locks are measured, so thin companions and line widths
        // must fit into the margin of 26.
        var box = new SKRect(-108, -174, 108, 80);
        foreach (var strand in locks)
            using (var outline = Curve.Polygon(strand.Outline()))
                box.Union(outline.Bounds);
        box.Inflate(26, 26);
        return box;
    }

    /// <summary>
    /// Draws one outline around all locks, then each lock, beginning at the back. Lines and shadows on the locks begin halfway down, so
    /// that the crown stays plain.
    /// </summary>
    void Draw(SKCanvas c, Strand[] locks, SKPoint[]? mass, Tone colors, bool shines = true)
    {
        (Strand Lock, bool IsThin)[] all =
        [
            .. locks.SelectMany(static strand =>
                strand.Width > 30 && strand.Chance * 3 % 1 < 0.62f
                    ? new[] { (strand.Companion(), true), (strand, false) }
                    : [(strand, false)]
            ),
        ];
        // The lines of all locks come before any fill. The fills then cover them wherever locks
        // overlap, which leaves a single line around the whole.
        foreach (var (strand, _) in all)
        foreach (float side in (float[])[-1, 1])
            c.Ink(strand.Line(0, 1, side), 3.8f, tone.Line, 0, 0.2f);
        if (mass != null)
        {
            // The mass follows the lines of the locks, so it hides those that cross it.
            c.Outline(mass, tone.Line, 1.7f);
            using var path = Curve.Polygon(mass);
            c.Fade(path, new(0, -135), new(0, -70), colors.Base, colors.Shade);
        }
        for (int i = 0; i < all.Length; i++)
        {
            // A dye of 1 or more replaces all colours of the lock. Values between 0 and 1 are left
            // to the other Draw, which blends only the base colour towards the tip.
            Draw(c, all[i].Lock, all[i].IsThin, all[i].Lock.Dye >= 1 ? dye : colors);
            if (shines && !all[i].IsThin)
                Shine(c, all[i].Lock, all[i].Lock.Dye >= 1 ? dye : colors);
        }
    }

    void Draw(SKCanvas c, Strand strand, bool isThin, Tone colors)
    {
        float chance = strand.Chance;
        // Shading starts further down on some locks than on others: with chance 0.5 at 0.22 + 0.13
        // = 0.35 of the length.
        float from = 0.22f + 0.26f * chance;
        // Finds the edge away from the light by comparing both edges at 0.7 of the length. If side
        // 1 is at x = 40 and side -1 at 20, light 1 gives -1, the left edge, and light -1 gives 1.
        float dark = (strand.On(0.7f, 1).X - strand.On(0.7f, -1).X) * face.Light < 0 ? 1 : -1;
        // This is the shadow on the hair behind. It is painted before the lock's own fill, which
        // covers the inner part, and SrcATop keeps it off the empty background.
        if (!isThin)
            foreach (float side in (float[])[-1, 1])
                c.Fill(Strokes.Taper(strand.Line(from, 1, side), side == dark ? 17 : 9, 0.7f, 0.1f), colors.Shade, SKBlendMode.SrcATop);
        using var path = Curve.Polygon(strand.Outline());
        if (strand.Dye is > 0 and < 1)
            c.Fade(path, strand.At(strand.Dye), strand.At(0.92f), colors.Base, dye.Base);
        else if (isThin)
            c.Fade(path, strand.At(0.3f), strand.At(0.7f), colors.Base, colors.Shade);
        else
            c.Fill(path, colors.Base);
        if (!isThin)
        {
            // The second line runs back up from the tip, so that the points go around one closed
            // shape.
            c.Fill(
                [.. strand.Line(from + 0.12f, 1, dark, -0.5f * dark), .. strand.Line(1, from + 0.12f, dark)],
                colors.Shade.WithAlpha(170)
            );
            c.Ink(strand.Line(0.52f, 0.86f, -0.72f * dark), 2.4f, colors.Light.WithAlpha(130));
            c.Ink(strand.Line(0.5f + 0.1f * chance, 0.9f, -0.35f * dark, -0.1f * dark), 1.2f, colors.Deep.WithAlpha(170));
        }
        // The edge away from the light gets the longer and thicker line; on a lock that is not
        // thin, the other starts 0.2 later.
        c.Ink(strand.Line(isThin ? 0.55f : from, 1, dark), 1.9f, Ink, 0.5f, 0.15f);
        c.Ink(strand.Line(isThin ? 0.55f : from + 0.2f, 1, -dark), 1.5f, Ink, 0.5f, 0.15f);
    }

    /// <summary>Draws a lock's part of the highlight that forms a ring around the head. Its edge is jagged along the hair.</summary>
    void Shine(SKCanvas c, Strand strand, Tone colors)
    {
        // The height of a point relative to the ring, positive below it. The ring lies at y = -106
        // in the middle and curves down to about -97 at x = 80 on either side.
        float Below(float t) => strand.At(t).Y + 106 - strand.At(t).X * strand.At(t).X * 0.0014f;
        float at = 0.12f;
        // Walks down the lock in steps of 0.01 until the sign changes, which is where it crosses
        // the ring. A lock that has not crossed it by 0.72 gets no highlight.
        while (at < 0.72f && Below(at) * Below(at + 0.01f) > 0)
            at += 0.01f;
        if (at >= 0.72f)
            return;
        // The share of the lock's length that equals one pixel here. If the two points are 4
        // pixels apart, it is 0.005, and 24 pixels are 0.12 of the lock.
        float unit = 0.02f / SKPoint.Distance(strand.At(at - 0.01f), strand.At(at + 0.01f));
        float chance = strand.Chance;
        bool isLit = strand.At(at).X * face.Light > -30;
        var bright = Tone.Shift(colors.Light, isLit ? 0.1f : 0, -0.004f, 0);
        c.Ink(strand.Line(at - 24 * unit, at + 30 * unit, -0.1f), strand.Width * 0.6f, colors.Light.WithAlpha(70));
        foreach (var (side, up, down, width) in Glints)
        {
            // Varies each reach from 0.6 up to 1.4, so that the edge is jagged. With chance 0.5
            // and side 0.2 the sum is 4.76, which gives 0.6 + 0.8 * 0.76 = 1.208. The 2 outweighs
            // the negative sides, as % would keep a minus sign.
            float reach = unit * (0.6f + 0.8f * ((chance * 5 + side * 1.3f + 2) % 1));
            c.Ink(strand.Line(at - up * reach, at + down * reach, side), width * strand.Width / 42, bright);
        }
    }
}
