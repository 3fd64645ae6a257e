/*
 * Shows one banner for each category of the other stories and, because a tapped banner carries
 * only the category's id, lets the model complete it with part and chapter before the episode
 * screen opens.
 */
namespace QV.Story;

public sealed class StoryOtherEpisodeView() : StoryEpisodeBaseView("StoryOther", Tall)
{
    public Task Show()
    {
        var categories = StoryOtherEpisodeModel.GetEpisodeViewCellDataList();
        SetViewArrowImage(categories.Count >= QVConstants.Story.ScrollArrowViewNum);
        return Present(categories, StoryFrames.PlaceOf(0));
    }
}

/// <summary>The categories of the other stories.</summary>
public sealed class StoryOtherEpisodePresenter(StoryOtherEpisodeView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        OnTap(view.Chosen, static category => Go(SceneConstants.STORY_OTHER_SECTION, StoryOtherEpisodeModel.SelectionOf(category.Id)));
        return view.Show();
    }
}
