namespace Engine;

/// <summary>A coloured ring on the ground below its object.</summary>
public sealed class GroundRing(float radius, Color color) : Visual
{
    protected internal override void Draw(WorldView view) => view.Spots.AddRing(Transform.Position, radius, color);
}
