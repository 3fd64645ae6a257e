using QV.Story;

namespace QV.Tools;

/// <summary>Shows both lists of event stories in one scene. The game has a scene for each.</summary>
public sealed class StoryEventHost() : StoryCanvasGroupFade(new StoryEventEpisodeView(), new StoryEventEpisodeSelectView())
{
    public StoryEventController Controller() => new(this, View<StoryEventEpisodeView>(), View<StoryEventEpisodeSelectView>());
}
