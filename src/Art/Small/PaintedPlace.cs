using System.Text.Json;
using Art.Small.Places;

namespace Art.Small;

/// <summary>
/// One layer of a place. Depth is how much it moves with the camera: 0 for the sky, 1 for the players, more for what is in front of them.
/// </summary>
public sealed record Layer(string Name, float Depth, Action<SKCanvas> Draw);

/// <summary>
/// The part of the picture where figures can stand, measured from the top, and the scale of a figure at its far and near edge.
/// </summary>
public readonly record struct Floor(float Far, float Near, float FarSize = .44f, float NearSize = .61f);

/// <summary>
/// A practice field: its layers from back to front, the floor, the light on the figures, and the direction of their shadows.
/// </summary>
public sealed record PaintedPlace(string Name, Floor Floor, SKColor Light, SKColor Shadow, SKPoint Throw, Layer[] Layers)
{
    /// <summary>The data without the pictures, in the form that the game reads.</summary>
    public string ToText() =>
        JsonSerializer.Serialize(
            new
            {
                Scenery.Width,
                Scenery.Height,
                Floor.Far,
                Floor.Near,
                Floor.FarSize,
                Floor.NearSize,
                Light = Hex(Light),
                Shadow = Hex(Shadow),
                ThrowX = Throw.X,
                ThrowY = Throw.Y,
                Layers = Layers.Select(static layer => new { layer.Name, layer.Depth }),
            },
            JsonSerializerOptions.Web
        );

    static string Hex(SKColor color) => $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}";

    /// <summary>The picture of one layer. It is a little wider than the place, so that the camera may move.</summary>
    public SKImage Paint(Layer layer, float scale)
    {
        var alpha = layer == Layers[0] ? SKAlphaType.Opaque : SKAlphaType.Premul;
        var size = new SKImageInfo(
            (int)((Scenery.Width + 2 * Scenery.Spare) * scale),
            (int)(Scenery.Height * scale),
            SKColorType.Rgba8888,
            alpha
        );
        using var surface = SKSurface.Create(size);
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(Scenery.Spare, 0);
        layer.Draw(surface.Canvas);
        return surface.Snapshot();
    }

    public static PaintedPlace[] All() =>
        [
            SchoolGround.Make(),
            Gym.Make(),
            Beach.Make(),
            WeightRoom.Make(),
            PoolSide.Make(),
            NightCourt.Make(),
            LockerRoom.Make(),
            Stand.Make(),
        ];
}
