namespace QV.Story;

/// <summary>The episodes of one event.</summary>
public sealed class StoryEventEpisodeSelectPresenter(StoryEventEpisodeSelectView view) : MenuSceneBase
{
    protected override Task Initialize() => view.Show(ArgsAs<StoryEventArgs>());
}
