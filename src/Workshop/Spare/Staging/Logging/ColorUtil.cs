namespace Performances;

/// <summary>The colours of debug lines.</summary>
public static class ColorUtil
{
    public static readonly Color Cyan = new(0, 1, 1, 1),
        Grey = new(0.5f, 0.5f, 0.5f, 1),
        Magenta = new(1, 0, 1, 1),
        Red = new(1, 0, 0, 1),
        Yellow = new(1, 235 / 255f, 4 / 255f, 1),
        Black = new(0, 0, 0, 1),
        White = new(1, 1, 1, 1),
        Green = new(0, 1, 0, 1),
        Blue = new(0, 0, 1, 1),
        Orange = new(1, 117.5f / 255, 2 / 255f, 1),
        Purple = new(0.5f, 0, 0.5f, 1);
}
