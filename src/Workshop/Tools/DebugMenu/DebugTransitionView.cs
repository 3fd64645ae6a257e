/*
 * Lays out the index as one scrolling page. For each group, Build puts a band with its name at the
 * left and its scenes beside it in rows of three, and adds up y, which ends as the height of the
 * scrolled content. Cell makes a button and also records it with its entry, so Buttons is filled,
 * and List is set, only once Build has run.
 */
namespace QV.Tools;

/// <summary>A developers' scene in the index.</summary>
/// <param name="Purpose">A short description.</param>
public sealed record IndexEntry(string Name, string Purpose, Func<SceneArgs>? Args);

/// <summary>The developers' scenes of one feature.</summary>
public sealed record IndexGroup(string Name, IReadOnlyList<IndexEntry> Scenes);

/// <summary>A button for each developers' scene, grouped by feature.</summary>
public sealed class DebugTransitionView(IReadOnlyList<IndexGroup> groups) : SceneView
{
    const int Columns = 3;
    const float Heading = 330;
    const float Gap = 15;
    static readonly Vector2 CellSize = new(456, 102);
    readonly List<(QVButton Button, IndexEntry Scene)> buttons = [];

    public IReadOnlyList<(QVButton Button, IndexEntry Scene)> Buttons => buttons;
    public ScrollView List { get; private set; } = null!;

    protected override SceneObject Build()
    {
        var content = Group("Content");
        float y = 6f;
        foreach (var group in groups)
        {
            content.AddChild(Band(group.Name, group.Name).At(TopLeft, 0, y + 27, h: 48));
            foreach (var (i, scene) in group.Scenes.Index())
            {
                // The remainder is the column and the whole quotient the row: index 4 is column 1
                // of row 1, so its offset is (471, 117).
                var place = new Vector2(i % Columns, i / Columns) * (CellSize + new Vector2(Gap));
                content.AddChild(Cell(scene).At(TopLeft, Heading + place.X, y + place.Y, CellSize.X, CellSize.Y));
            }
            // Rounds the rows up: 4 scenes need (4 + 2) / 3 = 2 rows, so y grows by 2 * 117 + 15 =
            // 249.
            y += (group.Scenes.Count + Columns - 1) / Columns * (CellSize.Y + Gap) + Gap;
        }
        List = Scroll("Scenes", content.At(TopLeft, w: Heading + Columns * (CellSize.X + Gap), h: y));
        return Group("DebugTransition", Image("Ground", Parts.Ground).At(Fill), List.At(Fill, 66, 30));
    }

    QVButton Cell(IndexEntry scene)
    {
        var button = Area(scene.Name, Parts.Panel(24, 1));
        button.Object.AddChild(Line("Name", scene.Name, Face.Lead).At(TopLeft, 27, 9, CellSize.X - 54, 45));
        button.Object.AddChild(Line("Purpose", scene.Purpose, Face.Small, Tone.Muted).At(TopLeft, 27, 54, CellSize.X - 54, 36));
        buttons.Add((button, scene));
        return button;
    }
}
