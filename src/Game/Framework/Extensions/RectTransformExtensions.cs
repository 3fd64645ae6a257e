/*
 * Places rectangles by anchor presets and moves them by absolute or relative positions. SetAnchor
 * looks up the anchors of a preset in a table that runs in the order of the enum, and Stretched
 * builds on it. The IsStretched checks read the anchors back, whoever has set them.
 */
namespace QV.Extensions;

/// <summary>The usual places on which a rectangle hangs inside its parent.</summary>
public enum AnchorPresets
{
    /// <summary>
    /// The values serve as indexes into Anchors. A preset that is added, removed or moved here
    /// needs the same change in that table, or the presets after it get the wrong anchors.
    /// </summary>
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottonCenter,
    BottomRight,
    /// <summary>
    /// Has the same anchors as HorStretchBottom: from (0, 0) to (1, 0).
    /// </summary>
    BottomStretch,
    VertStretchLeft,
    VertStretchRight,
    VertStretchCenter,
    HorStretchTop,
    HorStretchMiddle,
    HorStretchBottom,
    StretchAll,
}

/// <summary>Anchors and positions of rectangles on the canvas.</summary>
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

    /// <summary>Hangs the rectangle on a preset, this far from it. An unknown preset only moves it.</summary>
    public static void SetAnchor(this RectTransform rect, AnchorPresets allign, float offsetX = 0, float offsetY = 0)
    {
        rect.AnchoredPosition = new(offsetX, offsetY);
        // The check keeps a number outside the enum, such as 17, from reading past the end of the
        // table.
        if (Enum.IsDefined(allign))
            (rect.AnchorMin, rect.AnchorMax) = Anchors[(int)allign];
    }

    public static void SetAnchorPosition(this RectTransform rect, float x, float y) => rect.AnchoredPosition = new(x, y);

    /// <summary>
    /// The position is a struct, so a changed copy is written back as a whole; Y keeps its value.
    /// </summary>
    public static void SetAnchorPositionX(this RectTransform rect, float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };

    public static void SetAnchorPositionY(this RectTransform rect, float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };

    public static void AddAnchorPosition(this RectTransform rect, float dx, float dy) => rect.AnchoredPosition += new Vector2(dx, dy);

    public static void AddAnchorPositionX(this RectTransform rect, float dx) => rect.AddAnchorPosition(dx, 0);

    public static void AddAnchorPositionY(this RectTransform rect, float dy) => rect.AddAnchorPosition(0, dy);

    /// <summary>Fills the parent, larger than it by the border.</summary>
    public static void Stretched(this RectTransform rect, Vector2 boarderSize = default, Vector2 anchoredPosition = default)
    {
        // Sets both anchors and the offset; with the defaults, offset and border are zero and the
        // rectangle is as large as its parent.
        rect.SetAnchor(AnchorPresets.StretchAll, anchoredPosition.X, anchoredPosition.Y);
        rect.SizeDelta = boarderSize;
    }

    /// <summary>
    /// Compares exactly: HorStretchTop, with X from 0 to 1, counts, while anchors from 0.1 to 0.9
    /// do not.
    /// </summary>
    public static bool IsStretchedX(this RectTransform rect) => (rect.AnchorMin.X, rect.AnchorMax.X) == (0, 1);

    public static bool IsStretchedY(this RectTransform rect) => (rect.AnchorMin.Y, rect.AnchorMax.Y) == (0, 1);

    public static bool IsStretchedXY(this RectTransform rect) => rect.IsStretchedX() && rect.IsStretchedY();
}
