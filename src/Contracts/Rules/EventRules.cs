using QV.MasterData;

namespace QV.Rules;

public enum EventKind
{
    Story = 1,
    Doubles,
    SchoolVote,
    CharacterVote,
}

/// <summary>The actions that earn points for a story event.</summary>
public enum EventAction
{
    /// <summary>The entries are the results: 0 lost, 1 drawn, 2 won.</summary>
    Match = 1,

    /// <summary>The entries are menus; 0 stands for all others.</summary>
    Practice,
}

public enum EventPhase
{
    /// <summary>The event has not begun, or it has closed.</summary>
    None,
    Open,

    /// <summary>The event has ended, and its results are being counted.</summary>
    Counting,
    Results,
}

/// <summary>The periods of events, and the rewards for points and ranks.</summary>
public static class EventRules
{
    extension(IMasterTables tables)
    {
        public IReadOnlyList<EventMaster> RunningEvents(DateTime now) =>
            [.. tables.EventMasterTable.Rows.Where(row => IsRunning(row, now))];

        public int EventSetting(string key, int otherwise) =>
            tables.EventSettingMasterTable.Rows.FirstOrDefault(row => row.SettingKey == key)?.SettingValue ?? otherwise;

        /// <summary>The points for an action: those of its own entry, or those that apply to all entries.</summary>
        public int ActionPoints(int eventId, EventAction action, int entry) =>
            tables
                .EventActionBonusMasterTable.FindByEventId(eventId)
                .Where(row => row.Type == (int)action && (row.EntryId == entry || row.EntryId == 0))
                .MaxBy(row => row.EntryId)
                ?.Point
            ?? 0;

        /// <summary>The next reward above the player's points.</summary>
        public EventPointRewardMaster? NextPointReward(int eventId, int points) =>
            tables
                .EventPointRewardMasterTable.FindByEventId(eventId)
                .OrderBy(row => row.EventPoint)
                .FirstOrDefault(row => row.EventPoint > points);

        /// <summary>The rewards that are reached between two numbers of points.</summary>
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

        /// <summary>The next personal reward of a vote. After the last one, that stays visible.</summary>
        public EventVotePersonalRewardMaster? NextVoteReward(int eventId, int points)
        {
            var steps = tables.EventVotePersonalRewardMasterTable.Rows.Where(step => step.EventId == eventId).ToArray();
            return steps.FirstOrDefault(step => step.Point > points) ?? steps.LastOrDefault();
        }
    }

    /// <summary>True while the event is shown: a vote until its results close, any other event until it can no longer be played.</summary>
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
