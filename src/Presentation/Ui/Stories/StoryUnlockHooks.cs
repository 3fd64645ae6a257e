namespace QV.UI;

/// <summary>Connects <see cref="StoryUnlockDialog"/> to the stories and the messenger. The story feature sets the functions at start.</summary>
public sealed class StoryUnlockHooks
{
    public static StoryUnlockHooks Instance => App.Current.Single<StoryUnlockHooks>();

    /// <summary>Starts a story over the current screen. The first action is called when it begins, the second when the player has returned.</summary>
    public Action<StoryUnlockElementData, Action, Action> StartStory { get; set; } = static (_, _, _) => { };

    /// <summary>Reads a story in the chat window. Ends when the window, or the list of rewards after a first reading, is closed.</summary>
    public Func<StoryUnlockElementData, CancellationToken, Task> ReadChat { get; set; } = static (_, _) => Task.CompletedTask;
}
