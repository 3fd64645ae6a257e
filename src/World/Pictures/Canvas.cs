using Tarnwick;

namespace QV.World;

/// <summary>Paints pictures for bundles in the colours of a school.</summary>
static class Canvas
{
    public static readonly SKColor Paper = Look.Colors.Paper;
    public static readonly SKColor Ink = Look.Colors.Ink;
    public static readonly SKColor Lemon = Look.Colors.Lemon;

    /// <summary>The school with this id. Higher ids start again with the first school.</summary>
    public static School School(int id) => Look.Schools[Math.Abs(id - 1) % Look.Schools.Count];

    public static PictureContent Paint(int width, int height, int school, Action<Pen, SKRect> paint, float scale = 1) =>
        PictureWriter.Paint(width, height, canvas => paint(new(canvas, School(school)), SKRect.Create(width, height)), scale);

    public static PictureContent Paint(this Emblem emblem) => Paint(emblem.Size, emblem.Size, emblem.School, emblem.Paint);

    public static PictureContent Paint(this Poster poster) => Paint(poster.Width, poster.Height, poster.School, poster.Paint);

    public static PictureContent Paint(this Comic comic) => Paint(Comic.Width, Comic.Height, comic.Title.Length, comic.Paint);
}
