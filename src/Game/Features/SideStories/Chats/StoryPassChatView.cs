/*
 * Lays out the chat groups in two columns below a description and a filter button. It builds and
 * exposes the parts but fills none of them: rows, taps and the background picture are left to the
 * code that holds the view.
 */
namespace QV.Story;

public sealed class StoryPassChatView : SceneView
{
    public readonly ListView<StoryPassChatScrollCellData> Groups = List(
        "Groups",
        static () => new StoryPassChatScrollCell(),
        StoryPassChatScrollCell.Size,
        columns: 2,
        whenEmpty: Text("STORY_LIST_EMPTY")
    );
    public readonly QVButton Filter = Button("Filter", Text("COMMON_FILTER"), "filter");
    public readonly StoryPassChatFilterDialog FilterDialog = new();
    public readonly ImageLoader Place = Picture("Place");

    protected override SceneObject Build() =>
        Page(
                "StoryPassChat",
                Tag("Description", Text("STORY_PASSCHAT_SCENE_DESCRIPTION"), Tone.Ink).At(TopLeft, 6, 15, h: 51),
                Filter.At(TopRight, 42, 0, 282, 78),
                Groups.At(Fill).Below(93),
                FilterDialog
            )
            .InPlace(Place);

    /// <summary>
    /// Changes only the look of the button; the rows in Groups stay as they are.
    /// </summary>
    public void SetFilter(bool isFilter) => Filter.Kind = isFilter ? Kind.On : Kind.Plain;
}
