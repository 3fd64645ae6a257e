using QV.Common.ResIcon;

namespace QV.EventDoublesTop;

/// <summary>Where the player stands in the event.</summary>
/// <param name="master">None is shown as an event that is over.</param>
public sealed class EventDoublesTopModel(IMasterTables tables, EventMaster? master)
{
    float starPlayerRemainTime;

    public int EventID => master?.Id ?? 0;
    public bool IsShowRanking => master is { IsRanking: not 0 };
    public DateTime? EventEndPeriod => Period.Read(master?.EndAt);
    public int EventScore { get; private set; }

    /// <summary>In hundredths.</summary>
    public int EventRate { get; private set; }

    /// <summary>Below 1 while the player has no place.</summary>
    public int EventRanking { get; private set; }

    /// <summary>The points that the next reward still needs; -1 when all are reached.</summary>
    public int NextRewardPoint { get; private set; } = -1;

    /// <summary>The next reward, or the last one when all are reached.</summary>
    public ResIconData? RewardData { get; private set; }
    public bool IsFinished { get; private set; }
    public bool IsAggregating { get; private set; }
    public bool IsStarPlayer => starPlayerRemainTime > 0;
    public int StarPlayerRemainTime => (int)starPlayerRemainTime;

    /// <param name="top">None when the server has not answered.</param>
    public void SetResponseData(EventDoublesTopVO? top, UEventDoublesDO? own, DateTime now)
    {
        EventScore = own?.Point ?? 0;
        EventRate = own?.Rate ?? 0;
        EventRanking = top?.event_rank ?? 0;
        starPlayerRemainTime = top?.star_target_remain_time ?? 0;
        var next = tables.NextPointReward(EventID, EventScore);
        NextRewardPoint = next == null ? -1 : next.EventPoint - EventScore;
        var shown = next ?? tables.EventPointRewardMasterTable.FindByEventId(EventID).OrderBy(static row => row.EventPoint).LastOrDefault();
        if (shown != null && tables.EventRewards(shown.RewardGroupId) is [var reward, ..])
            RewardData = new EventRewardRow(reward.RewardType, reward.RewardId, reward.RewardNum).IconWithAmount;
        IsFinished = master == null || !Period.HasNotEnded(master.EndAt, now);
        IsAggregating = IsFinished && master != null && Period.HasNotEnded(master.AggregatedAt, now);
    }

    /// <summary>True while the star player stays.</summary>
    /// <param name="deltaTime">The seconds that have passed on the server.</param>
    public bool UpdateStarPlayerRemainTime(float deltaTime) => (starPlayerRemainTime = Math.Max(starPlayerRemainTime - deltaTime, 0)) > 0;

    /// <summary>The first unread prologue of this event among the stories of an answer.</summary>
    public StoryEventMaster? PrologueOf(IEnumerable<UStoryEventVO> stories) =>
        stories
            .Where(static story => story.is_read == 0)
            .Select(story => tables.StoryEventMasterTable.FindById(story.story_event_id))
            .FirstOrDefault(row => row is { Section: 0 } && row.EventId == EventID);
}
