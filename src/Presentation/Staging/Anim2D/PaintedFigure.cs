using Art.People;
using SkiaSharp;

namespace QV.Anim2D;

/// <summary>Figures painted on the spot, for screens that show somebody before any asset is there.</summary>
public static class PaintedFigure
{
    /// <summary>As sharp as those in the bundles.</summary>
    const float Scale = 1.05f;

    /// <summary>Lets go of a figure's picture with the object that shows it.</summary>
    public sealed class Owner(FigureSource source) : Component
    {
        protected override void OnDestroyed() => source.Dispose();
    }

    public static bool CanMake(int character, int costume) => Cast.People.ContainsKey(character) && Enum.IsDefined((Clothes)costume);

    /// <param name="costume">The number of the set of clothes.</param>
    public static async Task<FigureSource> Make(int character, int costume, CancellationToken token = default)
    {
        var source = await App.Current.Jobs.Run(() => Paint(Cast.People[character], (Clothes)costume), token);
        // The caller may have been cancelled at the very end of the painting.
        if (token.IsCancellationRequested)
            source.Dispose();
        token.ThrowIfCancellationRequested();
        return source;
    }

    static FigureSource Paint(Person person, Clothes clothes)
    {
        using var figure = PersonPainter.Paint(person, clothes, Scale);
        return new(figure.Model, new PictureSprite(SKBitmap.FromImage(figure.Page), Scale), FigureMoves.Read(Moves.Text));
    }
}
