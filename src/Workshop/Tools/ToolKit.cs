namespace QV.Tools;

/// <summary>The common layout of small test scenes.</summary>
static class ToolKit
{
    /// <summary>A page with title, a hint, and an area of 1752 x 852 units for the parts. Dialogs have a canvas above it.</summary>
    public static SceneObject ToolPage(string title, string hint, params INode[] parts)
    {
        var area = Placement.Group("Area", [.. parts.Where(static part => part is not DialogBase)]);
        area.Rect.Insets = (84, 48, 84, 180);
        return Placement.Group(
            title,
            [
                Image("Ground", Parts.Ground).At(Edge.Fill),
                Band("Title", title).At(Edge.TopLeft, 84, 30, h: 66),
                Line("Hint", hint, Face.Lead, Tone.Muted).At(Edge.TopLeft, 90, 114, 1740, 48),
                area,
                DialogLayer([.. parts.OfType<DialogBase>()]),
            ]
        );
    }
}
