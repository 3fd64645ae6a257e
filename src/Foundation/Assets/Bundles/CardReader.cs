using Art.Cards;
using SkiaSharp;

namespace Tarnwick;

/// <summary>Large pictures of cards are stored as descriptions, and painted when they are first shown.</summary>
sealed class CardReader
{
    const string Factory = "Card";
    const int PlacesKept = 4;
    const int PicturesKept = 3;

    /// <summary>Shared by several worker threads, which may paint at the same time.</summary>
    readonly Lazy<CardStudio> studio = new(static () => new(PlacesKept));

    /// <summary>
    /// The pictures that were shown last, the newest at the end. They are kept because home shows the same card at every visit, and
    /// painting it takes most of the time of opening home.
    /// </summary>
    readonly List<Picture> kept = [];

    sealed record Picture(string Recipe, SKBitmap Bitmap, float PerUnit, Vector2 Pivot);

    /// <summary>Null when the entry is not a card's picture.</summary>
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
        using var painting = recipe.Paint(studio.Value, isAlone: shape == CardShape.Alone);
        var cut = painting.Cut(shape, recipe.Seed);
        var bitmap = SKBitmap.FromImage(cut.Image);
        if (cut.Shoulder > 0)
        {
            cut.Image.Dispose();
            bitmap = AssetReaders.CutCorners(bitmap, cut.Shoulder);
        }
        return new(data, bitmap, cut.PerUnit, shape == CardShape.Alone ? FacePivot(painting) : new(0.5f));
    }

    /// <summary>The pivot of a character's picture without background: the face, wherever the card has it.</summary>
    static Vector2 FacePivot(CardPainting painting) =>
        new(painting.Face.X * painting.Scale / painting.Whole.Width, 1 - painting.Face.Y * painting.Scale / painting.Whole.Height);
}
