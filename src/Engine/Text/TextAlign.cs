namespace Engine;

/// <summary>The position of a text in its rectangle: 0 left or bottom, 0.5 centred, 1 right or top.</summary>
public readonly record struct TextAlign(float X, float Y)
{
    public static readonly TextAlign Left = new(0, 0.5f);
    public static readonly TextAlign Center = new(0.5f, 0.5f);
    public static readonly TextAlign Right = new(1, 0.5f);
    public static readonly TextAlign TopLeft = new(0, 1);
    public static readonly TextAlign Top = new(0.5f, 1);
    public static readonly TextAlign TopRight = new(1, 1);
    public static readonly TextAlign BottomLeft = new(0, 0);
    public static readonly TextAlign Bottom = new(0.5f, 0);
    public static readonly TextAlign BottomRight = new(1, 0);
}

public enum TextFit
{
    /// <summary>The text exceeds the rectangle.</summary>
    Overflow,

    /// <summary>The text size is reduced until the text fits.</summary>
    Shrink,

    /// <summary>The text is cut off and ends in "…".</summary>
    Ellipsis,
}
