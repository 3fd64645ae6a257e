using System.Text.Json;

namespace Tarnwick;

/// <summary>
/// Reads drawn figures. A figure is a template entry; its proportions, its page of pictures and its motions are further entries of the
/// bundle.
/// </summary>
static class FigureReader
{
    const string Factory = "Figure";

    public static bool IsFigure(BundleEntry entry) =>
        entry.Kind == EntryKind.Template && TemplateContent.Read(entry.Content).Factory == Factory;

    /// <summary>Throws <see cref="InvalidDataException"/> when a part is missing or damaged.</summary>
    public static FigureSource Read(Bundle bundle)
    {
        try
        {
            return new(
                FigureModel.Read(bundle["figure"].Content.Span),
                AssetReaders.ReadSprite(bundle["page"]),
                FigureMoves.Read(bundle["moves"].Text)
            );
        }
        catch (Exception fault) when (fault is JsonException or KeyNotFoundException or FormatException)
        {
            throw new InvalidDataException("The figure is damaged", fault);
        }
    }
}
