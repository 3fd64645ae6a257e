using System.Text.Json;

namespace Performances;

/// <summary>One layer of a place; its picture is the bundle's entry of the same name.</summary>
/// <param name="Depth">0 stands still, 1 moves with the players, more is nearer than they.</param>
public sealed record PlaceLayer(string Name, float Depth);

/// <summary>
/// A place where small figures stand, told from the top left of its picture: the band for their feet, how large they look at
/// its far and near edge, the light that falls on them and how far it throws their shadows.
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
    /// <summary>Fails with <see cref="InvalidDataException"/> when the text is torn.</summary>
    public static PlaceContent Read(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<PlaceContent>(text, JsonSerializerOptions.Web)
                ?? throw new InvalidDataException("The place is empty");
        }
        catch (JsonException fault)
        {
            throw new InvalidDataException("The place is torn", fault);
        }
    }
}
