using QV.Story;

namespace QV.Tools;

/// <summary>Shows both lists of the event stories in a single scene. The game gives each list a scene of its own.</summary>
public sealed class StoryEventHost() : StoryCanvasGroupFade(new StoryEventEpisodeView(), new StoryEventEpisodeSelectView())
{
    public StoryEventController Controller() => new(this, View<StoryEventEpisodeView>(), View<StoryEventEpisodeSelectView>());
}
