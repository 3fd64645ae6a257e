/*
 * Sets a graphic's colour, or does nothing when Alive returns null.
 */
namespace Scenario.Scripts.Extensions;

public static class UIGraphicExtension
{
    public static void SetColor(this Graphic? graphic, Color color) => graphic.Alive()?.Color = color;
}
