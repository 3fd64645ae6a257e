/*
 * Paints flat shapes between the place and the figure, so the figure drawn later covers them.
 * CardStudio calls Band for awakened cards below rarity 2 and Burst for rarity 2. Both arrange
 * their shapes around the face and finish with Number, on top of the shapes.
 */
using Art.People;
using static Art.Cards.Light;

namespace Art.Cards;

/// <summary>The awakened form of common cards: printed bands in the school's colours, where rare cards have light.</summary>
static class Banner
{
    /// <summary>Draws one band across the background, with the shirt number on it.</summary>
    public static void Band(SKCanvas c, Person person, Team school, SKPoint face, float from)
    {
        // The top edge moves by this much and the bottom edge by its opposite, so the stripes lean
        // with the sign of from and keep their offsets from the face at half height.
        float lean = 200 * from;
        float x = face.X;
        void Stripe(float left, float right, SKColor color) =>
            c.Fill([new(x + left + lean, 0), new(x + right + lean, 0), new(x + right - lean, H), new(x + left - lean, H)], color);
        Stripe(-400, 400, Tone.Mix(school.Main, SKColors.White, 0.3f));
        c.Haze(face, 330, 380, SKColors.White.WithAlpha(190));
        Stripe(-446, -416, school.Main);
        Stripe(416, 428, SKColors.White);
        Number(c, person, new(x + (x < W / 2f ? 480 : -480), 400), 3.4f, SKColors.White, school.Main);
    }

    /// <summary>Draws rays over the whole picture, with a pattern of dots.</summary>
    public static void Burst(SKCanvas c, Person person, Team school, SKPoint face)
    {
        var pale = Tone.Mix(school.Main, SKColors.White, 0.55f);
        c.DrawColor(Tone.Mix(school.Main, SKColors.White, 0.16f).WithAlpha(205), SKBlendMode.SrcOver);
        // Rays start every 25.7 degrees and are 11 wide, so the gaps are wider than the rays.
        for (int i = 0; i < 14; i++)
            c.Fill(
                [face, face + Curve.Heading(i * 360f / 14).Times(1300), face + Curve.Heading(i * 360f / 14 + 11).Times(1300)],
                pale.WithAlpha(150)
            );
        c.Haze(face, 440, 400, SKColors.White.WithAlpha(215));
        using var dot = Strokes.Paint(Tone.Of(school.Main).Shade.WithAlpha(150));
        // Odd rows shift by half a step. Dots begin beyond 462 units from the face, have radius 6
        // at 672, and stop growing at 11.
        for (int row = 0; row <= H / 24; row++)
        for (int x = row % 2 * 16; x < W + 16; x += 32)
            if ((SKPoint.Distance(new(x, row * 24), face) - 420) / 42 is > 1 and var radius)
                c.DrawCircle(x, row * 24, Math.Min(radius, 11), dot);
        Number(c, person, new(face.X + (face.X < W / 2f ? 470 : -470), 380), 4.4f, SKColors.White, Tone.Of(school.Main).Deep);
    }

    /// <summary>
    /// Two-digit numbers shrink to three quarters. The mapping slants them: a point 50 above the
    /// centre moves 10 to the right.
    /// </summary>
    static void Number(SKCanvas c, Person person, SKPoint at, float size, SKColor color, SKColor edge) =>
        Extras.Number(c, person.Number, at, size * (person.Number > 9 ? 0.75f : 1), color, edge, p => new(p.X - (p.Y - at.Y) * 0.2f, p.Y));
}
