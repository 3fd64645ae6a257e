using Art.People;
using Tarnwick;

namespace QV.World;

/// <summary>The five of a school as close as for a poster, on a clear ground.</summary>
static class TeamPicture
{
    const int Size = 1170;

    /// <summary>From behind to the front: where the neck is, and how large the figure.</summary>
    static readonly (float X, float Y, float Size)[] places = [(350, 330, 0.74f), (820, 330, 0.74f), (228, 500, 0.88f), (942, 500, 0.88f), (585, 500, 1.12f)];

    public static PictureContent Paint(int[] team) =>
        Canvas.Paint(Size, Size, 1, (pen, _) =>
        {
            foreach (var (who, place) in team.Zip(places))
                Stage.Stand(pen.Canvas, Cast.People[who], Clothes.Uniform, new(place.X, place.Y), place.Size);
        });
}
