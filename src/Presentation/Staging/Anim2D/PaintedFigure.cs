using Art.People;
using SkiaSharp;

namespace QV.Anim2D;

/// <summary>Paints figures at once, for screens that show a character before any asset is downloaded.</summary>
public static class PaintedFigure
{
    /// <summary>The resolution of the figures in the bundles.</summary>
    const float Scale = 1.05f;

    /// <summary>Releases a figure's picture with the object that shows it.</summary>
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
