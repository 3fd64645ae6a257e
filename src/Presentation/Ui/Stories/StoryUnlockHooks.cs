namespace QV.UI;

/// <summary>How <see cref="StoryUnlockDialog"/> reaches stories and messenger. Those features fill it at start.</summary>
public sealed class StoryUnlockHooks
{
    public static StoryUnlockHooks Instance => App.Current.Single<StoryUnlockHooks>();

    /// <summary>Starts a story over the current screen, and calls the two actions when it begins and when the player is back.</summary>
    public Action<StoryUnlockElementData, Action, Action> StartStory { get; set; } = static (_, _, _) => { };

    /// <summary>Plays a story in the chat window, and ends when that is closed.</summary>
    public Func<StoryUnlockElementData, CancellationToken, Task> PlayChat { get; set; } = static (_, _) => Task.CompletedTask;

    /// <summary>Shows what the first reading of a chat story has brought.</summary>
    public Func<StoryUnlockElementData, CancellationToken, Task> ShowChatResult { get; set; } = static (_, _) => Task.CompletedTask;
}
