/*
 * Draws the face from a few words that name its expression. Eyes, Brows and Mouth are independent
 * of each other; each picks its shapes by its state and falls back to a plain look for a word it
 * doesn't know. Eyes and Brows go through the same two Sockets, with shapes written once for the
 * left eye and mirrored for the right. Eyes draws a closed eye as one line and leaves an open one
 * to Open, which takes its lid heights from Lid.
 */
using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>
/// Eyes, brows and mouths of the head in three-quarter view (facing right). Every function draws around the head's centre.
/// </summary>
static class FaceArt
{
    static readonly SKColor Dark = SKColor.Parse("#2A1E33");

    /// <summary>The position of an eye: its centre, its width, and whether its outer corner is on the left.</summary>
    readonly record struct Socket(float X, float Y, float Wide, bool OuterLeft);

    static readonly Socket[] Sockets = [new(6, 24, 1f, true), new(67, 24, .82f, false)];

    public static void Eyes(SKCanvas canvas, string state, SKColor iris, string lid)
    {
        foreach (var s in Sockets)
        {
            canvas.Save();
            canvas.Translate(s.X, s.Y);
            // Flips the right eye and narrows it to .82, so that x = -22, on the outer side, lands
            // at 6 - 22 = -16 on the left and at about 67 + 18 = 85 on the right.
            canvas.Scale(s.Wide * (s.OuterLeft ? 1 : -1), 1);
            if (Lines.TryGetValue(state, out var line))
            {
                using var path = Shape.Svg(line);
                canvas.Stroke(path, Dark, 7.5f);
            }
            else
                Open(canvas, state, iris, lid, s.OuterLeft);
            canvas.Restore();
        }
    }

    static readonly Dictionary<string, string> Lines = new()
    {
        ["shut"] = "M-22 4C-14 16 8 17 20 8M-22 4L-27 1",
        ["happy"] = "M-23 12C-16 -10 10 -12 21 10",
        ["squeeze"] = "M-20 -10L14 4L-18 18",
    };

    /// <summary>The heights of the upper lid at the outer corner, the top of its arch, and the inner corner.</summary>
    static (float Outer, float Arch, float Inner) Lid(string state, string lid)
    {
        var (o, a, i) = lid switch
        {
            "sharp" => (-10f, -28f, -4f),
            "calm" => (-6f, -19f, -8f),
            "soft" => (0f, -30f, -12f),
            "narrow" => (-8f, -16f, -4f),
            _ => (-5f, -32f, -9f),
        };
        // The lid gives the resting shape and the state shifts it. Y grows downwards, so adding
        // lowers the lid: "sharp" with "half" gives (-2, -6, 6).
        return state switch
        {
            "half" => (o + 8, a + 22, i + 10),
            "focus" => (o - 3, a + 7, i + 9),
            "sad" => (o + 7, a + 4, i - 6),
            "wide" => (o - 2, a - 6, i - 3),
            _ => (o, a, i),
        };
    }

    static void Open(SKCanvas canvas, string state, SKColor iris, string lid, bool outerLeft)
    {
        var (outer, arch, inner) = Lid(state, lid);
        FormattableString upper = $"M-23 {outer}C-18 {arch} 12 {arch} 20 {inner}";
        using var white = Shape.Svg(FormattableString.Invariant(upper) + "C22 14 12 27 -1 27C-14 27 -23 14 -23 " + outer.ToString() + "Z");
        canvas.Fill(white, SKColor.Parse("#FFFDFB"));
        canvas.Within(
            white,
            () =>
            {
                float small = state == "wide" ? .7f : 1;
                using var ball = Curve.Oval(1, 2, 16.5f * small, 24 * small);
                canvas.Fade(ball, new(0, -22), new(0, 26), iris.Shade(3.2f), iris.Shade(.6f), iris.Lit(.9f));
                using var pupil = Curve.Oval(1, 0, 7.5f * small, 11 * small);
                canvas.Fill(pupil, iris.Shade(4.2f));
                using var shadow = Shape.Svg(FormattableString.Invariant(upper));
                canvas.Stroke(shadow, SKColor.Parse("#3A2A55").Fade(.35f), 17);
            }
        );
        // Undoes the mirroring, so that both eyes catch the light on the same side: the shine lies
        // at -6 in the left eye and at 6 * -.82, about -4.9, in the right.
        float side = outerLeft ? 1 : -1;
        // Moves the shine down as the lid sinks: an arch of -32 leaves it at -8, and one of -10
        // puts it at -8 + 16 * .8 = 4.8.
        using var shine = Curve.Oval(-6 * side, -8 + MathF.Max(0, arch + 26) * .8f, 6.5f, 7);
        canvas.Fill(shine, SKColors.White);
        using var spark = Curve.Oval(8 * side, 14, 3.4f, 3.6f);
        canvas.Fill(spark, SKColors.White.Fade(.85f));
        using var lash = Shape.Svg(
            FormattableString.Invariant(
                $"M-30 {outer + 4}C-22 {arch - 6} 12 {arch - 7} 22 {inner + 1}C10 {arch + 6} -10 {arch + 7} -22 {outer + 5}C-24 {outer + 6} -28 {outer + 6} -30 {outer + 4}Z"
            )
        );
        // Comes last, to cover the upper rim of the white and whatever of the shine reaches under
        // the lid.
        canvas.Fill(lash, Dark);
        canvas.Stroke(lash, Dark, 2);
    }

