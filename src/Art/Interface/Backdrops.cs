/*
 * Paints a bay at a given hour from back to front, clipped to the area: sky, sun, clouds, far
 * shore, sea and glints. A Daylight holds the colours as text, which is parsed on each call. Sizes
 * are multiplied by u, the area's height over 1,080, so that the picture keeps its proportions.
 * Bay makes one Random from the seed and shares it with the clouds, the shore's offset and the
 * glints, so the order and number of draws decide how the picture looks.
 */
using static Art.Interface.Look;

namespace Art.Interface;

/// <summary>The colours of the bay at one time of day.</summary>
public sealed record Daylight(string[] Sky, string Sun, string Cloud, string CloudShade, string Far, string[] Sea, string Spark)
{
    /// <summary>
    /// Records compare their array members by reference, so a Daylight built from new arrays with
    /// the same colours is not equal to this one. Code that tests for an hour relies on these
    /// shared instances.
    /// </summary>
    public static readonly Daylight Morning = new(
        ["#3FA9F0", "#8FD6FA", "#E9F8FF"],
        "#FFFBE3",
        "#FFFFFF",
        "#CBE6F8",
        "#8CC3E4",
        ["#4DB9E6", "#1C86D2"],
        "#FFFFFF"
    );
    public static readonly Daylight Dusk = new(
        ["#5B5FA8", "#F08A7A", "#FFD58A"],
        "#FFF2C0",
        "#FFD9B0",
        "#E58A86",
        "#9A5A86",
        ["#F2A27C", "#5B4C8E"],
        "#FFE9B0"
    );
    public static readonly Daylight Night = new(
        ["#101B4A", "#27408A", "#5C7CC4"],
        "#DDE9FF",
        "#4A64AC",
        "#33498C",
        "#1B2C66",
        ["#2C4C98", "#0E1A48"],
        "#7FF0D2"
    );
    public static readonly Daylight Mist = new(
        ["#B9CFDC", "#D6E4EA", "#F2F6F4"],
        "#FFFFFF",
        "#F6FAFB",
        "#CBDAE2",
        "#A9C0CC",
        ["#B4CDD8", "#86A8BA"],
        "#FFFFFF"
    );
}

public static class Backdrops
{
    static SKColor[] Hex(params string[] c) => c.Select(SKColor.Parse).ToArray();

    /// <summary>The bay with the five schools on its far shore. The horizon is a share of the height.</summary>
    public static void Bay(this Pen pen, SKRect r, Daylight day, float horizon = 0.6f, float sun = 0.7f, int seed = 1)
    {
        var dice = new Random(seed);
        // The y of the horizon: an area from 0 to 1080 with a share of 0.6 has it at 648.
        float sea = r.Top + r.Height * horizon;
        float u = r.Height / 1080;
        using var all = r.Path();
        pen.Inside(
            all,
            () =>
            {
                pen.Fill(Shape.Box(r.Left, r.Top, r.Width, sea - r.Top).Path(), Hex(day.Sky));
                pen.Sun(r.Left + r.Width * sun, sea - 150 * u, 520 * u, SKColor.Parse(day.Sun));
                // The centres run from 2% to 98% of the width, and the heights from 100 to 479
                // units above the horizon, as the upper bound of Next is exclusive.
                for (int i = 0; i < 9; i++)
                    Cloud(
                        pen,
                        dice,
                        r.Left + r.Width * (i + 0.2f) / 8.4f,
                        sea - (60 + dice.Next(40, 420)) * u,
                        (0.5f + dice.NextSingle()) * u,
                        day
                    );
                // The shore reaches from edge to edge; a narrow picture shows some part of it.
                float wide = Math.Max(u, r.Width / 1920);
                // The shore is 1920 units wide: an area of 2400 by 1080 has u = 1 but needs wide =
                // 1.25 to be filled. Only a narrow area draws a number for the offset, which also
                // changes the glints that follow.
                Shore(pen, r.MidX - 960 * wide + (r.Width < 1000 * u ? dice.Next(-800, 800) * u : 0), sea, wide, SKColor.Parse(day.Far));
                // The sea is painted after the sun, so it covers the part of the glow that falls
                // below the horizon.
                pen.Fill(Shape.Box(r.Left, sea, r.Width, r.Bottom - sea).Path(), Hex(day.Sea));
                Sparkle(pen, dice, r, sea, r.Left + r.Width * sun, u, SKColor.Parse(day.Spark));
            }
        );
    }

