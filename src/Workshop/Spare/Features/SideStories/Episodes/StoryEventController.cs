using static QV.QVConstants.Story.Event;

namespace QV.Story;

/// <summary>Both lists of the event stories in one scene. Arguments: view, part, chapter, previous scene, event.</summary>
public sealed class StoryEventController(StoryCanvasGroupFade views, StoryEventEpisodeView events, StoryEventEpisodeSelectView episodes)
    : StoryControllerBase(views, SceneConstants.STORY_EVENT, ROUTE_STORY_EVENT_SCENE_TYPE)
{
    StoryEventArgs selection = new();

    bool IsSection => SceneType == (int)EEventSceneType.Section;

    protected override int InitTransition(object[] args)
    {
        OnTap(events.Chosen, ShowEpisodes);
        if (args is [int type, int part, int chapter, string previous, int eventId, ..])
        {
            selection = new(part, chapter, eventId);
            PrevScene = previous;
            return type;
        }
        selection = new(Stored(ROUTE_STORY_EVENT_PART, 1), Stored(ROUTE_STORY_EVENT_CHAPTER, 1), Stored(ROUTE_STORY_EVENT_ID, 0));
        return Stored(ROUTE_STORY_EVENT_SCENE_TYPE, (int)EEventSceneType.Chapter);
    }

    void ShowEpisodes(StoryEpisodeCellData banner)
    {
        selection = new(1, 1, banner.Id);
        OnCanvasFadeTransition((int)EEventSceneType.Section);
    }

    protected override Task SwitchViewType()
    {
        StoryEventEpisodeModel.KeepRoute(selection);
        return IsSection ? episodes.Show(selection) : events.Show();
    }

    protected override Task GoBack()
    {
        if (!IsSection)
            return Leave([(int)StoryManager.State.Event]);
        if (SceneTransitioner.Instance.PrevSceneName == SceneConstants.EVENT_DOUBLES_TOP)
            return base.GoBack();
        OnCanvasFadeTransition((int)EEventSceneType.Chapter);
        return Task.CompletedTask;
    }
}
