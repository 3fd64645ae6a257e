using QV.MasterData;

namespace QV.Rules;

/// <summary>The kinds of events.</summary>
public enum EventKind
{
    Story = 1,
    Doubles,
    SchoolVote,
    CharacterVote,
}

/// <summary>What earns points for a story event.</summary>
public enum EventAction
{
    /// <summary>Its entries are the outcomes: 0 lost, 1 drawn, 2 won.</summary>
    Match = 1,

    /// <summary>Its entries are menus, and 0 stands for all others.</summary>
    Practice,
}

public enum EventPhase
{
    /// <summary>Not begun, or closed.</summary>
    None,
    Open,

    /// <summary>Over; results are being counted.</summary>
    Counting,
    Results,
}

/// <summary>When events run, and what their points and places earn.</summary>
public static class EventRules
{
    extension(IMasterTables tables)
    {
        public IReadOnlyList<EventMaster> RunningEvents(DateTime now) =>
            [.. tables.EventMasterTable.Rows.Where(row => IsRunning(row, now))];

        public int EventSetting(string key, int otherwise) =>
            tables.EventSettingMasterTable.Rows.FirstOrDefault(row => row.SettingKey == key)?.SettingValue ?? otherwise;

        /// <summary>The points of an action, by its own entry or else by that for all.</summary>
        public int ActionPoints(int eventId, EventAction action, int entry) =>
            tables
                .EventActionBonusMasterTable.FindByEventId(eventId)
                .Where(row => row.Type == (int)action && (row.EntryId == entry || row.EntryId == 0))
                .MaxBy(row => row.EntryId)
                ?.Point
            ?? 0;

        /// <summary>The next threshold above a player's points.</summary>
        public EventPointRewardMaster? NextPointReward(int eventId, int points) =>
            tables
                .EventPointRewardMasterTable.FindByEventId(eventId)
                .OrderBy(row => row.EventPoint)
                .FirstOrDefault(row => row.EventPoint > points);

        /// <summary>The thresholds that a gain of points has passed.</summary>
        public IReadOnlyList<EventPointRewardMaster> PassedPointRewards(int eventId, int before, int after) =>
            [
                .. tables
                    .EventPointRewardMasterTable.FindByEventId(eventId)
                    .Where(row => before < row.EventPoint && row.EventPoint <= after)
                    .OrderBy(row => row.EventPoint),
            ];

        public IReadOnlyList<EventRewardMaster> EventRewards(int group) => [.. tables.EventRewardMasterTable.FindByGroupId(group)];

        public EventRankingRewardMaster? RankingReward(int eventId, int place) =>
            tables
                .EventRankingRewardMasterTable.FindByEventId(eventId)
                .FirstOrDefault(row => row.RankFrom <= place && (place <= row.RankTo || row.RankTo < 1));

        /// <summary>The next personal reward of a vote. The last one stays on show.</summary>
        public EventVotePersonalRewardMaster? NextVoteReward(int eventId, int points)
        {
            var steps = tables.EventVotePersonalRewardMasterTable.Rows.Where(step => step.EventId == eventId).ToArray();
            return steps.FirstOrDefault(step => step.Point > points) ?? steps.LastOrDefault();
        }
    }

    /// <summary>Votes run until their results are gone, all others until their play ends.</summary>
    public static bool IsRunning(EventMaster row, DateTime now) =>
        Period.Holds(
            row.StartAt,
            (EventKind)row.EventType is EventKind.SchoolVote or EventKind.CharacterVote ? row.CloseAt : row.EndAt,
            now
        );

    public static EventPhase PhaseOf(EventMaster row, DateTime now) =>
        !Period.HasBegun(row.StartAt, now) ? EventPhase.None
        : Period.HasNotEnded(row.EndAt, now) ? EventPhase.Open
        : Period.HasNotEnded(row.AggregatedAt, now) ? EventPhase.Counting
        : Period.HasNotEnded(row.CloseAt, now) ? EventPhase.Results
        : EventPhase.None;
}
