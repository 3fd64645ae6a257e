using static QV.QVConstants.Story;

namespace QV.Story;

/// <summary>An episode of an event. Once the event is over, a tap on a locked one offers to spend a story key.</summary>
public sealed record StoryEventEpisodeSelectViewCellData(StoryEventMaster Story, Func<CancellationToken, Task> OnCallback)
    : StorySectionCellBaseData(Story.Id, Story.Section, Story.Title, OnCallback)
{
    public bool IsOpeningEvent { get; init; }
    public required Action OnRefreshAction { get; init; }

    public override Task Open(CancellationToken token) => IsLock ? OnReleaseDialog(token) : OnCallback(token);

    async Task OnReleaseDialog(CancellationToken token)
    {
        bool takesKey = !IsOpeningEvent && StoryDataController.Instance.IsReadEventStory(StoryId);
        if (!takesKey || StoryEventEpisodeModel.Keys < StoryReleaseItemNum)
            await Dialogs.Tell(Text("STORY_EVENT_RELEASE_DIALOG_TITLE"), takesKey ? EventEpisodeLock.KeyNeeded : ReleaseText, token);
        else if (
            DatabaseManager.Instance.ItemMasterTable.FindById(ItemIds.StoryKey) is { } key
            && await StoryDialogExecutor.OnViewStoryReleseAnnounceDialog(key.Name, StoryReleaseItemNum, token)
        )
            await OnReleaseApi(token);
    }

    async Task OnReleaseApi(CancellationToken token)
    {
        var answer = await StoryProxy.Instance.StoryReleaseRequest(StoryType.Event, StoryId, token, CallOptions.OwnErrors);
        // After an unreadable answer the player's data tell whether the episode is open.
        if (answer.IsOk || answer.Failure == Failure.Unreadable)
            OnRefreshAction();
        else if (answer.Refusal is { } refusal)
            await StoryDataController.Instance.OnErrorCodeDialog(refusal, token);
    }
}
