/*
 * Holds fixed colours as channels from 0 to 1, which the short log methods pass to LogUtil.Log to
 * be written as hex in the line's tag.
 */
namespace Performances;

/// <summary>The colours of debug lines.</summary>
public static class ColorUtil
{
    public static readonly Color Cyan = new(0, 1, 1, 1);
    /// <summary>
    /// Each channel becomes 0.5 * 255 = 127.5, rounded to 128, so the tag reads #808080.
    /// </summary>
    public static readonly Color Grey = new(0.5f, 0.5f, 0.5f, 1);
    public static readonly Color Magenta = new(1, 0, 1, 1);
    public static readonly Color Red = new(1, 0, 0, 1);
    public static readonly Color Yellow = new(1, 235 / 255f, 4 / 255f, 1);
    public static readonly Color Black = new(0, 0, 0, 1);
    public static readonly Color White = new(1, 1, 1, 1);
    public static readonly Color Green = new(0, 1, 0, 1);
    public static readonly Color Blue = new(0, 0, 1, 1);
    public static readonly Color Orange = new(1, 117.5f / 255, 2 / 255f, 1);
    public static readonly Color Purple = new(0.5f, 0, 0.5f, 1);
}
