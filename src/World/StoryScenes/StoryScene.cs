/*
 * Paints a scene in three layers: the place, the people and, if there is a title, a slanted band
 * with two lines of text. Sizes follow from the shape of the picture and the number of people. The
 * fields are parsed here without messages of their own, so StoryScenePictures checks a table line
 * before it builds a scene from it. The caller owns the image that Paint returns.
 */
using Art.Backgrounds;
using Art.People;

namespace QV.World;

/// <summary>People in a place of the stories, below a title band if there is a title.</summary>
/// <param name="People">From left to right, separated by semicolons: id, expression and stance.</param>
sealed record StoryScene(SKSizeI Size, int School, string Place, string Wear, string People, string Title, string Says)
{
    bool IsTall => Size.Height > Size.Width;

    public SKImage Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size.Width, Size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var pen = new Pen(surface.Canvas, Canvas.School(School));
        // The place is painted at least 16:9 wide and centred, so a tall picture shows its middle:
        // 438 x 624 gets a place 1109 wide, drawn from -335.
        using (var place = Background.Paint(Place, new(Math.Max(Size.Width, Size.Height * 16 / 9), Size.Height)))
            pen.Canvas.DrawImage(place, (Size.Width - place.Width) / 2, 0, SKSamplingOptions.Default);
        PaintPeople(pen.Canvas);
        if (Title != "")
            PaintBand(pen);
        return surface.Snapshot();
    }

    void PaintPeople(SKCanvas canvas)
    {
        var people = People.Split(';', StringSplitOptions.TrimEntries).Select(static person => person.Split(' ')).ToArray();
        uint light =
            Place.EndsWith("_night", StringComparison.Ordinal) ? 0xFFCCD4FF
            : Place.EndsWith("_dusk", StringComparison.Ordinal) ? 0xFFFFE4CC
            : 0xFFFFFFFF;
        using var tint = SKColorFilter.CreateLighting(light, SKColors.Black);
        using var lit = new SKPaint { ColorFilter = tint };
        // In a wide picture three people stand 0.3 of the width apart, but four only 0.2325, so
        // that the row still fits.
        float step = Size.Width * (IsTall ? 0.44f : Math.Min(0.3f, 0.93f / people.Length));
        float size = Math.Min(Size.Height * 0.00125f, step / (IsTall && people.Length > 1 ? 330 : 360));
        // Someone alone has no neighbours to avoid, so the limit by distance does not apply.
        if (people.Length == 1)
            size = Size.Height * 0.0012f;
        // The tint acts on the whole layer at Restore, so it colours the people but not the place.
        canvas.SaveLayer(lit);
        // The people in the middle stand in front.
        foreach (int i in Enumerable.Range(0, people.Length).OrderByDescending(i => Math.Abs(i - (people.Length - 1) / 2f)))
        {
            var who = Cast.People[int.Parse(people[i][0])];
            float aside = i - (people.Length - 1) / 2f;
            // Three people get factors of 1, 1.06 and 1, so the middle one is also larger.
            float near = size * (1.06f - Math.Abs(aside) * 0.06f);
            // Height moves the neck: at near = 0.9 someone of 182 cm stands 36 higher than someone
            // of 172 cm.
            float neck = Size.Height * 0.52f - (who.Cm - 172) * 4 * near;
            Stage.Stand(
                canvas,
                who,
                Enum.Parse<Clothes>(Wear, true),
                new(Size.Width / 2f + aside * step, neck),
                near,
                people[i][1],
                people[i][2]
            );
        }
        canvas.Restore();
    }

    void PaintBand(Pen pen)
    {
        float right = Size.Width;
        float top = Size.Height - (IsTall ? 132 : 168);
        float rise = IsTall ? 24 : 48;
        float left = IsTall ? 24 : 48;
        float room = right - left - (IsTall ? left : 360);
        // The yellow edge reaches 1 below the top of the band, which is painted over it, so no gap
        // shows between them.
        pen.Fill(Shape.Lines(true, [0, top - 12, right, top + rise - 12, right, top + rise + 1, 0, top + 1]), Canvas.Lemon);
        pen.Fill(
            Shape.Lines(true, [0, top, right, top + rise, right, Size.Height, 0, Size.Height]),
            new([pen.Theme.Deep, pen.Theme.Main], Across: true)
        );
        pen.Fit(Title, left, top + (IsTall ? 48 : 69), room, Letters.Shout(IsTall ? 51 : 69, Canvas.Paper));
        pen.Fit(Says, left, Size.Height - 33, room, Letters.Say(IsTall ? 27 : 30, Canvas.Paper));
    }
}
