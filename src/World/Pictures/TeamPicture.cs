using Art.People;
using QV.Rules;
using Tarnwick;

namespace QV.World;

/// <summary>The five of a school together, the captain in front, before nothing.</summary>
static class TeamPicture
{
    const int Width = 1170,
        Height = 1170;

    /// <summary>From behind to the front: where the neck is, and how large the figure.</summary>
    static readonly (float X, float Y, float Size)[] places = [(350, 330, 0.74f), (820, 330, 0.74f), (228, 500, 0.88f), (942, 500, 0.88f), (585, 500, 1.12f)];

    public static PictureContent Paint(int school) =>
        Canvas.Paint(Width, Height, school, (pen, _) =>
        {
            int captain = Captains.Of(school);
            // The tall ones stand behind.
            var mates = Cast.People.Values.Where(person => person.Team?.Id == school && person.Id != captain).OrderByDescending(static person => person.Cm);
            foreach (var (who, place) in mates.Append(Cast.People[captain]).Zip(places))
                Stage.Stand(pen.Canvas, who, Clothes.Uniform, new(place.X, place.Y), place.Size);
        });
}
