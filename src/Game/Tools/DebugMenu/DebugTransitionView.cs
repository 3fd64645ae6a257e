/*
 * Lists the developers' scenes as buttons in a scrolling grid, grouped by feature. Build walks
 * through the groups with a running y, puts a heading above each and lets Cell make the buttons.
 * Cell also records each button with its scene in Buttons, from which the owner can wire the taps.
 * That list is empty until Build has run.
 */
namespace QV.Tools;

/// <summary>A developers' scene as the index shows it.</summary>
/// <param name="Purpose">What it is for, in a few words.</param>
public sealed record ToolScene(string Name, string Purpose, Func<object[]> Args);

/// <summary>The developers' scenes of one feature.</summary>
public sealed record ToolGroup(string Name, IReadOnlyList<ToolScene> Scenes);

/// <summary>Every developers' scene as a button, below the name of its feature.</summary>
public sealed class DebugTransitionView(IReadOnlyList<ToolGroup> groups) : SceneView
{
    const int Columns = 3;
    const float Heading = 78,
        Gap = 18;
    static readonly Vector2 CellSize = new(576, 108);
    readonly List<(QVButton Button, ToolScene Scene)> buttons = [];

    public IReadOnlyList<(QVButton Button, ToolScene Scene)> Buttons => buttons;
    public ScrollView List { get; private set; } = null!;

    protected override SceneObject Build()
    {
        var (content, y) = (Group("Content"), 6f);
        foreach (var group in groups)
        {
            content.AddChild(Band(group.Name, group.Name).At(TopLeft, 0, y, h: 54));
            y += Heading;
            // The remainder gives the column and the quotient the row: with three columns, index 4
            // lands in column 1 of row 1, at x = 6 + 594 = 600 and 126 below the group's first
            // row.
            foreach (var (i, scene) in group.Scenes.Index())
                content.AddChild(
                    Cell(scene)
                        .At(TopLeft, 6 + i % Columns * (CellSize.X + Gap), y + i / Columns * (CellSize.Y + Gap), CellSize.X, CellSize.Y)
                );
            // Rounds the rows up: 7 scenes give (7 + 2) / 3 = 3 rows, so y grows by 3 * 126 + 18 =
            // 396. A group without scenes adds just the gap of 18.
            y += (group.Scenes.Count + Columns - 1) / Columns * (CellSize.Y + Gap) + Gap;
        }
        List = Scroll("Scenes", content.At(TopLeft, w: Columns * (CellSize.X + Gap), h: y));
        return Group("DebugTransition", Image("Ground", Parts.Ground).At(Fill), List.At(Center, w: 1830).Below(30, 30));
    }

    QVButton Cell(ToolScene scene)
    {
        var button = Area(scene.Name, Parts.Panel(24, 1));
        button.Object.AddChild(Line("Name", scene.Name, Face.Lead).At(TopLeft, 30, 12, CellSize.X - 60, 45));
        button.Object.AddChild(Line("Purpose", scene.Purpose, Face.Small, Tone.Muted).At(TopLeft, 30, 57, CellSize.X - 60, 36));
        buttons.Add((button, scene));
        return button;
    }
}
