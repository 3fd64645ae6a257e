/*
 * Builds sleeves from cross-sections placed along the arm and paints them around the hand.
 * DrawClothed handles long sleeves, while PaintSleeve draws the part that joins the body, for
 * short sleeves too. The order depends on IsFolded: a folded forearm must be painted after the
 * upper arm that it crosses, and its stripe and folds move with it. Detail callbacks draw straight
 * onto the cloth, inside its clip, and collect shadows that Fill paints afterwards over everything
 * they drew.
 */
namespace Art.People;

// The sleeves: their shapes, folds, stripes and cuffs.
sealed partial class Arm
{
    /// <summary>
    /// Ends at 0.64, beyond the first station of the bare arm at 0.5, so cloth and skin overlap
    /// without a gap.
    /// </summary>
    static readonly Station[] Short =
    [
        new(0.04f, 43, 38, 0.2f),
        new(0.2f, 44, 39, 0.24f),
        new(0.34f, 43, 40, 0.42f),
        new(0.48f, 44.5f, 41, 0.26f),
        new(0.64f, 46, 43, 0.34f),
    ];

    /// <summary>A long sleeve. The cloth has folds above the elbow and above the cuff.</summary>
    static readonly Station[] Long =
    [
        new(0.04f, 38, 32, 0.2f),
        new(0.2f, 38, 32, 0.24f),
        new(0.42f, 35, 32, 0.42f),
        new(0.66f, 33, 31, 0.26f),
        new(0.8f, 34.5f, 28, 0.44f),
        new(0.9f, 31, 32, 0.3f),
        new(1, 32, 28, 0.46f),
        new(1.14f, 33, 31, 0.26f),
        new(1.36f, 30, 28, 0.36f),
        new(1.6f, 26, 26, 0.24f),
        new(1.72f, 28, 23, 0.42f),
        new(1.81f, 24, 25, 0.3f),
        new(1.88f, 17, 17, 0.36f),
    ];

    void DrawClothed(SKCanvas c, Tone skin, Hand hand, Sleeve sleeve)
    {
        // Looseness widens both sides, least at the shoulder: a Loose of 10 adds about 5.5 there
        // and the full 10 from the elbow on.
        Station[] stations = [.. Long.Select(s => s with { Outer = s.Outer + Slack(s), Inner = s.Inner + Slack(s) })];
        float Slack(Station s) => sleeve.Loose * (0.55f + 0.45f * Curve.Ease(0, 1, s.At));
        // These folds lie beyond the elbow, so they belong to whichever pass paints the forearm.
        // The sign of the bend starts the first one on the inside of the elbow.
        void Gathers(Shadows shadows)
        {
            Fold(c, shadows, sleeve.Cloth, 11, (1.12f, Math.Sign(bend) * 42), (1.2f, Math.Sign(bend) * 14), (1.36f, -Math.Sign(bend) * 14));
            Fold(c, shadows, sleeve.Cloth, 10, (1.66f, -36), (1.73f, -8), (1.75f, 22));
            Fold(c, shadows, sleeve.Cloth, 8, (1.78f, 36), (1.82f, 12), (1.83f, -16));
        }
        // The strip of skin bridges the end of the cloth and the hand; the cuff comes last and
        // covers the joint.
        void End()
        {
            hand.Outline(c);
            c.Fill(Tube([new(1.8f, 19, 19, 0), Bare[^1]]), skin.Base);
            hand.Fill(c);
            Cuff(c, sleeve);
        }
        // On an unfolded arm the hand and cuff go first, so that the sleeve overlaps the cuff. On
        // a folded arm they must wait until the upper arm is painted, but still precede the
        // forearm.
        if (!IsFolded)
            End();
        PaintSleeve(
            c,
            Above(stations),
            sleeve,
            shadows =>
            {
                if (!IsFolded)
                    Gathers(shadows);
                // Up to a bend of 20 degrees the folds start from the inner side, so an almost
                // straight arm counts as bent inwards.
                float inside = bend > 20 ? 1 : -1;
                Fold(c, shadows, sleeve.Cloth, 14, (0.34f, -42), (0.44f, -14), (0.5f, 22));
                Fold(c, shadows, sleeve.Cloth, 13, (0.84f, inside * 42), (0.8f, inside * 12), (0.68f, -inside * 20));
                Fold(c, shadows, sleeve.Cloth, 11, (0.93f, inside * 42), (0.97f, inside * 8), (0.94f, -inside * 24));
            }
        );
        if (!IsFolded)
            return;
        End();
        PaintForearm(
            c,
            stations,
            sleeve.Cloth,
            isSkin: false,
            shadows =>
            {
                // Before the folds, whose lines are drawn directly and should lie on top of the
                // stripe.
                ForearmStripe(c, sleeve, stations);
                Gathers(shadows);
            }
        );
    }

