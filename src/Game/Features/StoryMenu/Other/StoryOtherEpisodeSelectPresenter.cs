/*
 * Shows the open episodes of the category given in the scene arguments beside that category's
 * banner; no tap is handled here, because each cell carries the action that starts its own story.
 */
namespace QV.Story;

public sealed class StoryOtherEpisodeSelectView() : StoryEpisodeSelectView("StoryOtherSection")
{
    public override StoryTransition.TransitionInfoBase GetBackTransitionInfo() => new();

    public Task Show(StoryOtherArgs selection)
    {
        Episodes.Show(StoryOtherEpisodeModel.CreateSelectViewCellDataList(selection));
        return Task.WhenAll(
            SetViewImage(AssetDataLoad.GetOtherBannerImagePath(selection.Category)),
            Place.LoadImage(StoryFrames.PlaceOf(0))
        );
    }
}

/// <summary>The episodes of one category.</summary>
public sealed class StoryOtherEpisodeSelectPresenter(StoryOtherEpisodeSelectView view) : MenuSceneBase
{
    protected override Task Initialize() => view.Show(ArgsAs<StoryOtherArgs>());
}
