namespace QV.Story;

/// <summary>One episode in a story list.</summary>
/// <param name="OnCallback">Starts the episode.</param>
public record StorySectionCellBaseData(int StoryId, int Section, string Title, Func<CancellationToken, Task> OnCallback)
{
    public bool IsLock { get; init; }
    public bool IsNew { get; init; }

    /// <summary>What would unlock the episode.</summary>
    public string ReleaseText { get; init; } = "";

    /// <summary>The cell shows the first reward of this group, stamped once the episode is no longer new.</summary>
    public int RewardGroupId { get; init; }

    /// <summary>A read episode is stamped also when it has no reward.</summary>
    public bool HasReadStamp { get; init; }

    /// <summary>The episode plays in the messenger.</summary>
    public bool IsPassChat { get; init; }

    /// <summary>What a tap does: it starts the episode, or tells why it is locked.</summary>
    public virtual Task Open(CancellationToken token) => IsLock ? OnReleaseReasonDialog(ReleaseText, token) : OnCallback(token);

    public static Task OnReleaseReasonDialog(string description, CancellationToken token) =>
        Dialogs.Tell(Text("STORY_RELEASE_REASON_DIALOG_TITLE"), description, token);
}
