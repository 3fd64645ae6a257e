/*
 * Moves and sizes rectangles by rewriting their anchored position, anchors, pivot and size delta.
 * Stretched takes its anchors from SetAnchor and is the base of setFullSize, which Pin uses to
 * measure the parent for the four edge methods. Along a stretched axis the size delta is the
 * excess over the parent, along another axis the size itself.
 */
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
        // A border of (20, 10) adds 20 to the width and 10 to the height in total, not on each
        // side.
        rect.SizeDelta = boarderSize;
    }

    /// <summary>
    /// Looks at the anchors alone and compares them exactly, so a border or an offset does not
    /// matter.
    /// </summary>
    public static bool IsStretchedX(this RectTransform rect) => (rect.AnchorMin.X, rect.AnchorMax.X) == (0, 1);

    public static bool IsStretchedY(this RectTransform rect) => (rect.AnchorMin.Y, rect.AnchorMax.Y) == (0, 1);

    public static bool IsStretchedXY(this RectTransform rect) => rect.IsStretchedX() && rect.IsStretchedY();

    /// <summary>Changes the size around the pivot, whatever the anchors are.</summary>
    public static void setSize(this RectTransform rect, Vector2 newSize) => rect.SizeDelta += newSize - rect.Size;

    /// <summary>Covers the parent.</summary>
    public static RectTransform setFullSize(this RectTransform rect)
    {
        rect.Stretched();
        rect.Pivot = new(0.5f);
        return rect;
    }

    // Each of these covers a part of the parent from one of its edges; a rate of 1 covers all of it.

    public static void setSizeFromLeft(this RectTransform rect, float rate) => rect.Pin(new(0, 0), new(0, 1), new(0, 1), new(rate, 0));

    public static void setSizeFromRight(this RectTransform rect, float rate) => rect.Pin(new(1, 0), new(1, 1), new(1, 1), new(rate, 0));

    public static void setSizeFromTop(this RectTransform rect, float rate) => rect.Pin(new(0, 1), new(1, 1), new(0, 1), new(0, rate));

    public static void setSizeFromBottom(this RectTransform rect, float rate) => rect.Pin(new(0, 0), new(1, 0), new(0, 0), new(0, rate));

    /// <summary>
    /// The axis with rate 0 keeps following the parent. The other gets a fixed size at the time of
    /// the call: 0.25 from the left of an 800 x 600 parent gives a size delta of (200, 0).
    /// </summary>
    static void Pin(this RectTransform rect, Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot, Vector2 rate)
    {
        // Must be read before the anchors change, while the rectangle still has the parent's size.
        // This call also sets the anchored position to 0, which puts the pivot on the edge.
        var full = rect.setFullSize().Size;
        rect.AnchorMin = anchorMin;
        rect.AnchorMax = anchorMax;
        rect.Pivot = pivot;
        rect.SizeDelta = full * rate;
    }
}
