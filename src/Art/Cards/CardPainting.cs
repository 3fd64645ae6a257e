using static Art.Cards.Light;

namespace Art.Cards;

/// <summary>The shapes in which screens ask for the picture of a card.</summary>
public enum CardShape
{
    /// <summary>The whole picture, as large as the screen.</summary>
    Whole,

    /// <summary>The person on a transparent background.</summary>
    Alone,

    /// <summary>Upright pictures around the face: for a single card, for lists of cards, and for icons.</summary>
    Large,
    Reduced,
    Small,
}

/// <summary>A picture cut from a painting.</summary>
/// <param name="PerUnit">Pixels per canvas unit.</param>
/// <param name="Shoulder">The radius of a card's two round corners, in pixels; 0 for none.</param>
public sealed record CardCut(SKImage Image, float PerUnit, float Shoulder = 0);

/// <summary>A finished card: the whole picture, the person alone, and where the face is.</summary>
public sealed record CardPainting(SKImage Whole, SKImage Person, SKPoint Face, float FaceSize, float Scale) : IDisposable
{
    /// <summary>The pixels of the painting per canvas unit when it fills the screen.</summary>
    float PerUnit => W * Scale / 1920;

    /// <param name="seed">Varies how close the person is.</param>
    public CardCut Cut(CardShape shape, int seed) =>
        shape switch
        {
            CardShape.Whole => new(Whole, PerUnit),
            CardShape.Alone => new(Person, PerUnit),
            CardShape.Large => Tall(420, 1, 0.34f + seed % 4 * 0.05f),
            CardShape.Reduced => Tall(262, 1.25f, 0.34f + seed % 4 * 0.05f),
            _ => Tall(262, 1.25f, 0.46f + seed % 3 * 0.06f),
        };

    /// <param name="head">The share of the height that the head takes.</param>
    CardCut Tall(int width, float perUnit, float head)
    {
        int height = width * 10 / 7;
        float high = Math.Min(270 * FaceSize / head, H);
        float wide = high * width / height;
        var from = SKRect.Create(
            Math.Clamp(Face.X - wide * 0.5f, 0, W - wide) * Scale,
            Math.Clamp(Face.Y - high * 0.42f, 0, H - high) * Scale,
            wide * Scale,
            high * Scale
        );
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        surface.Canvas.DrawImage(Whole, from, SKRect.Create(width, height), new SKSamplingOptions(SKCubicResampler.Mitchell));
        return new(surface.Snapshot(), perUnit, width * 0.13f);
    }

    public void Dispose()
    {
        Whole.Dispose();
        Person.Dispose();
    }
}
