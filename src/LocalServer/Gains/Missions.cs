/*
 * Keeps the player's mission progress and reports the steps that he completes. Count adds to an
 * action and Reach raises it to a value; both go through Advance, which finds the open missions
 * for the action and target and updates one row for each chain. ProgressOf finds or creates that
 * row and first brings a daily one to the current day. StartDailyMissions does the same for all
 * daily rows at once.
 */
namespace QV.LocalServer;

/// <summary>The actions that missions count, with their numbers in the mission tables.</summary>
enum MissionAction
{
    /// <summary>
    /// The other members count on from this one, so Match is 2 and DoublesStar is 36. Inserting or
    /// moving a member would shift the later numbers away from the mission tables.
    /// </summary>
    Login = 1,
    Match,
    Win,
    Goal,
    Shutout,
    Cheer,
    Class,
    Practice,
    GreatPractice,
    Clean,
    Scout,
    Players,
    Enhance,
    LimitBreak,
    Awaken,
    Trust,
    CardPanel,
    BoardPanel,
    Deck,
    Story,
    Cross,
    Schools,
    Pair,
    Chat,
    Present,
    Home,
    Profile,
    Follow,
    Exchange,
    Rank,
    Play,
    Train,
    Doubles,
    DoublesWin,
    DoublesCheer,
    DoublesStar,
}

/// <summary>The progress of missions. All steps of a chain share one row.</summary>
static class Missions
{
    /// <summary>
    /// Only rows of these two types begin anew with the day; all others keep their count.
    /// </summary>
    static bool IsDaily(UMissionVO row) => row.mission_type is MissionRules.Daily or MissionRules.EventDoubles;

    extension(Visit visit)
    {
        /// <summary>Adds to the count of an action.</summary>
        public void Count(MissionAction action, int times = 1, int target = 0)
        {
            // The sum is made as a long and capped, so a huge count stays at the int limit instead
            // of turning negative.
            if (times > 0)
                visit.Advance(action, target, count => (int)Math.Min((long)count + times, int.MaxValue));
        }

        /// <summary>Raises the count of an action to a value. Lower values change nothing.</summary>
        public void Reach(MissionAction action, int value, int target = 0) =>
            visit.Advance(action, target, count => Math.Max(count, value));

        void Advance(MissionAction action, int target, Func<int, int> advance)
        {
            // The target must match exactly: progress for one character does not move a mission
            // with target 0.
            var steps = visit.Master.MissionMasterTable.Rows.Where(step =>
                step.MissionActionId == (int)action && step.TargetId == target && visit.Master.IsMissionOpen(step, visit.Now)
            );
            // Action and target are already fixed by the filter, so these two keys complete the
            // four by which ProgressOf finds a row.
            foreach (var chain in steps.GroupBy(static step => (step.MissionType, step.MissionPeriodId)))
            {
                var row = visit.ProgressOf(chain.First());
                // Read after ProgressOf, which may just have reset the row for a new day.
                int before = row.mission_count;
                row.mission_count = advance(before);
                if (row.mission_count == before)
                    continue;
                row.mission_count_updated_at = visit.Now.Text();
                // Picks the steps crossed by this change. From 4 to 6, the steps at 5 and 6 are
                // reported, but not one at 4 or at 10.
                foreach (var step in chain.Where(step => before < step.AchieveCount && step.AchieveCount <= row.mission_count))
                    if (visit.Master.IsMissionShown(step, visit.Look<UMissionSheetVO>()))
                        visit.Completed(step.Id);
            }
        }

        public UMissionVO ProgressOf(MissionMaster step)
        {
            // A new row gets the current time, so it does not count as outdated.
            var row = visit
                .Rows<UMissionVO>()
                .Find(
                    row =>
                        row.mission_action_id == step.MissionActionId
                        && row.target_id == step.TargetId
                        && row.mission_type == step.MissionType
                        && row.mission_period_id == step.MissionPeriodId,
                    () =>
                        new()
                        {
                            mission_type = step.MissionType,
                            mission_period_id = step.MissionPeriodId,
                            mission_action_id = step.MissionActionId,
                            target_id = step.TargetId,
                            mission_count_updated_at = visit.Now.Text(),
                        }
                );
            if (visit.IsOutdated(row))
                visit.StartDay(row);
            return row;
        }

        /// <summary>Brings the daily missions to this day. On a new one they begin anew.</summary>
        public void StartDailyMissions()
        {
            // A time that cannot be read counts as another day, and so does a later day after the
            // clock was set back.
            bool IsOfAnotherDay(UMissionVO row) =>
                IsDaily(row) && !(Period.Read(row.mission_count_updated_at) is { } day && GameDay.End(day) == GameDay.End(visit.Now));
            foreach (var row in visit.Rows<UMissionVO>().Where(IsOfAnotherDay))
                visit.StartDay(row);
        }

        /// <summary>True for a daily mission whose progress is from before the last reset.</summary>
        public bool IsFromEarlierDay(MissionMaster step) =>
            visit.Rows<UMissionVO>().Any(row => MissionRules.ChainOf(row) == MissionRules.ChainOf(step) && visit.IsOutdated(row));

        bool IsOutdated(UMissionVO row) => IsDaily(row) && !Times.IsSameDay(row.mission_count_updated_at, visit.Now);

        void StartDay(UMissionVO row)
        {
            // InDay needs the old time and progress, so it must run before the fields below are
            // overwritten. If it returns null, count and rank start at 0.
            var (count, rank) =
                visit.InDay($"mission{row.id}", row.mission_count_updated_at, (row.mission_count, row.mission_rank)) ?? default;
            row.mission_count = count;
            row.mission_rank = rank;
            row.mission_count_updated_at = visit.Now.Text();
        }
    }
}
