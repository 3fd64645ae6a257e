namespace QV.Extensions;

/// <summary>Positions of rectangles on the canvas, relative to their anchors.</summary>
public static class RectTransformExtension
{
    public static void SetAnchorPosition(this RectTransform rect, float x, float y) => rect.AnchoredPosition = new(x, y);

    public static void SetAnchorPositionX(this RectTransform rect, float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };

    public static void SetAnchorPositionY(this RectTransform rect, float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };

    public static void AddAnchorPosition(this RectTransform rect, float dx, float dy) => rect.AnchoredPosition += new Vector2(dx, dy);

    public static void AddAnchorPositionX(this RectTransform rect, float dx) => rect.AddAnchorPosition(dx, 0);

    public static void AddAnchorPositionY(this RectTransform rect, float dy) => rect.AddAnchorPosition(0, dy);

    /// <summary>Fills the parent and exceeds it by the border.</summary>
    public static void Stretched(this RectTransform rect, Vector2 boarderSize = default, Vector2 anchoredPosition = default)
    {
        rect.SetAnchor(AnchorPresets.StretchAll, anchoredPosition.X, anchoredPosition.Y);
        rect.SizeDelta = boarderSize;
    }

    public static bool IsStretchedX(this RectTransform rect) => (rect.AnchorMin.X, rect.AnchorMax.X) == (0, 1);

    public static bool IsStretchedY(this RectTransform rect) => (rect.AnchorMin.Y, rect.AnchorMax.Y) == (0, 1);

    public static bool IsStretchedXY(this RectTransform rect) => rect.IsStretchedX() && rect.IsStretchedY();
}
