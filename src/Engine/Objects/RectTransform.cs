namespace Engine;

/// <summary>
/// A rectangle on the canvas. Its corners are relative to two anchors, given as fractions of the parent's rectangle from the bottom left
/// (0, 0) to the top right (1, 1). Position and size are added to them.
/// </summary>
public sealed class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f);
    Vector2 anchorMax = new(0.5f);
    Vector2 pivot = new(0.5f);
    Vector2 anchoredPosition;
    Vector2 sizeDelta = new(100);
    float depth;

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// <summary>The point of the rectangle that is placed, and about which it turns and grows.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>The position of the pivot relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Set(ref anchoredPosition, value);
    }

    /// <summary>The difference between the rectangle's size and the distance of its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    public Vector2 Size
    {
        get => AnchorSize * (anchorMax - anchorMin) + sizeDelta;
        set => SizeDelta = value - AnchorSize * (anchorMax - anchorMin);
    }

    public float Width
    {
        get => Size.X;
        set => Size = new(value, Size.Y);
    }

    public float Height
    {
        get => Size.Y;
        set => Size = new(Size.X, value);
    }

    /// <summary>The rectangle in the object's own coordinates, whose origin is the pivot.</summary>
    public Rect Area
    {
        get
        {
            var size = Size;
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Distances of the left, bottom, right and top edges from the anchors, counted inwards.</summary>
    public (float Left, float Bottom, float Right, float Top) Insets
    {
        get
        {
            var low = anchoredPosition - pivot * sizeDelta;
            var high = low + sizeDelta;
            return (low.X, low.Y, -high.X, -high.Y);
        }
        set
        {
            SizeDelta = new(-value.Left - value.Right, -value.Bottom - value.Top);
            AnchoredPosition = new Vector2(value.Left, value.Bottom) + pivot * sizeDelta;
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(Rest + anchoredPosition, depth);
        set
        {
            Set(ref depth, value.Z);
            AnchoredPosition = new Vector2(value.X, value.Y) - Rest;
        }
    }

    RectTransform? Frame => Above as RectTransform;
    Vector2 AnchorSize => Frame?.Size ?? Vector2.Zero;

    /// <summary>The pivot's position, relative to the parent's pivot, when <see cref="AnchoredPosition"/> is zero.</summary>
    Vector2 Rest
    {
        get
        {
            if (Frame is not { } frame)
                return Vector2.Zero;
            return frame.Size * (anchorMin + (anchorMax - anchorMin) * pivot - frame.pivot);
        }
    }

    /// <summary>Covers the whole parent.</summary>
    public void Stretch(float inset = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        Insets = (inset, inset, inset, inset);
    }

    /// <summary>True when a point of the object's own coordinates lies inside the rectangle.</summary>
    public bool Contains(Vector2 local) => Area.Contains(local);
}
