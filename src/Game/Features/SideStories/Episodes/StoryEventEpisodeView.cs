/*
 * Presents the event banners in two lines, with scroll arrows only from ScrollArrowViewNum events
 * on.
 */
namespace QV.Story;

public sealed class StoryEventEpisodeView() : StoryEpisodeBaseView("StoryEvent", new(798, 312), lines: 2)
{
    protected override float Drop => 12;

    public Task Show()
    {
        var events = StoryEventEpisodeModel.GetEpisodeViewCellDataList();
        SetViewArrowImage(events.Count >= QVConstants.Story.ScrollArrowViewNum);
        return Present(events, StoryFrames.PlaceOf(0));
    }
}
