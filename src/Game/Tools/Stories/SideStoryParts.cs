/*
 * Shows event logos from a pool and the rows of release conditions. Initialize fills the
 * conditions once and calls Relabel to fill the grid for the first time. Each Relabel flips the
 * flag, gives the logos back and rents a set for the new state.
 */
using QV.Story;
using QV.StoryEvent;

namespace QV.Tools;

public sealed class SideStoryPartsView : SceneView
{
    public readonly SceneObject Logos = Grid(4, new(420, 150), 18);
    public readonly QVButton Relabel = Button("Relabel", "ラベル切り替え");
    public readonly ListView<StoryPassChatReleaseDialogCellData> Conditions = List(
        "Conditions",
        static () => new StoryPassChatReleaseDialogCell(),
        new(1740, 105)
    );

    protected override SceneObject Build() =>
        Page("SideStoryParts", Logos.At(Top, 0, 24, h: 150), Conditions.At(Fill).Below(210), Foot(Relabel.At(Left, 0, 0, 420, 96)));
}

/// <summary>Shows the parts of the event and chat stories that no screen uses: pooled logos, and the rows of release conditions.</summary>
public sealed class SideStoryParts(SideStoryPartsView view) : MenuSceneBase
{
    readonly EventLogoPool pool = new(view.Logos);
    /// <summary>
    /// The logos on loan now, kept so that the next Relabel can return exactly these.
    /// </summary>
    List<EventLogoSlideCell> logos = [];
    /// <summary>
    /// Flipped before use, so the first set is made with true.
    /// </summary>
    bool isViewStatus;

    protected override Task Initialize()
    {
        string[] conditions = [Text("STORY_PASSCHAT_RELEASE_ALL_MENBER_AVERAGE", 3.5), Text("STORY_PASSCHAT_RELEASE_USERBIRTHDAY")];
        view.Conditions.Show(conditions.Select(static text => new StoryPassChatReleaseDialogCellData(text)));
        OnTap(view.Relabel, Relabel);
        Relabel();
        return Task.CompletedTask;
    }

    void Relabel()
    {
        isViewStatus = !isViewStatus;
        logos.ForEach(pool.Return);
        // The spread runs the query at once; kept lazy, it would rent again at each pass.
        logos = [.. EventLogoObjectPoolController.GetCellDataList(isViewStatus).Select(pool.Rent)];
    }
}
