/*
 * Paints one plate picture for each person, coloured by school. The path depends on the person's
 * id but the painting only on the school's, so members of a school get equal pictures under
 * different names.
 */
using Tarnwick;

namespace QV.World;

/// <summary>The empty name plates, one for each speaker, in the colours of his school. The message window writes the name on it.</summary>
static class NamePlates
{
    const int Width = 480;
    const int Height = 120;

    /// <summary>
    /// HouseMacros writes this path into scripts without the extension, which only List adds.
    /// </summary>
    public static string PathOf(Line person) => $"Image/ADV/UI/Name/adv_name_{person.Int("id"):D2}";

    public static IEnumerable<WorldFile> List(WorldContext world) =>
        world.Lines("people/people").Select(static person => WorldFile.Picture(PathOf(person) + ".png", person.Int("school"), Paint));

    static PictureContent Paint(int schoolId) =>
        PictureWriter.Paint(
            Width,
            Height,
            canvas =>
            {
                // An unknown school gives muted colours. The pen needs a school all the same and
                // gets the first.
                var school = Look.Schools.FirstOrDefault(school => school.Id == schoolId);
                var (main, deep) = school == null ? (Look.Colors.Muted, Look.Colors.Ink) : (school.Main, school.Deep);
                var pen = new Pen(canvas, school ?? Look.Schools[0]);
                var plate = Shape.Box(12, 9, 396, 96);
                pen.Plate(plate, (main.Mix(deep, 0.25f), deep), shadow: 1);
                using var slivers = Shape.Echo(Shape.Box(plate.Right + 27, plate.Top, 0, plate.Height), 2, 15, 10);
                pen.Fill(slivers, main);
            },
            scale: 1.5f
        );
}
