/*
 * Switches between the list of event stories and the episodes of one event. InitTransition chooses
 * the first view and the selection, either from the route or from stored values. Later, a chosen
 * banner or a step back asks for a fade to the other view, and SwitchViewType stores the selection
 * and fills the view that SceneType names.
 */
using static QV.QVConstants.Story.Event;

namespace QV.Story;

/// <param name="View">Null opens the view that was shown last.</param>
public sealed record StoryEventRouteArgs(
    EEventSceneType? View = null,
    int Part = 0,
    int Chapter = 0,
    string PrevScene = SceneConstants.STORY,
    int EventId = 0
) : SceneArgs;

/// <summary>Both lists of the event stories in one scene.</summary>
public sealed class StoryEventController(StoryCanvasGroupFade views, StoryEventEpisodeView events, StoryEventEpisodeSelectView episodes)
    : StoryControllerBase(views, SceneConstants.STORY_EVENT, ROUTE_STORY_EVENT_SCENE_TYPE)
{
    StoryEventArgs selection = new();

    bool IsSection => SceneType == (int)EEventSceneType.Section;

    protected override int InitTransition()
    {
        OnTap(events.Chosen, ShowEpisodes);
        // The route counts only if its View is set. Otherwise its other values, PrevScene
        // included, are ignored and the stored ones apply.
        if (ArgsAs<StoryEventRouteArgs>() is { View: { } type } route)
        {
            selection = new(route.Part, route.Chapter, route.EventId);
            PrevScene = route.PrevScene;
            return (int)type;
        }
        selection = new(Stored(ROUTE_STORY_EVENT_PART, 1), Stored(ROUTE_STORY_EVENT_CHAPTER, 1), Stored(ROUTE_STORY_EVENT_ID, 0));
        return Stored(ROUTE_STORY_EVENT_SCENE_TYPE, (int)EEventSceneType.Chapter);
    }

    void ShowEpisodes(StoryEpisodeCellData banner)
    {
        // The selection must change before the fade is requested, because SwitchViewType reads it.
        // Each event starts at part 1 and chapter 1.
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
            return Leave(new StoryTopArgs((int)StoryManager.State.Event));
        // From the episodes, a player who came from the doubles scene goes back by way of the base
        // class. Others return to the event list within this scene.
        if (SceneTransitioner.Instance.PrevSceneName == SceneConstants.EVENT_DOUBLES_TOP)
            return base.GoBack();
        OnCanvasFadeTransition((int)EEventSceneType.Chapter);
        return Task.CompletedTask;
    }
}
