namespace QV.UI;

/// <summary>How <see cref="StoryUnlockDialog"/> reaches stories and messenger. The story feature fills it at start.</summary>
public sealed class StoryUnlockHooks
{
    public static StoryUnlockHooks Instance => App.Current.Single<StoryUnlockHooks>();

    /// <summary>Starts a story over the current screen, and calls the two actions when it begins and when the player is back.</summary>
    public Action<StoryUnlockElementData, Action, Action> StartStory { get; set; } = static (_, _, _) => { };

    /// <summary>Reads a story in the chat window. It ends when that is closed, or the rewards of the first reading.</summary>
    public Func<StoryUnlockElementData, CancellationToken, Task> ReadChat { get; set; } = static (_, _) => Task.CompletedTask;
}
