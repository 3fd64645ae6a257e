/*
 * Paints the title's ground, people and name as separate picture files. The ground lays a ribbon
 * per school along one cubic curve: Ribbon walks the curve there and back, Beside turns a position
 * and a lane into a point, and Sum weighs the curve's points. Logo builds the name in layers, from
 * a coloured shadow up to the ball that ends its streak.
 */
using Art.Interface;

namespace QV.World;

/// <summary>The title's two pictures: five colours that follow one ball over the bay, and the league's name.</summary>
static class KeyVisual
{
    /// <summary>
    /// Control points of a cubic curve. It starts left of the picture and ends at 1640, 300, near
    /// the ball's centre at 1650, 280, so the two must move together.
    /// </summary>
    static readonly SKPoint[] way = [new(-200, 900), new(620, 1100), new(1300, 800), new(1640, 300)];

    public static readonly WorldFile Ground = WorldFile.Picture("Image/Title/title_ground.png", static () =>
        Canvas.Paint(1920, 1080, 1, static (pen, r) =>
        {
            pen.Bay(r, Daylight.Morning, 0.74f, 0.72f, seed: 6);
            for (int band = 0; band < Look.Schools.Count; band++)
            {
                using var ribbon = Ribbon(band);
                var color = Look.Schools[band].Main;
                pen.Fill(ribbon, new([color, color.Mix(Canvas.Paper, 0.25f)], Across: true));
            }
            // Light and ball follow the ribbons, because they hide the ribbons' ends.
            using var light = Shape.Circle(1650, 280, 150);
            pen.Glow(light, Canvas.Paper.Fade(0.8f), 40);
            pen.Ball(1650, 280, 118);
        }));

    /// <summary>One of each school; they stand at the lower right of the ground.</summary>
    public static readonly WorldFile People = WorldFile.Picture("Image/Title/title_people.png", static () => Stage.Five(1100, 800, [13, 16, 6, 21, 1]));

    public static readonly WorldFile Name = WorldFile.Picture("Image/Title/title_logo.png", static () =>
        Canvas.Paint(1270, 360, 1, static (pen, _) => Logo(pen, 56, 160, 232)));

    /// <summary>One of five lanes beside the ball's way, narrowing with the distance.</summary>
    static SKPath Ribbon(int band)
    {
        const int steps = 40;
        var near = Enumerable.Range(0, steps + 1).Select(i => Beside(i / (float)steps, band));
        // The far edge runs backwards, so both edges join into one outline that does not cross
        // itself. Adding 0.9 instead of 1 leaves a tenth of a lane open between neighbours.
        var far = Enumerable.Range(0, steps + 1).Select(i => Beside(1 - i / (float)steps, band + 0.9f));
        using var path = new SKPathBuilder();
        path.AddPoly([.. near, .. far], true);
        return path.Detach();
    }

    static SKPoint Beside(float t, float lane)
    {
        float s = 1 - t,
            width = 330 * s + 96;
        // The heading is the curve's derivative without its factor 3, which does not matter
        // because its length is divided out below.
        SKPoint at = Sum(way, s * s * s, 3 * s * s * t, 3 * s * t * t, t * t * t),
            heading = Sum([way[1] - way[0], way[2] - way[1], way[3] - way[2]], s * s, 2 * s * t, t * t);
        // Lanes 0 to 5 map to minus half to plus half the width. At t = 0 the width is 426, so
        // lane 0 lies 213 units off the way; at t = 1 it is 48.
        float off = (lane / 5 - 0.5f) * width / heading.Length;
        return new(at.X - heading.Y * off, at.Y + heading.X * off);
    }

    /// <summary>
    /// Needs at least as many weights as points, or the index throws.
    /// </summary>
    static SKPoint Sum(SKPoint[] points, params ReadOnlySpan<float> weights)
    {
        var sum = SKPoint.Empty;
        for (int i = 0; i < points.Length; i++)
            sum += new SKPoint(points[i].X * weights[i], points[i].Y * weights[i]);
        return sum;
    }

    /// <summary>The long vowel of the name is the path of a ball.</summary>
    static void Logo(Pen pen, float x, float cy, float size)
    {
        var white = Letters.Shout(size, new([Canvas.Paper, Canvas.Paper, SKColor.Parse("#CDEBFB")]));
        float head = Pen.Measure("環湾リ", white),
            dash = size * 0.92f,
            edge = size * 0.085f;
        // Lemon goes first and shifted, then ink in place, so the lemon shows as a shadow.
        foreach (var (dx, dy, color) in new[] { (-12f, 14f, Canvas.Lemon), (0f, 0f, Canvas.Ink) })
        {
            var under = (white with { Coat = color }).Edged(color, edge);
            pen.Text("環湾リ", x + dx, cy + dy, under);
            pen.Text("グ", x + head + dash + dx, cy + dy, under);
            pen.Line(Streak(dx, dy), color, edge * 2);
            pen.Fill(Shape.Circle(x + head + dash * 0.8f + dx, cy - size * 0.04f + dy, size * 0.185f + edge), color);
        }
        pen.Text("環湾リ", x, cy, white.Edged(Canvas.Ink, 2));
        pen.Text("グ", x + head + dash, cy, white.Edged(Canvas.Ink, 2));
        pen.Fill(Streak(0, 0), new([Canvas.Paper, Canvas.Lemon], Across: true));
        pen.Ball(x + head + dash * 0.8f, cy - size * 0.04f, size * 0.19f);

        // A wedge with its tip at the left. Its blunt end is centred on the ball's height and
        // stops just short of the ball's centre, so the ball covers it.
        SKPath Streak(float dx, float dy) =>
            Shape.Lines(true, [
                x + head + dash * 0.06f + dx, cy + size * 0.1f + dy,
                x + head + dash * 0.78f + dx, cy - size * 0.14f + dy,
                x + head + dash * 0.78f + dx, cy + size * 0.06f + dy,
            ]);
    }
}
