namespace QV.ADV;

/// <summary>The view of one layer. The layer's characters are its children, and it moves and scales them as a camera would.</summary>
public sealed class AdvCamera : Component
{
    /// <summary>Canvas units for one stage unit while nothing is zoomed.</summary>
    public const float CanvasUnits = AdvConfig.RenderTextureSize / (2 * AdvConfig.DEFAULT_ANIM2D_CAMERA_SIZE);

    /// <summary>The point of the stage in the middle of the view.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Smaller is closer.</summary>
    public float Size { get; private set; } = AdvConfig.DEFAULT_ANIM2D_CAMERA_SIZE;

    /// <summary>Where the view shows.</summary>
    public AdvRenderTexture Target
    {
        get => Object.Parent!.Get<AdvRenderTexture>()!;
        set => Object.SetParent(value.Object);
    }

    public void Look(Vector2 position, float size)
    {
        Position = position;
        Size = size;
        float zoom = AdvConfig.DEFAULT_ANIM2D_CAMERA_SIZE / Math.Max(size, 0.05f);
        Transform.LocalScale = new(zoom, zoom, 1);
        Rect.AnchoredPosition = -position * CanvasUnits * zoom;
    }

    /// <summary>Draws the characters by their sorting order, the highest in front.</summary>
    public void Sort()
    {
        foreach (var character in Object.Children.OrderBy(static child => child.Get<A2DModelCore>()!.SortingOrder).ToArray())
            character.Place = int.MaxValue;
    }
}
