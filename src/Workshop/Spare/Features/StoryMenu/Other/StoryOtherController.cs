/*
 * Switches between the categories of the other stories and the episodes of one category.
 * InitTransition takes the view and the selection from a route or from stored values. Choosing a
 * category replaces the selection and requests a fade; SwitchViewType then stores the selection
 * and fills the view that SceneType names.
 */
using static QV.QVConstants.Story.Other;

namespace QV.Story;

/// <param name="View">Null opens the view that was shown last.</param>
public sealed record StoryOtherRouteArgs(
    EOtherSceneType? View = null,
    int Part = 0,
    int Chapter = 0,
    string PrevScene = SceneConstants.STORY,
    int Category = 0
) : SceneArgs;

/// <summary>Both lists of the other stories in one scene.</summary>
public sealed class StoryOtherController(StoryCanvasGroupFade views, StoryOtherEpisodeView categories, StoryOtherEpisodeSelectView episodes)
    : StoryControllerBase(views, SceneConstants.STORY_OTHER, ROUTE_STORY_OTHER_SCENE_TYPE)
{
    StoryOtherArgs selection = new();

    protected override int InitTransition()
    {
        OnTap(categories.Chosen, ShowEpisodes);
        // A route without a View is ignored, PrevScene included. The stored values then apply,
        // with part 1, chapter 1, id 0 and the category list as defaults.
        if (ArgsAs<StoryOtherRouteArgs>() is { View: { } type } route)
        {
            selection = new(route.Part, route.Chapter, route.Category);
            PrevScene = route.PrevScene;
            return (int)type;
        }
        selection = new(Stored(ROUTE_STORY_OTHER_PART, 1), Stored(ROUTE_STORY_OTHER_CHAPTER, 1), Stored(ROUTE_STORY_OTHER_ID, 0));
        return Stored(ROUTE_STORY_OTHER_SCENE_TYPE, (int)EOtherSceneType.Chapter);
    }

    void ShowEpisodes(StoryEpisodeCellData category)
    {
        // The model derives the whole selection from the category's id. This must happen before
        // the fade, because SwitchViewType reads the selection.
        selection = StoryOtherEpisodeModel.SelectionOf(category.Id);
        OnCanvasFadeTransition((int)EOtherSceneType.Section);
    }

    protected override Task SwitchViewType()
    {
        StoryOtherEpisodeModel.KeepRoute(selection);
        return SceneType == (int)EOtherSceneType.Section ? episodes.Show(selection) : categories.Show();
    }

    protected override Task GoBack()
    {
        // Only the episode list has a view to return to; from the categories, going back leaves
        // the scene.
        if (SceneType != (int)EOtherSceneType.Section)
            return Leave(new StoryTopArgs((int)StoryManager.State.Other));
        OnCanvasFadeTransition((int)EOtherSceneType.Chapter);
        return Task.CompletedTask;
    }
}