    public static void Sun(this Pen pen, float x, float y, float radius, SKColor color)
    {
        // The stops make a solid disc out to a tenth of the radius, a quick drop at its edge and a
        // wide halo that is clear at the rim. Bay's radius of 520 gives a disc of 52.
        using var shader = SKShader.CreateRadialGradient(
            new(x, y),
            radius,
            [color, color.Fade(0.55f), color.Fade(0.18f), color.Fade(0)],
            [0.1f, 0.16f, 0.45f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shader };
        pen.Canvas.DrawCircle(x, y, radius, paint);
    }

    static void Cloud(Pen pen, Random dice, float x, float y, float scale, Daylight day)
    {
        using var path = new SKPathBuilder();
        float at = -150;
        while (at < 150)
        {
            // A puff's radius gains up to 46 in the middle and nothing at the ends, so the cloud
            // bulges. It is at least 26, so the loop always moves on, and the step of 0.72 radii
            // makes neighbours overlap.
            float radius = 26 + dice.NextSingle() * 30 + 46 * (1 - MathF.Abs(at) / 150);
            path.AddCircle(at, -radius * 0.62f, radius, SKPathDirection.Clockwise);
            at += radius * 0.72f;
        }
        // Simplify merges the circles into one outline. Each reaches 0.38 of its radius below y =
        // 0, and cutting that off gives the cloud a flat base.
        using var puffs = path.Detach().Simplify();
        using var flat = Shape.Box(-260, -400, 520, 400).Path();
        using var cloud = puffs.Op(flat, SKPathOp.Intersect);
        pen.At(x, y, scale, () => pen.Fill(cloud, (SKColor.Parse(day.Cloud), SKColor.Parse(day.CloudShade))));
    }

    /// <summary>Draws a landmark for each school: lighthouse, birch hill with clock tower, iron bridge, observatory, pagoda.</summary>
    static void Shore(Pen pen, float x, float y, float u, SKColor color)
    {
        // In these paths y = 0 is the horizon, and negative values rise above it.
        const string hills =
            "M0 0 V-40 C120 -70 200 -60 300 -92 C420 -130 520 -80 640 -70 C760 -60 780 -30 900 -26 H1180 C1280 -40 1340 -96 1460 -110 C1580 -124 1640 -70 1740 -78 C1820 -84 1880 -60 1920 -64 V0 Z";
        const string marks =
            "M116 -20 L124 -142 H138 L146 -20 Z M120 -150 H142 V-144 H120 Z M124 -152 L131 -166 L138 -152 Z "
            + "M380 -60 V-176 H404 V-60 Z M376 -176 L392 -204 L408 -176 Z M422 -70 L444 -150 L466 -70 Z M445 -70 L466 -140 L487 -70 Z M336 -70 L358 -146 L380 -70 Z "
            + "M1420 -60 V-136 A34 34 0 0 1 1488 -136 V-60 Z M1462 -168 L1486 -186 L1492 -178 L1470 -158 Z "
            + "M1716 -40 V-96 H1776 V-40 Z M1700 -94 L1716 -108 H1776 L1792 -94 Z M1722 -108 V-124 H1770 V-108 Z M1708 -122 L1722 -134 H1770 L1784 -122 Z M1730 -134 V-148 H1762 V-134 Z M1716 -146 L1746 -172 L1776 -146 Z";
        const string bridge =
            "M880 -34 H1200 M900 -34 C960 -120 1120 -120 1180 -34 M940 -34 V-78 M980 -34 V-92 M1040 -34 V-99 M1100 -34 V-92 M1140 -34 V-78 M900 -4 V-34 M1180 -4 V-34";
        pen.Canvas.Save();
        // Moving before scaling keeps x and y in the caller's units.
        pen.Canvas.Translate(x, y);
        pen.Canvas.Scale(u);
        // The hills hide the feet of the landmarks, so that these stand on them.
        pen.Fill(Shape.Svg(marks), color.Mix(Colors.Ink, 0.08f));
        pen.Fill(Shape.Svg(hills), (color, color.Mix(Colors.Paper, 0.35f)));
        // The bridge spans the low stretch of the hills and is drawn over them, so its deck and
        // posts stay visible.
        pen.Line(Shape.Svg(bridge), color.Mix(Colors.Ink, 0.12f), 6);
        pen.Canvas.Restore();
    }

    static void Sparkle(Pen pen, Random dice, SKRect r, float sea, float sun, float u, SKColor color)
    {
        using var path = new SKPathBuilder();
        for (int i = 0; i < 170; i++)
        {
            // The power pulls glints towards the horizon: 0.5 becomes 0.33. Spread and size grow
            // with depth, so near glints are larger and lie further apart.
            float depth = MathF.Pow(dice.NextSingle(), 1.6f);
            float y = sea + 6 * u + depth * (r.Bottom - sea);
            float spread = (0.12f + depth) * r.Width * 0.5f;
            // The sum of two random numbers less 1 lies between -1 and 1 and is mostly near 0, so
            // the glints gather below the sun.
            float x = sun + (dice.NextSingle() + dice.NextSingle() - 1) * spread;
            float w = (10 + 90 * depth) * u * (0.5f + dice.NextSingle());
            float h = (1.5f + 5 * depth) * u;
            path.AddPoly([new(x - w, y), new(x, y - h), new(x + w, y), new(x, y + h)], true);
        }
        // All glints are one path, so the faded colour does not build up where they overlap.
        pen.Fill(path.Detach(), color.Fade(0.55f));
    }
}
