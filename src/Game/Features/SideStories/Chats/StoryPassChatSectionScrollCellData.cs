namespace QV.Story;

/// <summary>A chat story. Every tap clears its stored "new" mark, also while it is locked.</summary>
/// <param name="OnRelease">Shows the release condition.</param>
public sealed record StoryPassChatSectionScrollCellData(
    int StoryId,
    int Section,
    string Title,
    Func<CancellationToken, Task> OnCallback,
    Func<CancellationToken, Task> OnRelease
) : StorySectionCellBaseData(StoryId, Section, Title, OnCallback)
{
    public override Task Open(CancellationToken token)
    {
        StoryPassChatSectionReadStatusModel.ReadStory(StoryId);
        return IsLock ? OnRelease(token) : OnCallback(token);
    }
}