    void PaintSleeve(SKCanvas c, Station[] stations, Sleeve sleeve, Action<Shadows> details)
    {
        float lift = Curve.Ease(60, 140, raised);
        // The top and the armpit are points of the body, not of the arm, so the sleeve stays
        // attached to the trunk while the arm rises.
        SKPoint top = OnBody(float.Lerp(132, 108, lift), float.Lerp(13, 2, lift));
        SKPoint armpit = OnBody(float.Lerp(121, 129, Curve.Ease(12, 40, raised)), 158);
        List<SKPoint> outer = [top];
        List<SKPoint> inner = [armpit];
        // A low arm needs an extra point to round off the shoulder between the top and the first
        // station.
        if (raised < 55)
            outer.Add(Shoulder + ((top - Shoulder).Unit() + Outwards(upper)).Unit().Times((stations[0].Outer * 0.6f + 17) * size));
        // Drops stations near the shoulder as the arm rises, where the top point takes over: up to
        // 62 degrees all stay, at 140 those up to 0.3 go.
        var outside = stations.Where(s => s.At > (raised - 62) / 260);
        outer.AddRange(Edge(outside, 1));
        // Works the other way round: a hanging arm starts its inner edge beyond 0.45, below the
        // armpit, and a raised one nearer to the shoulder.
        inner.AddRange(Edge(stations.Where(s => s.At > 0.45f - raised / 330), -1));
        var rim = Close(outer, inner, stations[^1]);
        var seam = OnBody(float.Lerp(120, 104, lift), 84);
        var shape = Curve.Trace([.. rim, (seam, false)], true);
        // Left open between armpit and top, so the heavy outline does not cross the body; the thin
        // seam at the end marks that side.
        var line = Curve.Trace(rim, false);
        c.Ink([.. line.Select(static p => p + new SKPoint(0.3f, 0.6f))], Strokes.Line * 2, sleeve.Cloth.Line, 0.004f, 0.03f);
        Fill(
            c,
            shape,
            stations,
            sleeve.Cloth,
            isSkin: false,
            shadows =>
            {
                c.Haze(Shoulder + new SKPoint(light * 10, -14), 52, 70, new(0x24FFFFFF));
                Stripe(c, sleeve, [top.Towards(seam, 0.14f) - new SKPoint(Side * 8, 2), .. StripeLine(outside)]);
                details(shadows);
                if (sleeve.Band is { } band)
                    Ring(c, 0.36f, 0.52f, band, sleeve.Cloth.Line);
                shadows.Add(
                    Curve.Trace(
                        [armpit.Towards(seam, 0.8f), On(0.3f, -22), On(0.5f, -34), On(0.5f, -70), armpit + new SKPoint(-Side * 20, 10)],
                        true
                    )
                );
            }
        );
        c.Ink(Curve.Trace([top, seam, armpit]), 1.5f, sleeve.Cloth.Line.WithAlpha(150), 0.1f, 0.1f);
    }

    void Cuff(SKCanvas c, Sleeve sleeve)
    {
        // Without a cuff of its own, the sleeve ends in a band of its cloth that widens with the
        // looseness; a real cuff has a fixed width and gets ribs.
        float wide = sleeve.Cuff == null ? 19 + sleeve.Loose * 0.8f : 23.5f;
        var tone = sleeve.Cuff ?? sleeve.Cloth;
        Paint(
            c,
            [new(1.82f, wide + 2, wide + 2, 0.34f), new(1.98f, wide, wide, 0.3f)],
            tone,
            isSkin: false,
            _ =>
            {
                for (int rib = -2; rib <= 2 && sleeve.Cuff != null; rib++)
                    c.Ink([On(1.84f, rib * 9), On(1.92f, rib * 8.6f), On(2.02f, rib * 8.2f)], 1.2f, tone.Line.WithAlpha(90));
            }
        );
    }

    /// <summary>
    /// Runs 13 inside the outer edge, which leaves 7.5 of cloth beside a stripe 11 wide.
    /// </summary>
    List<SKPoint> StripeLine(IEnumerable<Station> stations) => Edge(stations.Select(static s => s with { Outer = s.Outer - 13 }), 1);

    /// <summary>Draws the stripe of a folded sleeve's forearm: around the point of the elbow, or out of its crease.</summary>
    void ForearmStripe(SKCanvas c, Sleeve sleeve, Station[] stations)
    {
        // When the forearm turns outwards, the outer side lies inside the bend, so the stripe
        // starts afresh beyond the crease.
        if (bend > 0)
        {
            Stripe(c, sleeve, StripeLine(stations.Where(static s => s.At > 1)), rise: 0.25f);
            return;
        }
        var above = StripeLine(Above(stations));
        // Puts the corner as far from the elbow as the last point of the upper stripe, in the
        // direction away from the bend. The stripe then turns around the elbow at an even
        // distance.
        var point = Elbow + (upper - fore).Unit().Times(SKPoint.Distance(above[^1], Elbow));
        Stripe(c, sleeve, [.. above[^3..], point, .. StripeLine(stations.Where(static s => s.At >= 1))]);
    }

    void Stripe(SKCanvas c, Sleeve sleeve, List<SKPoint> line, float rise = 0)
    {
        if (sleeve.Stripe is { } stripe)
            c.Ink(Curve.Trace(line), 11 * size, stripe.Base, rise, 0);
    }

    /// <summary>
    /// The middle lies further along the arm than the ends, so the band bows towards the hand. Its
    /// ends at 64 lie beyond the sleeve's listed half widths and are cut off by the clip.
    /// </summary>
    void Ring(SKCanvas c, float from, float to, Tone tone, SKColor? line = null)
    {
        SKPoint[] Around(float at) => Curve.Trace([On(at - 0.02f, -64), On(at + 0.03f, 0), On(at - 0.02f, 64)]);
        SKPoint[] ring = [.. Around(from), .. Enumerable.Reverse(Around(to))];
        if (line is { } edge)
            c.Outline(ring, edge, 1.4f);
        c.Fill(ring, tone.Base);
    }

    /// <summary>
    /// The order of the points matters: the line covers the first three quarters of the curve,
    /// while the shadow follows all of it.
    /// </summary>
    void Fold(SKCanvas c, Shadows shadows, Tone tone, float depth, params (float At, float Aside)[] points)
    {
        var fold = Curve.Trace(points.Select(p => On(p.At, p.Aside)));
        shadows.Below(fold, depth);
        c.Ink(fold[..(fold.Length * 3 / 4)], 1.9f, tone.Line.WithAlpha(190), 0.15f, 0.8f);
    }
}
