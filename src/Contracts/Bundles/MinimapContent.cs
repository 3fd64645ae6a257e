using System.Text.Json;

namespace Tarnwick;

/// <param name="Icon">The load path of a picture, or empty.</param>
/// <param name="Arrow">-1 for none, else from 0: top, top right, top left, right, left, bottom right, bottom left, bottom.</param>
public sealed record MinimapPlayer(string Icon, string Name, int Number, float X, float Y, int Arrow, float ArrowAlpha);

/// <summary>The data of a minimap in a story. Positions are canvas units from the middle of the court.</summary>
public sealed record MinimapContent(
    string Name,
    MinimapPlayer[] Players,
    float BallX,
    float BallY,
    string BallIcon = "",
    string Background = ""
)
{
    static readonly JsonSerializerOptions Format = new(JsonSerializerOptions.Web)
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    public string Write() => JsonSerializer.Serialize(this, Format);

    /// <summary>Null when the text is damaged.</summary>
    public static MinimapContent? Read(string text)
    {
        try
        {
            return
                JsonSerializer.Deserialize<MinimapContent>(text, Format) is { } content
                && content.Players.All(static player => player != null)
                ? content
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
