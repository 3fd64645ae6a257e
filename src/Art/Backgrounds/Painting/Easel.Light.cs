/*
 * Paints shadows and light over what already stands on the canvas, so the lit surfaces must be
 * drawn before these methods are called. Spots in metres are projected into the picture, and sizes
 * shrink with Focal / Z. Cast follows the hour's ray down to the floor and is shared by box
 * shadows, sunlit patches and sunbeams. Shadows are laid over as a transparent tint, whereas light
 * uses ColorDodge or Screen, which can only brighten. Finish comes last, because it works on the
 * finished pixels.
 */
using Art.Interface;

namespace Art.Backgrounds;

// Shadows, lamps and sunlight.
sealed partial class Easel
{
    /// <summary>
    /// Ray is the movement per metre of fall, so it is multiplied by the height. By day (0, 2, 5)
    /// lands at (1.9, 0, 4.4). Z is held at 1 or more, because sizes are divided by it and a ray
    /// towards the viewer could otherwise pass the eye.
    /// </summary>
    Spot Cast(Spot p) => (p.X + hour.Ray.X * p.Y, 0, Math.Max(1, p.Z + hour.Ray.Z * p.Y));

    SKColor ShadowColor(double strength) => Rgb(Thin(Mix(hour.Shade, 0x101038, 0.62), strength));

    /// <summary>The shadow of a box on the floor: soft indoors, cast by the sun outside.</summary>
    public void Shadow(double x, double z, double wide, double high, double deep)
    {
        // A negative up makes heights run down the picture, and no floor shadow is drawn then.
        if (up < 0)
            return;
        // The soft shadow sticks out by 8 cm, or by half the width of a thinner box, and by twice
        // that on the right, the side the light falls towards.
        double rim = Math.Min(0.08, wide / 2);
        using var under = Outline([
            (x - rim, 0, z - rim),
            (x + wide + rim * 2, 0, z - rim),
            (x + wide + rim * 2, 0, z + deep),
            (x - rim, 0, z + deep),
        ]);
        // The blur shrinks with distance: 9 up to 4 metres away, 3 at 12 metres.
        c.DrawPath(under, Brush(ShadowColor(0.42), blur: (float)Math.Min(9, 36 / z)));
        if (IsIndoors)
            return;
        // These six points enclose the shadow only while rays run to the right and towards the
        // viewer, as in the four hours of Hour. An hour with another direction needs other
        // corners.
        using var cast = Outline([
            (x, 0, z),
            Cast((x, high, z)),
            Cast((x + wide, high, z)),
            Cast((x + wide, high, z + deep)),
            (x + wide, 0, z + deep),
            (x, 0, z + deep),
        ]);
        c.DrawPath(cast, Brush(ShadowColor(hour.IsNight ? 0.2 : 0.3)));
    }

    /// <summary>Draws the shadow of leaves on the ground, which has gaps.</summary>
    public void Dapple(double x, double z, double radius, double y = 0)
    {
        // The spots go into one path with the same direction, so where they overlap the ground is
        // darkened once and no holes appear.
        using var spots = new SKPathBuilder();
        for (int i = 0; i < 110; i++)
        {
            double angle = Any(0, Math.Tau);
            // The square root spreads the spots evenly over the disc: half of them lie beyond 0.71
            // of the radius. Without it they would crowd in the middle.
            double reach = Math.Sqrt(Any(0, 1)) * radius;
            double far = Math.Max(2, z + Math.Sin(angle) * reach);
            var at = Project((x + Math.Cos(angle) * reach, y, far));
            float rx = (float)(Any(0.04, 0.17) * radius * Focal / far);
            // Spots look flatter farther away: the ratio is 0.4 up to 3.75 metres and 0.15 at 10
            // metres.
            float ry = rx * (float)Math.Min(0.4, 1.5 / far);
            spots.AddOval(new(at.X - rx, at.Y - ry, at.X + rx, at.Y + ry), SKPathDirection.Clockwise);
        }
        using var path = spots.Detach();
        c.DrawPath(path, Brush(ShadowColor(0.24), blur: 3));
    }

