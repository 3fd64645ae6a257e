namespace QV.Story;

/// <summary>Reads an episode that plays in the messenger, not in the story scene.</summary>
public sealed class ChatEpisode
{
    /// <summary>Loads a chat script, plays it and ends when the window is closed. False when the script could not be played.</summary>
    public delegate Task<bool> Player(string title, string advResource, CancellationToken token);

    public static ChatEpisode Instance => App.Current.Single<ChatEpisode>();

    /// <summary>The messenger fills it at start.</summary>
    public Player? Play { get; set; }

    /// <summary>Plays the episode that is selected in <see cref="StoryDataController"/>. A first reading is rewarded.</summary>
    public async Task Read(CancellationToken token)
    {
        var state = StoryDataController.Instance;
        var (mode, info) = (state.ReadStoryMode, state.StoryInfo!);
        if (
            !await Show(info.Title, info.AdvResourcesPath, token)
            || !QVConstants.Story.IsAlreadyPrevReadScenario((StoryType)mode, info.StoryId)
        )
            return;
        bool wasRead = state.IsReadStory(mode, info.StoryId);
        // Only an event's episodes are reported at every reading.
        if (wasRead && mode != StoryManager.Mode.Event)
            return;
        if ((await StoryProxy.Instance.StoryEndRequest((StoryType)mode, info.StoryId, token)).IsOk && !wasRead)
            await StoryDialogExecutor.OnAdvResultDialog(token);
    }

    /// <summary>Plays a script with the menu and the back button hidden, and reports nothing.</summary>
    public async Task<bool> Show(string title, string advResource, CancellationToken token)
    {
        if (Play == null)
        {
            Toasts.Show("この画面はまだ開いていません", "lock");
            return false;
        }
        QVSystemScene.GetInstance()?.SetVisible(false, false);
        try
        {
            return await Play(title, advResource, token);
        }
        finally
        {
            if (!token.IsCancellationRequested)
                QVSystemScene.GetInstance()?.SetVisible(true, true);
        }
    }
}
