namespace QV.Story;

/// <summary>A page with a banner at the left and its episodes at the right. A tap on a row calls the row's <c>Open</c>.</summary>
public class StoryEpisodeSelectView(string name, Func<StorySectionCellBase>? cell = null) : SceneView, IStoryTransition
{
    /// <summary>The width of the column left of the list.</summary>
    protected const float SideWidth = 552;

    /// <summary>The width of the list.</summary>
    protected const float ListWidth = 1224;

    public readonly ListView<StorySectionCellBaseData> Episodes = List<StorySectionCellBaseData>(
        "Episodes",
        cell ?? (static () => new StorySectionCellBase()),
        StorySectionCellBase.Size,
        whenEmpty: Text("STORY_LIST_EMPTY")
    );
    public readonly ImageLoader Place = Picture("Place");

    ImageLoader? banner;

    public StoryTransition.TransitionInfoBase? TransitionInfo { get; set; }

    public virtual StoryTransition.TransitionInfoBase? GetBackTransitionInfo() => null;

    /// <summary>The room above the list, for tabs.</summary>
    protected virtual float HeadRoom => 0;

    /// <summary>The page's parts beside the list. The banner leaves 108 units free below itself.</summary>
    protected virtual INode[] Side() => [StoryFrames.Framed("Banner", banner = Picture("Picture")).At(TopLeft, 48, 6, 456, 642)];

    protected override SceneObject Build()
    {
        // The figure on the menu button reaches a little into the page.
        Episodes.At(Fill).Rect.Insets = (PageWidth - ListWidth, 21, 0, HeadRoom);
        Episodes.EmptyText!.OverPicture();
        return Page(name, [Episodes, .. Side()]).InPlace(Place);
    }

    protected override void OnCreated() => OnTap(Episodes.Tapped, row => row.Open(Lifetime));

    public Task SetViewImage(string path) => banner?.LoadImage(path) ?? Task.CompletedTask;
}