    /// <summary>
    /// Darkens an area, most strongly along the edge a–b and not at all at an offset from it, as in the corners of a room.
    /// </summary>
    public void Corner(Spot a, Spot b, Spot offset, double strength = 0.3)
    {
        using var band = Outline([a, b, b + offset, a + offset]);
        Spot far = a.Z > b.Z ? a : b;
        Spot middle = a.Towards(b, 0.5);
        var from = Project(middle);
        var along = Project(a) - Project(b);
        // The offset is measured near the far end of the edge, where it looks shortest, so that
        // the darkness has about faded out at the band's rim there too.
        var to = Project(far.Towards(middle, 0.2) + offset) - Project(far.Towards(middle, 0.2));
        // The gradient must run at right angles to the edge as seen in the picture. a and b must
        // therefore project to different points, or there is no direction.
        var across = SKPoint.Normalize(new(along.Y, -along.X));
        // The sign of this dot product turns the gradient to the side of the offset. With across
        // (0, 1) and to (30, -40) it is -40, so the gradient runs 40 units up.
        float reach = across.X * to.X + across.Y * to.Y;
        c.DrawPath(
            band,
            Brush(
                Ramp(
                    from,
                    new(from.X + across.X * reach, from.Y + across.Y * reach),
                    ShadowColor(strength),
                    ShadowColor(strength * 0.3),
                    ShadowColor(0)
                )
            )
        );
    }

    /// <summary>Brightens what is painted around a point, as a lamp does, and keeps its texture.</summary>
    public void Pool(Spot at, double radius, uint color, double strength, double flat = 1) =>
        Round(
            Project(at),
            (float)(radius * Focal / at.Z),
            flat,
            [Dim(color, strength), Dim(color, strength * 0.8), Dim(color, strength * 0.3), SKColors.Black],
            SKBlendMode.ColorDodge
        );

    /// <summary>The glow in the air around a light.</summary>
    public void Halo(Spot at, double radius, uint color, double strength = 0.8) =>
        Halo(Project(at), (float)(radius * Focal / at.Z), color, strength);

    /// <summary>
    /// The shares fall faster than a straight line, which gives a small bright core and a wide
    /// faint rim. The last one is 0, so the square that Round fills shows no edge.
    /// </summary>
    public void Halo(SKPoint at, float radius, uint color, double strength, double flat = 1) =>
        Round(
            at,
            radius,
            flat,
            [.. ((double[])[1, 0.45, 0.2, 0.07, 0]).Select(share => Rgb(color).Fade((float)(strength * share)))],
            SKBlendMode.Screen
        );

    /// <summary>
    /// ColorDodge leaves a surface unchanged under black, so strength is the distance from black. A
    /// channel at one half doubles the brightness below it.
    /// </summary>
    static SKColor Dim(uint color, double strength) => SKColors.Black.Mix(Rgb(color), (float)strength);

    /// <summary>
    /// Beyond the radius the last colour continues into the corners of the square, so it must have
    /// no effect unless the corners are meant to be covered, as in Finish.
    /// </summary>
    void Round(SKPoint at, float radius, double flat, SKColor[] colors, SKBlendMode blend)
    {
        c.Save();
        // Moving the origin to the centre first lets the scale squash the circle about its own
        // middle.
        c.Translate(at);
        c.Scale(1, (float)flat);
        var brush = Brush(SKShader.CreateRadialGradient(default, radius, colors, SKShaderTileMode.Clamp), blend);
        c.DrawRect(-radius, -radius, radius * 2, radius * 2, brush);
        c.Restore();
    }

    /// <summary>A cone of light in the air, which thins towards its end.</summary>
    public void Shaft(Spot from, double fromWide, Spot to, double toWide, uint color, double strength)
    {
        using var cone = Outline([
            from + (-fromWide / 2, 0, 0),
            from + (fromWide / 2, 0, 0),
            to + (toWide / 2, 0, 0),
            to + (-toWide / 2, 0, 0),
        ]);
        c.DrawPath(
            cone,
            Brush(
                Ramp(Project(from), Project(to), Rgb(Thin(color, strength)), Rgb(Thin(color, strength * 0.45)), Rgb(Thin(color, 0))),
                SKBlendMode.Screen
            )
        );
    }

