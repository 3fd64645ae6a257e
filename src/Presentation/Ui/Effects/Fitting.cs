namespace QV.UI;

/// <summary>Limits the width of its object in very wide windows, so that the parts of a screen stay together.</summary>
public sealed class LandscapeLayoutAdjuster : Component, ILayout
{
    const float SCREEN_LIMITED_ASPECT_RATIO_H = 2.1653333f;

    public Vector2 PreferredSize => Vector2.Zero;

    /// <summary>The margin at both sides for a canvas of this size.</summary>
    public static float MarginFor(Vector2 canvas) => Math.Max((canvas.X - canvas.Y * SCREEN_LIMITED_ASPECT_RATIO_H) / 2, 0);

    public void Arrange()
    {
        if (Object.Parent?.Transform is RectTransform frame)
            Rect.Insets = Rect.Insets with { Left = MarginFor(frame.Size), Right = MarginFor(frame.Size) };
    }
}

/// <summary>Moves decoration up while the window is nearly as high as wide.</summary>
public sealed class NavyBackAdjuster : Component, ILayout
{
    const float PAD_BORDER_RATIO = 1.432f;
    float shift;

    public required IReadOnlyList<SceneObject> ShiftObjects { get; init; }
    public required float Offset { get; init; }

    public Vector2 PreferredSize => Vector2.Zero;

    public void Arrange()
    {
        float wanted = Screen.Size.X > Screen.Size.Y * PAD_BORDER_RATIO ? 0 : Offset;
        foreach (var node in ShiftObjects)
            node.Rect.AnchoredPosition += new Vector2(0, wanted - shift);
        shift = wanted;
    }
}
