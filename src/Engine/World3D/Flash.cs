/*
 * Queues one draw in the front phase, passing its colour to the shader as the only value.
 */
namespace Engine;

/// <summary>A colour over a camera's whole picture.</summary>
public sealed class Flash : Visual
{
    static readonly Shader Cover = new("flash");
    Color color;

    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    protected internal override void Draw(WorldView view)
    {
        // At alpha 0 the cover would be invisible, so no draw is queued.
        if (color.A > 0)
            view.Add(Phase.Front, Cover, null, null, 0, 4, 1, [new(color.R, color.G, color.B, color.A)]);
    }
}
