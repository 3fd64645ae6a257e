using System.Text.Json;

namespace Performances;

/// <summary>One layer of a place; its picture is the bundle's entry of the same name.</summary>
/// <param name="Depth">How fast the layer scrolls: 0 does not move, 1 moves with the players, more is nearer than they are.</param>
public sealed record PlaceLayer(string Name, float Depth);

/// <summary>
/// The description of a place for small figures, in units from the top left of its picture: the area for their feet, their size at its near
/// and far edge, the light, and the length of their shadows.
/// </summary>
public sealed record PlaceContent(
    float Width,
    float Height,
    float Far,
    float Near,
    float FarSize,
    float NearSize,
    string Light,
    string Shadow,
    float ThrowX,
    float ThrowY,
    PlaceLayer[] Layers
)
{
    /// <summary>Throws <see cref="InvalidDataException"/> when the text is damaged.</summary>
    public static PlaceContent Read(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<PlaceContent>(text, JsonSerializerOptions.Web)
                ?? throw new InvalidDataException("The place is empty");
        }
        catch (JsonException fault)
        {
            throw new InvalidDataException("The place is damaged", fault);
        }
    }
}
