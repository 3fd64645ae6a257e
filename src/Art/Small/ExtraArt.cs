/*
 * Draws a figure's accessories in layers: OnSkin, OnEyes and OnHair are to be called between the
 * drawing of skin, eyes and hair, and OnNeck serves what lies round the neck. Each method asks the
 * wears function for the names it knows; names that no method asks for draw nothing. Many edges
 * come from drawing a path twice, first wide in Dark and then narrower in colour, so the order of
 * the strokes matters.
 */
using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>Accessories: glasses, a plaster, a headband. Coordinates are the head's.</summary>
static class ExtraArt
{
    static readonly SKColor Dark = SKColor.Parse("#3A2A40");

    /// <summary>Draws those on the skin, below eyes and hair.</summary>
    public static void OnSkin(SKCanvas c, Func<string, bool> wears)
    {
        if (wears("plaster"))
        {
            c.Stroke("M38 44L60 40", Dark, 17);
            c.Stroke("M38 44L60 40", SKColor.Parse("#F6E7CB"), 10);
            c.Stroke("M47 42L51 41", SKColor.Parse("#D8B98A"), 8);
        }
        if (wears("moustache"))
            c.Fill("M40 58C30 50 14 58 16 66C26 66 34 66 40 62C46 66 56 66 64 64C66 56 50 50 40 58Z", SKColor.Parse("#6B6973"));
        if (wears("earring"))
        {
            using var ring = Curve.Oval(-62, 54, 6, 6);
            c.Stroke(ring, Dark, 8);
            c.Stroke(ring, SKColor.Parse("#6FE0FF"), 4);
        }
    }

    /// <summary>Draws those on the eyes, below the hair.</summary>
    public static void OnEyes(SKCanvas c, Func<string, bool> wears)
    {
        if (!wears("glasses"))
            return;
        // Two closed lenses, the right one narrower (44 against 60 units at the top) because the
        // head is turned.
        const string Frame =
            "M-26 2C-24 -6 30 -6 34 2C38 30 30 52 4 52C-20 52 -30 30 -26 2ZM48 2C52 -5 90 -5 92 2C95 28 88 50 70 50C52 50 46 28 48 2Z";
        c.Fill(Frame, SKColor.Parse("#CFEAF5").Fade(.22f));
        // Bridge and side arm are added for the stroke only; in the fill, their open curves would
        // be closed and tinted as well.
        c.Stroke(Frame + "M33 12C38 8 43 8 48 12M-27 10L-60 14", Dark, 5.5f);
        c.Stroke("M-14 40L2 10M58 36L70 12", SKColors.White.Fade(.55f), 6);
    }

    /// <summary>Draws those on the hair.</summary>
    public static void OnHair(SKCanvas c, Func<string, bool> wears)
    {
        if (wears("headband"))
        {
            const string Band = "M-104 -30C-60 -62 60 -64 108 -30";
            c.Stroke(Band, Dark, 31);
            c.Stroke(Band, SKColor.Parse("#FFF6E2"), 19);
            c.Stroke("M-102 -24C-60 -56 60 -58 106 -24", SKColor.Parse("#E3D3BC"), 5);
            using var sun = Curve.Oval(34, -54, 8, 7);
            c.Fill(sun, SKColor.Parse("#F2A52B"));
        }
        if (wears("goggles"))
        {
            const string Strap = "M-106 -44C-60 -78 60 -80 108 -44";
            c.Stroke(Strap, Dark, 23);
            c.Stroke(Strap, SKColor.Parse("#6B5138"), 11);
            foreach (float x in new[] { -2f, 56f })
            {
                using var rim = Curve.Oval(x, -66, 26, 22);
                c.Stroke(rim, Dark, 15);
                c.Stroke(rim, SKColor.Parse("#E0B04A"), 7);
                // The glass is filled last and covers the inner half of both strokes: 3.5 of gold
                // stay outside it, and 7.5 - 3.5 = 4 of dark around that.
                c.Fade(rim, new(x, -88), new(x, -44), SKColor.Parse("#BFF0F2"), SKColor.Parse("#4FA9B8"));
                c.Stroke(FormattableString.Invariant($"M{x - 12} -62L{x - 2} -78"), SKColors.White.Fade(.85f), 5);
            }
        }
        if (wears("leaf"))
        {
            c.Stroke("M-4 -132C-6 -148 -4 -156 2 -164", Dark, 14);
            c.Stroke("M-4 -132C-6 -148 -4 -156 2 -164", SKColor.Parse("#6FA33C"), 5);
            const string Leaves =
                "M2 -160C-14 -186 -40 -184 -46 -170C-34 -154 -14 -152 2 -160ZM2 -162C10 -190 34 -194 44 -182C36 -162 18 -156 2 -162Z";
            c.Stroke(Leaves, Dark, Ink.Line * 2);
            c.Fill(Leaves, SKColor.Parse("#9CCB4E"));
            c.Stroke("M-6 -164L-28 -172M8 -166L28 -178", SKColor.Parse("#DDF0A0"), 4);
        }
        if (wears("pins"))
        {
            // Both bars are in one path, so the whole dark cross lies below the light one and no
            // dark edge cuts through where they meet.
            c.Stroke("M-58 -34L-30 -10M-56 -8L-32 -36", Dark, 17);
            c.Stroke("M-58 -34L-30 -10M-56 -8L-32 -36", SKColor.Parse("#FBEFFA"), 7);
        }
        if (wears("clip"))
        {
            // The bars are about 14 apart and the dark strokes 17 wide, so these merge into one
            // backing, with a dark gap of about 7 between the light bars.
            c.Stroke("M-54 -22L-28 -34M-50 -8L-24 -20", Dark, 17);
            c.Stroke("M-54 -22L-28 -34M-50 -8L-24 -20", SKColor.Parse("#FFFFFF"), 7);
        }
    }

    /// <summary>Draws those around the neck.</summary>
    public static void OnNeck(SKCanvas c, Func<string, bool> wears)
    {
        if (!wears("headphones"))
            return;
        c.Stroke("M-32 -84C-20 -62 30 -62 38 -86", Dark, 23);
        c.Stroke("M-32 -84C-20 -62 30 -62 38 -86", SKColor.Parse("#EDE7F6"), 11);
        foreach (var (x, y) in new[] { (-32f, -76f), (36f, -78f) })
        {
            // The cups cover the ends of the band, so they have to follow it.
            using var cup = Curve.Oval(x, y, 13, 16);
            c.Stroke(cup, Dark, Ink.Line * 2);
            BodyArt.Tone(c, cup, SKColor.Parse("#9B5FD6"), 4, -4);
        }
    }
}
