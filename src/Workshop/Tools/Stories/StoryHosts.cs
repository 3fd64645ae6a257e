using QV.Story;

namespace QV.Tools;

// Developer scenes that show the lists of one kind of story in a single scene. The game gives each list a scene of its own.

public sealed class StoryCardHost() : StoryCanvasGroupFade(new StoryCharacterEpisodeView(), new StoryCharacterEpisodeSelectView())
{
    public StoryCardController Controller() => new(this, View<StoryCharacterEpisodeView>(), View<StoryCharacterEpisodeSelectView>());
}

/// <summary>Its button covers the current view, and uncovers it again.</summary>
public sealed class StoryOtherHost() : StoryCanvasGroupFade(new StoryOtherEpisodeView(), new StoryOtherEpisodeSelectView())
{
    readonly QVButton cover = Button("Cover", "Cover");

    protected override SceneObject Build()
    {
        OnTap(cover, Cover);
        return base.Build().AddChild(cover.At(BottomLeft, 36, 36, 180, 72));
    }

    async Task Cover()
    {
        FadeOut(Shown, static () => { });
        await Wait.While(() => IsFading, Lifetime);
        FadeIn(Shown, static () => { });
    }

    public StoryOtherController Controller() => new(this, View<StoryOtherEpisodeView>(), View<StoryOtherEpisodeSelectView>());
}

public sealed class StoryCrossHost()
    : StoryCanvasGroupFade(new StoryCrossEpisodeView(), new StoryCrossEpisodeCharacterView(), new StoryCrossEpisodeSelectView())
{
    public StoryCrossController Controller() =>
        new(this, View<StoryCrossEpisodeView>(), View<StoryCrossEpisodeCharacterView>(), View<StoryCrossEpisodeSelectView>());
}
