namespace QV.Tools;

/// <summary>The common looks of small test scenes.</summary>
static class ToolKit
{
    /// <summary>Ground and title, a line that says what to try, and an area of 1752 x 852 for the parts. Dialogs get a canvas above it.</summary>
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
