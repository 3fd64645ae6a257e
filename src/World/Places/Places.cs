/*
 * Makes full-screen backgrounds, with or without people in front. Both File methods pack their
 * arguments into a tuple that is handed to a static lambda, and both end in the Paint method with
 * the switch, which picks the gym, the beach or a bay by daylight.
 */
using Tarnwick;

namespace QV.World;

/// <summary>
/// The first four values are indexes into days and must keep its order. A value without a case of
/// its own and without an entry there makes Paint throw.
/// </summary>
enum Place
{
    Morning,
    Dusk,
    Night,
    Mist,
    Gym,
    Beach,
}

/// <summary>Backgrounds that fill the screen.</summary>
static class Places
{
    const int Width = 1920;
    const int Height = 1080;
    static readonly Daylight[] days = [Daylight.Morning, Daylight.Dusk, Daylight.Night, Daylight.Mist];

    /// <summary>
    /// The path comes without its extension.
    /// </summary>
    public static WorldFile File(string path, Place place, int seed) =>
        WorldFile.Picture(path + ".png", (place, seed), static ground => Paint(ground.place, ground.seed));

    /// <summary>A place with people in front of it. Their ids are separated by spaces.</summary>
    public static WorldFile File(string path, Place place, int seed, string people) =>
        WorldFile.Picture(
            path + ".png",
            (place, seed, people),
            static ground =>
                Canvas.Paint(
                    Width,
                    Height,
                    ground.seed,
                    (pen, r) =>
                    {
                        // The ground must be painted first, since the people stand on it.
                        Paint(pen, r, ground.place, ground.seed);
                        Stage.Group(
                            pen.Canvas,
                            ground.people,
                            SKRect.Create(r.Width * 0.12f, r.Height * 0.2f, r.Width * 0.76f, r.Height * 0.72f)
                        );
                    }
                )
        );

    /// <summary>
    /// The seed also takes the place of the school number, so it influences the theme of the gym as
    /// well as the bay.
    /// </summary>
    static PictureContent Paint(Place place, int seed) => Canvas.Paint(Width, Height, seed, (pen, r) => Paint(pen, r, place, seed));

    static void Paint(Pen pen, SKRect r, Place place, int seed)
    {
        switch (place)
        {
            case Place.Gym:
                Gym.Paint(pen, pen.Theme, Canvas.School(seed + 2));
                break;
            case Place.Beach:
                pen.Bay(r, Daylight.Morning, 0.5f, 0.7f, seed);
                Sand(pen);
                break;
            default:
                pen.Bay(r, days[(int)place], 0.7f, 0.7f, seed);
                break;
        }
    }

    static void Sand(Pen pen)
    {
        // The pale shape has the same edge as the sand but lies 16 units higher, so a strip of it
        // stays visible along the water.
        pen.Fill(Shape.Svg("M0 760 C400 700 900 770 1300 735 C1600 710 1800 730 1920 716 V1080 H0 Z"), Canvas.Paper.Fade(0.8f));
        pen.Fill(
            Shape.Svg("M0 776 C400 716 900 786 1300 751 C1600 726 1800 746 1920 732 V1080 H0 Z"),
            (SKColor.Parse("#F8E3B6"), SKColor.Parse("#E9C585"))
        );
        // Court lines on the sand: the arc is the lower half of an ellipse around 1290, 880, open
        // towards the back line. The coordinates are fixed to 1920 by 1080.
        pen.Line(Shape.Svg("M-20 1010 L700 880 H1940 M960 880 A330 90 0 0 0 1620 880"), Canvas.Paper.Fade(0.85f), 10);
    }
}
