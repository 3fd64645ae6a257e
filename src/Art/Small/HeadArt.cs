/*
 * Paints a bare head together with the shadow that hair throws on it, but not the hair itself.
 * Draw lays down the outlines first, then the skin, then the shading clipped to the face, and last
 * the ear and the nose. The three caps are path texts for other code to use as well; Draw takes
 * only Cap, as the shape of a shadow.
 */
using Art.Interface;
using Art.People;

namespace Art.Small;

/// <summary>The bare head in three-quarter view, facing right, about 200 units high around (0, 0).</summary>
static class HeadArt
{
    const string Face = "M-88 -8C-90 38 -64 72 -28 85C-4 93 16 96 32 94C68 88 98 56 98 14C97 -58 50 -100 0 -100C-56 -100 -87 -62 -88 -8Z";

    /// <summary>The part of the skull that hair covers.</summary>
    public const string Cap =
        "M-62 66C-94 46 -112 6 -106 -34C-98 -90 -52 -122 4 -122C66 -122 110 -80 112 -22C112 -6 108 4 101 10C99 -22 84 -62 46 -76C10 -86 -26 -70 -38 -40C-46 -16 -40 16 -46 36C-50 52 -54 62 -62 66Z";

    /// <summary>The same for cropped and swept-back hair, which leaves the forehead free.</summary>
    public const string OpenCap =
        "M-62 66C-94 46 -112 6 -106 -34C-98 -90 -52 -122 4 -122C66 -122 110 -80 112 -22C112 -6 108 4 101 10C99 -14 92 -34 80 -46C50 -60 0 -62 -26 -46C-44 -32 -40 16 -46 36C-50 52 -54 62 -62 66Z";

    /// <summary>Close to the skull: cropped, shaved or tightly tied.</summary>
    public const string CloseCap =
        "M-62 52C-84 36 -98 4 -95 -26C-90 -78 -50 -107 2 -107C60 -107 102 -72 105 -18C105 -6 103 0 98 6C97 -16 91 -36 78 -48C50 -62 0 -64 -26 -48C-42 -34 -40 10 -46 28C-50 42 -54 50 -62 52Z";

    /// <summary>
    /// The tufts in fringe serve only as shadow shapes here, so an empty array still leaves the
    /// shadow of Cap.
    /// </summary>
    public static void Draw(SKCanvas canvas, SKColor skin, Tuft[] fringe)
    {
        using var face = Shape.Svg(Face);
        using var ear = Curve.Oval(-58, 28, 17, 21);
        SKColor line = skin.Outline();
        SKColor shade = skin.Shade(.9f);
        // Both outlines come before both fills. The skin hides the inner half of the line, so a
        // width of 13 leaves 6.5 outside the face, and the face covers the ear's line where the
        // two overlap.
        canvas.Stroke(face, line, Ink.Line * 2);
        canvas.Stroke(ear, line, Ink.Line * 2);
        canvas.Fill(face, skin);
        canvas.Within(
            face,
            () =>
            {
                using var under = Shape.Svg("M-95 40C-60 74 10 92 100 60L100 110L-95 110Z");
                canvas.Fill(under, shade.Fade(.35f));
                canvas.Save();
                // Shifts the shadows right and down from the hair. The Restore must come before
                // the blushes, which are placed in the head's own units.
                canvas.Translate(5, 13);
                foreach (var k in fringe)
                {
                    using var shadow = HairArt.Strand(k, Roots.Fringe);
                    canvas.Fill(shadow, shade);
                }
                using var cap = Shape.Svg(Cap);
                canvas.Fill(cap, shade);
                canvas.Restore();
                Blush(canvas, -16, 54, 17);
                Blush(canvas, 84, 54, 12);
            }
        );
        // Filled after the shading, so that the shadows of fringe and cap do not lie on the ear.
        canvas.Fill(ear, skin);
        using var fold = Shape.Svg("M-68 18C-60 14 -50 20 -50 30M-62 30C-58 28 -54 32 -55 37");
        canvas.Stroke(fold, shade.Shade(1.2f), 4);
        using var nose = Shape.Svg("M45 46C48 48 48 50 45 51");
        canvas.Stroke(nose, shade.Shade(1.6f), 3.6f);
    }

    static void Blush(SKCanvas canvas, float x, float y, float r)
    {
        // The gradient is round but the oval is flat: for r = 17 the colour fades out at 22.1 to
        // the sides, while the oval ends at 13.6 above and below.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(
                new(x, y),
                r * 1.3f,
                [SKColor.Parse("#FF7A7A").Fade(.55f), SKColor.Parse("#FF7A7A").Fade(0)],
                SKShaderTileMode.Clamp
            ),
        };
        canvas.DrawOval(x, y, r * 1.3f, r * .8f, paint);
    }
}
