/*
 * Lays out the script picker: tabs above, the list of scripts in the middle, and the selected
 * title with its buttons and switches below. It holds no logic; AdvEditorScene fills the list,
 * reads the two switches and handles the taps.
 */
using QV.ADV;

namespace QV.Tools;

public sealed class AdvEditorSceneView : SceneView
{
    /// <summary>
    /// Made from the same array that the scene indexes, so the number of a chosen tab is also its
    /// category.
    /// </summary>
    public readonly TabBase Categories = Tabs("Categories", [.. AdvEditorScene.Categories.Select(static category => category.Name)]);
    public readonly ListView<AdvScenarioCellData> Scripts = List(
        "Scripts",
        static () => new AdvScenarioCell(),
        new(570, 66),
        columns: 3,
        whenEmpty: "台本はありません"
    );
    public readonly Label SelectScenarioTitleText = Line("SelectedScenario", "", Face.Lead);
    public readonly QVButton AdvSceneButton = Button("AdvScene", "読む", "play", Kind.Go);
    public readonly QVButton DebugLogViewerButton = Button("DebugLogViewer", "ログ", "log");
    public readonly Toggle Local = Choice("Local", "手元の台本", isOn: true);
    public readonly Toggle LocalAnim2D = Choice("LocalAnim2D", "絵を描き直す");
    /// <summary>
    /// Covers the whole page, so it starts invisible and lets taps through to the controls until
    /// the log is toggled.
    /// </summary>
    public readonly CanvasGroup Viewer = Make("Viewer", new CanvasGroup { Alpha = 0, TakesHits = false });

    protected override SceneObject Build()
    {
        Viewer.Object.AddChild(new AdvDebugLogView().Open());
        return Page(
            "AdvEditorScene",
            Categories.At(Top, h: 60),
            Scripts.At(Fill).Below(78),
            Foot(
                SelectScenarioTitleText.At(TopLeft, 6, 0, 1240, 48),
                Across(
                        12,
                        AdvSceneButton.WithSize(300, 90),
                        Local.WithSize(270, 72),
                        LocalAnim2D.WithSize(270, 72),
                        DebugLogViewerButton.WithSize(180, 72)
                    )
                    .Aligned(0)
                    .At(BottomLeft, 0, 0, 1260, 96)
            ),
            Viewer.At(Fill)
        );
    }
}
