namespace QV.LocalServer;

/// <summary>A player's progress in one run of an event.</summary>
sealed class EventProgress
{
    public int story_points;
    public int points;
    public int rate;
    public int wins;
    public int match_before;
    public Ballot[] ballots = [];
}

/// <summary>The best result for which a player has been rewarded in a season or a ranking.</summary>
sealed class PaidResult : UserBaseVO
{
    public string name = "";
    public int result;
}

/// <summary>The end of seasons and events, and the start of the next ones.</summary>
static class Seasons
{
    extension(Visit visit)
    {
        public LeagueSeasonMaster? CurrentSeason => visit.Master.Season(visit.Now);

        public ULeagueSeasonVO SeasonRow(LeagueSeasonMaster season) =>
            visit
                .Rows<ULeagueSeasonVO>()
                .Find(
                    row => row.league_season_id == season.Id,
                    () => new() { league_season_id = season.Id, start_league_class_id = visit.User.league_class_id }
                );

        /// <summary>Gives the rewards of past seasons, and starts the current one.</summary>
        public void SettleSeasons()
        {
            if (visit.CurrentSeason is not { } season)
                return;
            int reached = visit.User.league_class_id;
            // Rows of later seasons come from a fast clock; those seasons are still to come.
            foreach (
                var row in visit
                    .Rows<ULeagueSeasonVO>()
                    .Where(row => row is { challenge_count: > 0, receive_flag: not 1 } && row.league_season_id < season.Id)
            )
            {
                row.receive_flag = 1;
                if (
                    visit.IsBestPaid($"season{row.league_season_id}", reached)
                    && visit.Master.LeagueSeasonRewardMasterTable.FindByLeagueClassId(reached) is { } reward
                )
                    visit.Send(visit.Master.LeagueRewards(reward.RewardGroupId), RouteId.LeagueSeason);
            }
            // A fast clock may have ended the current season too early, so its real end must count as well.
            visit.SeasonRow(season).receive_flag = 0;
        }

        /// <summary>
        /// Whether a result brings a reward. With a fast clock, a season or a ranking can end twice; the second end only rewards a better
        /// result.
        /// </summary>
        bool IsBestPaid(string name, int result)
        {
            var paid = visit.Rows<PaidResult>().Find(row => row.name == name, () => new() { name = name, result = int.MinValue });
            if (result <= paid.result)
                return false;
            paid.result = result;
            return true;
        }

        /// <summary>
        /// Resets events that come back, and rewards the places in their last ranking. The points stay visible between the end of an event
        /// and its close.
        /// </summary>
        public void StartEvents()
        {
            foreach (var running in visit.Master.EventMasterTable.Rows.Where(row => Period.Holds(row.StartAt, row.CloseAt, visit.Now)))
            {
                string name = $"event{running.Id}";
                var run = visit.RunOf(name, running.StartAt);
                switch (run.Enter(running.StartAt))
                {
                    case RunChange.New:
                        visit.EndEvent(running.Id, run);
                        break;
                    case RunChange.Back:
                        foreach (var past in visit.TakePast<EventProgress>(name, running.StartAt))
                        {
                            visit.BringBack(running.Id, past);
                            run.match_before = past.match_before;
                        }
                        break;
                }
            }
        }

        void EndEvent(int id, Run run)
        {
            var story = visit.Rows<UEventVO>().Find(row => row.event_id == id);
            var doubles = visit.Rows<UEventDoublesVO>().Find(row => row.event_id == id);
            visit.KeepPast(
                run.name,
                run.last_start_at,
                new EventProgress
                {
                    story_points = story?.total_event_pt ?? 0,
                    points = doubles?.point ?? 0,
                    rate = doubles?.rate ?? DoublesCalls.FirstRate,
                    wins = doubles?.win_count ?? 0,
                    match_before = run.match_before,
                    ballots = [.. visit.Rows<Ballot>().Where(ballot => ballot.event_id == id)],
                }
            );
            run.match_before = visit.Look<PlayedMatch>() is { Count: > 0 } matches ? matches[^1].id : 0;
            if (story != null)
                story.total_event_pt = 0;
            visit.Rows<Ballot>().Remove(ballot => ballot.event_id == id);
            if (doubles == null)
                return;
            int place = visit.FinalPlace(doubles, run.last_start_at);
            if (visit.IsBestPaid($"{run.name} {run.last_start_at}", -place))
                visit.RewardPlace(id, place);
            run.last_points = doubles.point;
            doubles.point = 0;
            doubles.rate = DoublesCalls.FirstRate;
            doubles.win_count = 0;
        }

        /// <summary>Adds the progress of a past run. Points that were earned while the clock was fast are kept.</summary>
        void BringBack(int id, EventProgress past)
        {
            if (visit.Rows<UEventVO>().Find(row => row.event_id == id) is { } story)
                story.total_event_pt += past.story_points;
            if (visit.Rows<UEventDoublesVO>().Find(row => row.event_id == id) is { } doubles)
            {
                doubles.point += past.points;
                doubles.rate = past.rate;
                doubles.win_count += past.wins;
            }
            foreach (var old in past.ballots)
                visit
                    .Rows<Ballot>()
                    .Find(
                        ballot => ballot.event_id == old.event_id && ballot.target_id == old.target_id,
                        () => new() { event_id = old.event_id, target_id = old.target_id }
                    )
                    .points += old.points;
        }

        void RewardPlace(int id, int place)
        {
            if (visit.Master.RankingReward(id, place) is { } reward)
                visit.Send(
                    visit
                        .Master.EventRewards(reward.RewardGroupId)
                        .Select(given => given.Type == RewardType.UserTitle ? given with { Number = place } : given),
                    RouteId.EventRankingReward,
                    place.ToText()
                );
        }
    }
}
