/*
 * Shows the episodes of one event beside its banner and scenery. Show fills the list at once and
 * returns the loading of the pictures as its task.
 */
namespace QV.Story;

public sealed class StoryEventEpisodeSelectView() : StoryEpisodeSelectView("StoryEventSection")
{
    readonly ImageLoader eventBannerImage = Picture("Picture");
    readonly ImageLoader scenery = Picture("Picture");

    public override StoryTransition.TransitionInfoBase GetBackTransitionInfo() => new();

    protected override INode[] Side() =>
        [
            StoryFrames.Framed("Banner", eventBannerImage).At(TopLeft, 0, 6, SideWidth, 219),
            StoryFrames.Framed("Scenery", scenery).At(TopLeft, 0, 243, SideWidth, 318),
        ];

    public Task Show(StoryEventArgs selection)
    {
        // Event id 0 still gets its list, but only the background is loaded, as there is no event
        // to take a banner or scenery from.
        CreateScrollView(selection, keepsPlace: false);
        return selection.EventId == 0
            ? Place.LoadImage(StoryFrames.PlaceOf(0))
            : Task.WhenAll(
                eventBannerImage.LoadImage(AssetDataLoad.GetEventStoryBannerImagePath(selection.EventId)),
                scenery.LoadImage(AssetDataLoad.GetEventBackgroundImagePath(selection.EventId)),
                Place.LoadImage(StoryFrames.PlaceOf(0))
            );
    }

    /// <summary>
    /// The refresh action calls this method again, so lock and "new" states are read afresh after a
    /// release or a chat, and the list keeps its place.
    /// </summary>
    void CreateScrollView(StoryEventArgs selection, bool keepsPlace) =>
        Episodes.Show(
            StoryEventEpisodeModel.CreateSelectViewCellDataList(selection, () => CreateScrollView(selection, keepsPlace: true)),
            keepsPlace
        );
}
