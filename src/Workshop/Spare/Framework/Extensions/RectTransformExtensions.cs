namespace QV.Extensions;

/// <summary>Usual anchors for a rectangle in its parent.</summary>
public enum AnchorPresets
{
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottonCenter,
    BottomRight,
    BottomStretch,
    VertStretchLeft,
    VertStretchRight,
    VertStretchCenter,
    HorStretchTop,
    HorStretchMiddle,
    HorStretchBottom,
    StretchAll,
}

/// <summary>Anchors rectangles by presets.</summary>
public static class RectTransformExtensions
{
    /// <summary>The lower and the upper anchor of each preset.</summary>
    static readonly (Vector2 Min, Vector2 Max)[] Anchors =
    [
        (new(0, 1), new(0, 1)),
        (new(0.5f, 1), new(0.5f, 1)),
        (new(1, 1), new(1, 1)),
        (new(0, 0.5f), new(0, 0.5f)),
        (new(0.5f, 0.5f), new(0.5f, 0.5f)),
        (new(1, 0.5f), new(1, 0.5f)),
        (new(0, 0), new(0, 0)),
        (new(0.5f, 0), new(0.5f, 0)),
        (new(1, 0), new(1, 0)),
        (new(0, 0), new(1, 0)),
        (new(0, 0), new(0, 1)),
        (new(1, 0), new(1, 1)),
        (new(0.5f, 0), new(0.5f, 1)),
        (new(0, 1), new(1, 1)),
        (new(0, 0.5f), new(1, 0.5f)),
        (new(0, 0), new(1, 0)),
        (new(0, 0), new(1, 1)),
    ];

    /// <summary>Anchors the rectangle by a preset, with an offset from there. For an unknown preset, only the offset changes.</summary>
    public static void SetAnchor(this RectTransform rect, AnchorPresets allign, float offsetX = 0, float offsetY = 0)
    {
        rect.AnchoredPosition = new(offsetX, offsetY);
        if (Enum.IsDefined(allign))
            (rect.AnchorMin, rect.AnchorMax) = Anchors[(int)allign];
    }
}
