using Art.Backgrounds;
using Art.People;

namespace QV.World;

/// <summary>
/// A school's five players in front of its ground, with crest and name above them. The lowest part is kept free for subtitles.
/// </summary>
static class TeamPicture
{
    /// <summary>The places from the back to the front, where the captain stands.</summary>
    static readonly (float X, float Size)[] Places = [(390, 0.66f), (1560, 0.66f), (675, 0.73f), (1275, 0.73f), (975, 0.82f)];

    /// <summary>For each school, the stances of the five places.</summary>
    static readonly string[] Stances =
    [
        "~fist wave hip firm ball",
        "polite pocket chin chest cross",
        "proud hint ~fist ball cross",
        "peace chest pocket hip offer",
        "polite cross firm fist proud",
    ];

    public static SKImage Paint(School school, SKSizeI size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        surface.Canvas.Scale((float)size.Height / BackgroundPictures.Size.Height);
        var pen = new Pen(surface.Canvas, school);
        pen.SchoolGround(SKRect.Create(BackgroundPictures.Size), Hour.Day);
        var team = Cast.People.Values.Where(person => person.Team?.Id == school.Id).OrderBy(static person => person.Has("captain"));
        foreach (var (who, (x, scale), stance) in team.Zip(Places, Stances[school.Id - 1].Split(' ')))
            Stage.Stand(surface.Canvas, who, Clothes.Uniform, new(x, 555), scale, stance: stance);
        using var band = Shape.Sail(SKRect.Create(170, 84, 540, 120));
        pen.Shadow(band, 2);
        pen.Fill(band, (school.Main, school.Deep));
        pen.Pennant(SKRect.Create(96, 66, 174, 156), school);
        pen.Fit(school.Name, 480, 144, 380, Letters.Shout(84, Canvas.Paper), 0.5f);
        return surface.Snapshot();
    }
}
