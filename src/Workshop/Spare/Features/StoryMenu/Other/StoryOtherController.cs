using static QV.QVConstants.Story.Other;

namespace QV.Story;

/// <summary>Both lists of the other stories in one scene. Arguments: view, part, chapter, previous scene, category.</summary>
public sealed class StoryOtherController(StoryCanvasGroupFade views, StoryOtherEpisodeView categories, StoryOtherEpisodeSelectView episodes)
    : StoryControllerBase(views, SceneConstants.STORY_OTHER, ROUTE_STORY_OTHER_SCENE_TYPE)
{
    StoryOtherArgs selection = new();

    protected override int InitTransition(object[] args)
    {
        OnTap(categories.Chosen, ShowEpisodes);
        if (args is [int type, int part, int chapter, string previous, int category, ..])
        {
            selection = new(part, chapter, category);
            PrevScene = previous;
            return type;
        }
        selection = new(Stored(ROUTE_STORY_OTHER_PART, 1), Stored(ROUTE_STORY_OTHER_CHAPTER, 1), Stored(ROUTE_STORY_OTHER_ID, 0));
        return Stored(ROUTE_STORY_OTHER_SCENE_TYPE, (int)EOtherSceneType.Chapter);
    }

    void ShowEpisodes(StoryEpisodeCellData category)
    {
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
        if (SceneType != (int)EOtherSceneType.Section)
            return Leave([(int)StoryManager.State.Other]);
        OnCanvasFadeTransition((int)EOtherSceneType.Chapter);
        return Task.CompletedTask;
    }
}
