using Art.Cards;
using SkiaSharp;

namespace Tarnwick;

/// <summary>Large pictures of cards travel as recipes and are painted when somebody looks at them.</summary>
sealed class CardReader
{
    const string Factory = "Card";
    const int PlacesKept = 4;

    /// <summary>Several workers may paint at a time.</summary>
    readonly Lazy<CardStudio> studio = new(static () => new(PlacesKept));

    /// <summary>None when the entry is something else.</summary>
    public PictureSprite? Read(BundleEntry entry)
    {
        var (factory, data) = TemplateContent.Read(entry.Content);
        if (factory != Factory)
            return null;
        var (shape, recipe) = CardRecipe.Read(data);
        using var painting = recipe.Paint(studio.Value);
        var cut = painting.Cut(shape, recipe.Seed);
        var bitmap = SKBitmap.FromImage(cut.Image);
        if (cut.Shoulder > 0)
        {
            cut.Image.Dispose();
            bitmap = AssetReaders.CutCorners(bitmap, cut.Shoulder);
        }
        return new(bitmap, cut.PerUnit) { Name = entry.Name, Pivot = shape == CardShape.Alone ? FacePivot(painting) : new(0.5f) };
    }

    /// <summary>A person who stands alone is placed by his face, wherever the card has him.</summary>
    static Vector2 FacePivot(CardPainting painting) =>
        new(painting.Face.X * painting.Scale / painting.Whole.Width, 1 - painting.Face.Y * painting.Scale / painting.Whole.Height);
}