    /// <summary>Draws the sunlight that falls on the floor through a pane in the left wall.</summary>
    public void Patch(Spot pane, double high, double deep)
    {
        // By day a pane at (-3, 1, 5) that is 2 metres high lights the floor from x = -2.05, below
        // its lower edge, to x = -0.15, below its upper one.
        using var patch = Outline([Cast(pane), Cast(pane + (0, high, 0)), Cast(pane + (0, high, deep)), Cast(pane + (0, 0, deep))]);
        c.DrawPath(patch, Brush(Dim(hour.Beam, hour == Hour.Dusk ? 0.55 : 0.36), 0, SKBlendMode.ColorDodge, 2.5f));
    }

    /// <summary>The sun's shafts through panes in the left wall, with dust in them.</summary>
    public void Sunbeams(double x, double y, double high, double deep, params double[] panes)
    {
        using var air = Small(
            0.2f,
            1.6f,
            () =>
            {
                foreach (double z in panes)
                {
                    Spot top = (x, y + high, z + deep);
                    Spot foot = (x, y, z);
                    // The outline follows the pane's upper edge, goes down its rays to the floor,
                    // and returns from where the near lower corner lands to that corner.
                    using var shaft = Outline([
                        top with
                        {
                            Z = (float)z,
                        },
                        top,
                        Cast(top),
                        Cast(top with { Z = (float)z }),
                        Cast(foot),
                        foot,
                    ]);
                    c.DrawPath(
                        shaft,
                        Brush(Ramp(Project(top), Project(Cast(top)), Rgb(Thin(hour.Beam, 0.26)), Rgb(Thin(hour.Beam, 0.02))))
                    );
                }
            }
        );
        Spread(air, 1, SKBlendMode.Screen);
        for (int i = 0; i < 70; i++)
        {
            // Dust starts on a pane and moves 10 to 80 percent along its ray, which keeps it
            // inside a beam and off both glass and floor.
            Spot start = (x, y + Any(0, high), AnyOf<double>(panes) + Any(0, deep));
            c.DrawCircle(Project(start.Towards(Cast(start), Any(0.1, 0.8))), Any(0.8, 2.2), Brush(Rgb(Thin(hour.Beam, Any(0.2, 0.7)))));
        }
    }

    /// <summary>Makes bright parts glow and darkens the corners.</summary>
    public void Finish(SKSurface surface)
    {
        // Channels up to cut become 0 and the rest are stretched back to full range: by day 0.86
        // becomes 0.5. The lower cut at night lets dimmer lights glow as well.
        float cut = hour.IsNight ? 0.45f : 0.72f;
        float gain = 1 / (1 - cut);
        using var bright = SKColorFilter.CreateColorMatrix([
            gain,
            0,
            0,
            0,
            -cut * gain,
            0,
            gain,
            0,
            0,
            -cut * gain,
            0,
            0,
            gain,
            0,
            -cut * gain,
            0,
            0,
            0,
            1,
            0,
        ]);
        using var pixels = surface.PeekPixels();
        // The image reads the surface's own memory, so the bloom has to be taken from it before
        // Spread paints on that surface.
        using var painted = SKImage.FromPixels(pixels);
        using var bloom = Small(
            0.125f,
            3.5f,
            () =>
            {
                using var filter = new SKPaint { ColorFilter = bright };
                c.DrawImage(painted, All, new SKSamplingOptions(SKFilterMode.Linear), filter);
            }
        );
        Spread(bloom, hour.IsNight ? 0.6 : 0.26, SKBlendMode.Screen);
        // The ellipse is 800 units high from its centre and 1.3 times Half wide, so the upper
        // corners lie at 0.99 of its radius but the middle of a side at 0.77, where it is much
        // fainter.
        using var corners = Small(
            0.05f,
            0,
            () =>
                Round(
                    new(0, 500),
                    Half * 1.3f,
                    800 / (Half * 1.3),
                    [ShadowColor(0), ShadowColor(0), ShadowColor(0.05), ShadowColor(IsIndoors ? 0.32 : 0.2)],
                    SKBlendMode.SrcOver
                )
        );
        Spread(corners);
    }
}
