using Mode = QV.Story.StoryManager.Mode;

namespace QV.Story;

// How far the player has read. Every answer is worked out anew from the player's tables.
public sealed partial class StoryDataController
{
    /// <summary>The episodes of a kind that the player has a record of; an unread record means "available".</summary>
    static IEnumerable<(int Id, bool IsRead)> Records(Mode mode) => QVConstants.Story.Records((StoryType)mode);

    public int GetSchoolPoint(int schoolId) =>
        ProxyBase.Data?.School.Values.FirstOrDefault(row => row.SchoolId == schoolId)?.StoryPoint ?? 0;

    public int GetCardReliabilityPoint(int cardId) => ProxyBase.Data?.CardOf(cardId)?.CardReliability ?? 0;

    public bool IsReadStory(Mode mode, int storyId) => QVConstants.Story.IsRead((StoryType)mode, storyId);

    /// <summary>The server has released the episode to the player.</summary>
    public bool HasRecord(Mode mode, int storyId) => Records(mode).Any(record => record.Id == storyId);

    /// <summary>The episode after the story being read is available, read or not.</summary>
    public bool IsReadNextStory(Mode mode) => StoryInfo is { } info && HasRecord(mode, info.NextStoryId);

    // These five tell whether the episode BEFORE the given one is open and read.
    public bool IsReadSchoolStory(int storyId) => IsChainRead(Mode.School, storyId);

    public bool IsReadCardStory(int storyId) => IsChainRead(Mode.Player, storyId);

    public bool IsReadCrossStory(int storyId) => IsChainRead(Mode.Cross, storyId);

    public bool IsReadEventStory(int storyId) => IsChainRead(Mode.Event, storyId);

    public bool IsReadOtherStory(int storyId) => IsChainRead(Mode.Prologue, storyId);

    bool IsChainRead(Mode mode, int storyId) =>
        Tables.IsPreviousRead((StoryType)mode, storyId, id => IsReadStory(mode, id), ServerClock.Instance.Now);

    // ---- the "new" badges of the story top

    public bool GetSchoolTopTabNewBadge(int schoolPoint, int schoolId) =>
        Unread(Mode.School).OfType<StorySchoolMaster>().Any(row => row.SchoolId == schoolId && row.ReleasePoint <= schoolPoint);

    public bool IsEventStoryTopTabNewBadge() => Unread(Mode.Event).Any();

    public bool IsOtherStoryTopTabNewBadge() => Unread(Mode.Prologue).Any();

    public bool IsCardStoryTopTabNewBadge() =>
        Tables.StoryCardMasterTable.Rows.Any(row =>
            ProxyBase.Data?.CardOf(row.CardId) is { } card
            && StoryRules.IsReached(row, card.CardReliability, card.IsAwake, ServerClock.Instance.Now)
            && IsNextToRead(Mode.Player, row.Id)
        );

    public bool IsCrossStoryTopTabNewBadge() =>
        Tables.StoryCombinationMasterTable.Rows.Any(row =>
            Tables.CharacterCombinationMasterTable.FindById(row.CombinationId) != null
            && StoryRules.IsReached(row, StoryMaster.GetCombinationPoint(row.CombinationId), ServerClock.Instance.Now)
            && IsNextToRead(Mode.Cross, row.Id)
        );

    /// <summary>The school photos that the player has not looked at.</summary>
    public List<int> GetAlbumTabNewBadgeIds() =>
        [.. ProxyBase.Data?.StorySchoolPhoto.Values.Where(static row => row.IsRead < 1).Select(static row => row.StorySchoolPhotoId) ?? []];

    bool IsNextToRead(Mode mode, int storyId) => !IsReadStory(mode, storyId) && IsChainRead(mode, storyId);

    IEnumerable<IEpisode> Unread(Mode mode) =>
        Records(mode)
            .Where(record =>
                !record.IsRead && IsChainRead(mode, record.Id) && Tables.IsListed((StoryType)mode, record.Id, ServerClock.Instance.Now)
            )
            .Select(record => Episode(mode, record.Id)!);
}
