namespace Engine;

/// <summary>The window's coordinates for game code, in pixels from the bottom left.</summary>
public static class Screen
{
    static Drawing Drawing => App.Current.Drawing;

    public static int Width => Drawing.Size.Width;
    public static int Height => Drawing.Size.Height;
    public static Vector2 Size => new(Width, Height);
    public static float Density => Drawing.Density;

    /// <summary>The topmost object at this point, in any canvas, that can be hit.</summary>
    public static SceneObject? ObjectAt(Vector2 point)
    {
        for (int i = Drawing.Layers.Count - 1; i >= 0; i--)
            if (
                Drawing.Layers[i] is Canvas { Target: null, TakesHits: true } canvas
                && canvas.ObjectAt(canvas.FromScreen(point)) is { } hit
            )
                return hit;
        return null;
    }

    /// <summary>Converts a screen point to the object's own coordinates.</summary>
    public static Vector2 ToLocal(Vector2 point, SceneObject node)
    {
        var world = node.Canvas?.FromScreen(point) ?? point;
        var local = node.Transform.ToLocal(new(world, node.Transform.Position.Z));
        return new(local.X, local.Y);
    }

    /// <summary>Converts a point in the world to the screen, as the object's canvas shows it.</summary>
    public static Vector2 FromWorld(Vector3 world, SceneObject node) =>
        node.Canvas?.ToScreen(new(world.X, world.Y)) ?? new(world.X, world.Y);
}
