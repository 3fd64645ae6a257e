namespace QV.UI;

/// <summary>Marks an empty area around a figure or a thing as round.</summary>
public sealed class RoundArea : Component, IRound, ILateFrame
{
    Func<Vector2>? place;

    /// <summary>What the player sees there. The tutorial shows it without a frame.</summary>
    public SceneObject? Figure { get; set; }

    /// <summary>Lies over a figure from now on, also when the window changes its shape.</summary>
    /// <param name="screenPoint">Where it is on the screen.</param>
    public void Follow(SceneObject figure, Func<Vector2> screenPoint)
    {
        Figure = figure;
        place = screenPoint;
        LateFrame();
    }

    public void LateFrame()
    {
        if (place != null && Figure.Alive() is { IsActiveInTree: true })
            Rect.AnchoredPosition = Screen.ToLocal(place(), Object.Parent!);
    }
}
