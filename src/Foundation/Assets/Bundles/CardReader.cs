using Art.Cards;
using SkiaSharp;

namespace Tarnwick;

/// <summary>Large pictures of cards travel as recipes and are painted when somebody looks at them.</summary>
sealed class CardReader
{
    const string Factory = "Card";
    const int PlacesKept = 4;
    const int PicturesKept = 3;

    /// <summary>Several workers may paint at a time.</summary>
    readonly Lazy<CardStudio> studio = new(static () => new(PlacesKept));

    /// <summary>
    /// The pictures that were shown last, the newest at the end. Home shows the same card at every visit, and to paint it takes
    /// longer than everything else there.
    /// </summary>
    readonly List<Picture> kept = [];

    sealed record Picture(string Recipe, SKBitmap Bitmap, float PerUnit, Vector2 Pivot);

    /// <summary>None when the entry is something else.</summary>
    public PictureSprite? Read(BundleEntry entry)
    {
        var (factory, data) = TemplateContent.Read(entry.Content);
        if (factory != Factory)
            return null;
        lock (kept)
            if (kept.Find(picture => picture.Recipe == data) is { } known)
                return Show(known);
        var painted = Paint(data);
        lock (kept)
            return Show(painted);

        // The sprite disposes of its bitmap, so it gets a copy.
        PictureSprite Show(Picture picture)
        {
            kept.Remove(picture);
            kept.Add(picture);
            if (kept.Count > PicturesKept)
            {
                kept[0].Bitmap.Dispose();
                kept.RemoveAt(0);
            }
            return new(picture.Bitmap.Copy(), picture.PerUnit) { Name = entry.Name, Pivot = picture.Pivot };
        }
    }

    Picture Paint(string data)
    {
        var (shape, recipe) = CardRecipe.Read(data);
        using var painting = recipe.Paint(studio.Value);
        var cut = painting.Cut(shape, recipe.Seed);
        var bitmap = SKBitmap.FromImage(cut.Image);
        if (cut.Shoulder > 0)
        {
            cut.Image.Dispose();
            bitmap = AssetReaders.CutCorners(bitmap, cut.Shoulder);
        }
        return new(data, bitmap, cut.PerUnit, shape == CardShape.Alone ? FacePivot(painting) : new(0.5f));
    }

    /// <summary>A person who stands alone is placed by his face, wherever the card has him.</summary>
    static Vector2 FacePivot(CardPainting painting) =>
        new(painting.Face.X * painting.Scale / painting.Whole.Width, 1 - painting.Face.Y * painting.Scale / painting.Whole.Height);
}
