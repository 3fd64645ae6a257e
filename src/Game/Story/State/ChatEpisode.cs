namespace QV.Story;

/// <summary>Reads an episode that plays in the messenger, not in the story scene.</summary>
public sealed class ChatEpisode
{
    /// <summary>Loads a chat script, plays it and ends when the window is closed. It is cancelled when the chat was not shown.</summary>
    public delegate Task Player(string title, string advResource, CancellationToken token);

    public static ChatEpisode Instance => App.Current.Single<ChatEpisode>();

    /// <summary>The messenger fills it at start.</summary>
    public Player Play { get; set; } = static (_, _, _) => Task.FromCanceled(new(canceled: true));

    /// <summary>Plays the episode that is selected in <see cref="StoryDataController"/>. A first reading is rewarded.</summary>
    public async Task Read(CancellationToken token)
    {
        var state = StoryDataController.Instance;
        var mode = state.ReadStoryMode;
        var info = state.StoryInfo!;
        await Play(info.Title, info.AdvResourcesPath, token);
        if (!QVConstants.Story.IsAlreadyPrevReadScenario((StoryType)mode, info.StoryId))
            return;
        bool wasRead = state.IsReadStory(mode, info.StoryId);
        // Only an event's episodes are reported at every reading.
        if (wasRead && mode != StoryManager.Mode.Event)
            return;
        if ((await StoryProxy.Instance.StoryEndRequest((StoryType)mode, info.StoryId, token)).IsOk && !wasRead)
            await StoryDialogExecutor.OnAdvResultDialog(token);
    }
}
