using System.Text.Json;

namespace Tarnwick;

/// <summary>Drawn figures travel as a template entry, beside it their numbers, their page of pictures and their moves.</summary>
static class FigureReader
{
    const string Factory = "Figure";

    public static bool IsFigure(BundleEntry entry) =>
        entry.Kind == EntryKind.Template && TemplateContent.Read(entry.Content).Factory == Factory;

    /// <summary>Fails with <see cref="InvalidDataException"/> when a part is missing or torn.</summary>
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
            throw new InvalidDataException("The figure is torn", fault);
        }
    }
}
