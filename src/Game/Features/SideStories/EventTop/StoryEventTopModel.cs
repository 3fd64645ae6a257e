using System.Globalization;
using QV.Story;

namespace QV.StoryEvent;

/// <summary>A story event and the player's points in it. An unknown id gives event 0, which is not running.</summary>
public sealed class StoryEventTopModel(int eventId)
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    public EventMaster? Master { get; } = Tables.EventMasterTable.FindById(eventId);
    public int EventId => Master?.Id ?? 0;
    public bool IsHold => Master != null && TimeUtility.IsWithIn(Master.StartAt, Master.EndAt);
    public string StartAt => Format(Master?.StartAt);
    public string EndAt => Format(Master?.EndAt);

    UEventDO? Own => ProxyBase.Data?.Event.Values.FirstOrDefault(row => row.EventId == EventId);

    /// <summary>The event's first episode, if the server wants it shown.</summary>
    public StoryEventMaster? Prologue =>
        Own is { IsShowPrologue: > 0 } ? StoryEventEpisodeModel.EpisodesOf(EventId).FirstOrDefault() : null;

    static string Format(string? time) => Period.Read(time)?.ToString(Text("COMMON_TIME_FORMAT"), CultureInfo.InvariantCulture) ?? "";

    public int GetCurrentPoint() => Own?.TotalEventPt ?? 0;

    /// <summary>Null when every reward is reached. A threshold without a reward is passed over.</summary>
    public EventRewardRow? GetNextReward() => EventRewardRow.OfPoints(EventId, GetCurrentPoint()).FirstOrDefault(static row => !row.IsHave);

    /// <summary>
    /// The points that are missing to the next locked episode; 0 when none is left. An event that comes back begins with episodes
    /// that are open already.
    /// </summary>
    public int GetNextStoryPoint()
    {
        int points = GetCurrentPoint();
        var next = StoryEventEpisodeModel
            .EpisodesOf(EventId)
            .FirstOrDefault(story =>
                story.ReleasePoint > points && !StoryDataController.Instance.HasRecord(StoryManager.Mode.Event, story.Id)
            );
        return next == null ? 0 : next.ReleasePoint - points;
    }
}
