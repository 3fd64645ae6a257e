using static QV.QVConstants.Story.Event;

namespace QV.Story;

/// <summary>The rows of the list of events and of the episode list of one event.</summary>
public static class StoryEventEpisodeModel
{
    static DatabaseManager Tables => DatabaseManager.Instance;
    static StoryDataController State => StoryDataController.Instance;

    public static int Keys => ProxyBase.Data?.ItemCount(ItemIds.StoryKey) ?? 0;

    /// <summary>The player has enough of the first item that releases stories.</summary>
    public static bool IsHasReleaseItem =>
        Tables.ItemMasterTable.Rows.FirstOrDefault(static item => (ItemKind)item.Type == ItemKind.StoryRelease) is { } key
        && ProxyBase.Data?.ItemCount(key.Id) >= QVConstants.Story.StoryReleaseItemNum;

    public static IEnumerable<StoryEventMaster> EpisodesOf(int eventId) =>
        Tables.StoryEventMasterTable.Rows.Where(story => story.EventId == eventId);

    static UStoryEventDO? RecordOf(int storyId) => ProxyBase.Data?.StoryEvent.Values.FirstOrDefault(row => row.StoryEventId == storyId);

    static bool IsNew(int storyId) => RecordOf(storyId) is { IsRead: < 1 };

    /// <summary>The letters of a vote open with it. Those that a player has from an earlier run stay until it comes back.</summary>
    static bool IsListed(StoryEventMaster story) => TimeUtility.IsOpen(story.OpenAt) || RecordOf(story.Id) != null;

    /// <summary>
    /// A banner for each event whose first episode is open, or of which the player has an episode; the highest menu position first.
    /// </summary>
    public static List<StoryEpisodeCellData> GetEpisodeViewCellDataList() =>
        [
            .. Tables
                .EventMasterTable.Rows.Where(static row => (EventKind)row.EventType != EventKind.SchoolVote)
                .Select(static row => row.Id)
                .Where(static id =>
                    EpisodesOf(id).FirstOrDefault() is { } first
                    && (TimeUtility.IsOpen(first.OpenAt) || EpisodesOf(id).Any(static story => RecordOf(story.Id) != null))
                )
                .OrderByDescending(static id => Tables.CStoryEventMenuMasterTable.FindByEnvetId(id)?.SortId ?? id)
                .Select(static id => new StoryEpisodeCellData(id, AssetDataLoad.GetEventStoryBannerImagePath(id), IsEventNew(id))),
        ];

    /// <summary>The next episode of a chain can be read, or any letter of a vote: those have no order.</summary>
    static bool IsEventNew(int eventId) => EpisodesOf(eventId).Any(static story => State.IsReadEventStory(story.Id) && IsNew(story.Id));

    public static int GetStoryEventTotalPoint(int eventId, EventKind? kind) =>
        (
            kind == EventKind.Doubles
                ? ProxyBase.Data?.EventDoubles.Values.FirstOrDefault(row => row.EventId == eventId)?.Point
                : ProxyBase.Data?.Event.Values.FirstOrDefault(row => row.EventId == eventId)?.TotalEventPt
        ) ?? 0;

    /// <param name="refresh">Rebuilds the list after a release or a chat episode.</param>
    public static List<StoryEventEpisodeSelectViewCellData> CreateSelectViewCellDataList(StoryEventArgs selection, Action refresh)
    {
        var master = Tables.EventMasterTable.FindById(selection.EventId);
        var kind = (EventKind?)master?.EventType;
        bool isRunning = master != null && TimeUtility.IsWithIn(master.StartAt, master.EndAt);
        var standing = new EventEpisodeLock(kind, isRunning, GetStoryEventTotalPoint(selection.EventId, kind), Keys);
        var episodes = EpisodesOf(selection.EventId).ToList();
        return [.. episodes.Where(IsListed).Select(RowOf)];

        StoryEventEpisodeSelectViewCellData RowOf(StoryEventMaster story)
        {
            bool isRead = State.IsReadEventStory(story.Id);
            bool isReleased = RecordOf(story.Id) != null;
            // The letters of a vote have no episode before them that the text could ask for.
            bool isFirst = story == episodes[0] || (isRunning && QVConstants.EventVote.IsVoteEvent(master!.EventType));
            return new(story, token => Play(story, selection, refresh, token))
            {
                IsLock = !isRead || !isReleased,
                IsNew = IsNew(story.Id),
                IsPassChat = story.IsPasschat > 0,
                IsOpeningEvent = isRunning,
                ReleaseText = isFirst
                    ? standing.GetFirstEventUnlockDescription(story.ReleasePoint)
                    // An episode that the player has already asks for no points, only for the one before it.
                    : standing.GetNotReleaseDescription(isReleased ? 0 : story.ReleasePoint, isRead),
                OnRefreshAction = refresh,
            };
        }
    }

    static async Task Play(StoryEventMaster story, StoryEventArgs selection, Action refresh, CancellationToken token)
    {
        State.Select(StoryManager.Mode.Event, story.Id);
        if (story.IsPasschat > 0)
        {
            await ChatEpisode.Instance.Read(token);
            refresh();
            return;
        }
        KeepRoute(selection);
        await StoryManager.Instance.DoADV(token);
    }

    public static void KeepRoute(StoryEventArgs selection)
    {
        LocalPrefs.Instance.Set(ROUTE_STORY_EVENT_PART, selection.Part, autoSave: false);
        LocalPrefs.Instance.Set(ROUTE_STORY_EVENT_CHAPTER, selection.Chapter, autoSave: false);
        LocalPrefs.Instance.Set(ROUTE_STORY_EVENT_ID, selection.EventId, autoSave: false);
    }
}