    public static void Brows(SKCanvas canvas, string state, SKColor colour, float weight)
    {
        // The paths run from the outer to the inner end, so "knit" lowers the inner ends (6
        // against -9) and "worry" raises them (-14 against 3).
        string line = state switch
        {
            "up" => "M-22 -2C-12 -13 8 -14 20 -6",
            "knit" => "M-22 -9C-10 -10 8 -3 20 6",
            "worry" => "M-22 3C-10 0 8 -9 19 -14",
            _ => "M-22 2C-12 -8 8 -8 20 0",
        };
        foreach (var s in Sockets)
        {
            canvas.Save();
            canvas.Translate(s.X, s.Y - 44);
            canvas.Scale(s.Wide * (s.OuterLeft ? 1 : -1), 1);
            using var path = Shape.Svg(line);
            canvas.Stroke(path, colour, 6.5f * weight);
            canvas.Restore();
        }
    }

    public static void Mouth(SKCanvas canvas, string state)
    {
        canvas.Save();
        canvas.Translate(40, 66);
        // Just one of the two is filled in: a closed shape for an open mouth, or else a line. The
        // test on open below relies on this.
        var (open, line) = state switch
        {
            "grin" => ("M-15 -5C-6 -1 8 -1 15 -6C15 8 8 16 0 16C-9 16 -15 8 -15 -5Z", ""),
            "laugh" => ("M-18 -8C-8 -3 9 -3 18 -9C20 10 11 21 1 21C-10 21 -19 10 -18 -8Z", ""),
            "oh" => ("M-7 0C-7 -9 7 -9 7 0C8 12 -8 12 -7 0Z", ""),
            "grit" => ("", "M-14 -4L14 -5L12 8L-11 9ZM-12 2L13 1"),
            "wave" => ("", "M-13 3C-9 -5 -5 -4 -1 1C3 6 7 4 12 -3"),
            "flat" => ("", "M-9 1L10 0"),
            "frown" => ("", "M-11 6C-5 -3 6 -3 11 5"),
            "smirk" => ("", "M-11 1C-2 6 8 4 14 -6"),
            "sleep" => ("M-5 1C-5 -5 6 -5 6 1C6 7 -5 7 -5 1Z", ""),
            _ => ("", "M-11 -2C-5 6 6 6 11 -3"),
        };
        if (open != "")
        {
            using var path = Shape.Svg(open);
            canvas.Fill(path, SKColor.Parse("#8E2F45"));
            canvas.Within(
                path,
                () =>
                {
                    // The tongue starts at 9, so a shallow mouth such as "sleep", which ends at
                    // 5.5, shows none of it.
                    using var tongue = Curve.Oval(2, 18, 12, 9);
                    canvas.Fill(tongue, SKColor.Parse("#F58A8C"));
                    if (state is "grin" or "laugh")
                    {
                        using var teeth = Shape.Svg("M-20 -12L20 -12L17 -1C8 3 -8 3 -17 0Z");
                        canvas.Fill(teeth, SKColors.White);
                    }
                }
            );
            canvas.Stroke(path, Dark, 4.5f);
        }
        else
        {
            using var path = Shape.Svg(line);
            // This line holds a closed outline, the bared teeth, which needs its white before the
            // stroke.
            if (state == "grit")
                canvas.Fill(path, SKColors.White);
            canvas.Stroke(path, Dark, state == "grit" ? 3.6f : 5f);
        }
        canvas.Restore();
    }
}
