/*
 * Lists the event banners and opens the episode list of the tapped one, with part and chapter 1.
 */
namespace QV.Story;

/// <summary>The events that have a story.</summary>
public sealed class StoryEventEpisodePresenter(StoryEventEpisodeView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        OnTap(view.Chosen, static banner => Go(SceneConstants.STORY_EVENT_SECTION, new StoryEventArgs(1, 1, banner.Id)));
        return view.Show();
    }
}
