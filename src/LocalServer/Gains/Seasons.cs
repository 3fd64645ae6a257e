namespace QV.LocalServer;

/// <summary>A player's progress in one run of an event.</summary>
struct EventProgress
{
    public int story_points;
    public int points;
    public int rate;
    public int wins;
    public int match_before;
    public Ballot[]? ballots;
}

/// <summary>The best result for which a player has been rewarded in a season, a ranking or a vote.</summary>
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
        public bool IsBestPaid(string name, int result)
        {
            var paid = visit.Rows<PaidResult>().Find(row => row.name == name, () => new() { name = name, result = int.MinValue });
            if (result <= paid.result)
                return false;
            paid.result = result;
            return true;
        }

        /// <summary>
        /// Starts the events whose time has come, and rewards the places in their last ranking. The points stay visible between the end of an
        /// event and its close. Home is not always the first to do this: from the title, the player can go on with a match or a course.
        /// </summary>
        public void StartEvents()
        {
            foreach (var running in visit.Master.EventMasterTable.Rows.Where(row => Period.Holds(row.StartAt, row.CloseAt, visit.Now)))
            {
                var run = visit.RunOf($"event{running.Id}", running.StartAt);
                string before = run.start_at;
                if (before == running.StartAt)
                    continue;
                var progress = visit.InRun(run.name, running.StartAt, visit.ProgressIn(running.Id, run));
                if (Period.Read(before) < Period.Read(running.StartAt))
                    visit.EndRanking(running.Id, run);
                int lastMatch = visit.Look<PlayedMatch>() is { Count: > 0 } matches ? matches[^1].id : 0;
                visit.Continue(running.Id, run, progress ?? new() { rate = DoublesCalls.FirstRate, match_before = lastMatch });
            }
        }

        EventProgress ProgressIn(int id, Run run)
        {
            var doubles = visit.Rows<UEventDoublesVO>().Find(row => row.event_id == id);
            return new()
            {
                story_points = visit.Rows<UEventVO>().Find(row => row.event_id == id)?.total_event_pt ?? 0,
                points = doubles?.point ?? 0,
                rate = doubles?.rate ?? DoublesCalls.FirstRate,
                wins = doubles?.win_count ?? 0,
                match_before = run.match_before,
                ballots = [.. visit.Rows<Ballot>().Where(ballot => ballot.event_id == id)],
            };
        }

        void Continue(int id, Run run, EventProgress progress)
        {
            run.match_before = progress.match_before;
            if (visit.Rows<UEventVO>().Find(row => row.event_id == id) is { } story)
                story.total_event_pt = progress.story_points;
            if (visit.Rows<UEventDoublesVO>().Find(row => row.event_id == id) is { } doubles)
            {
                doubles.point = progress.points;
                doubles.rate = progress.rate;
                doubles.win_count = progress.wins;
            }
            var ballots = visit.Rows<Ballot>();
            ballots.Remove(ballot => ballot.event_id == id);
            foreach (var ballot in progress.ballots ?? [])
                ballots.Add(
                    new()
                    {
                        event_id = id,
                        target_id = ballot.target_id,
                        points = ballot.points,
                    }
                );
        }

        /// <summary>Rewards the player's place in the event's last ranking, if he has played.</summary>
        void EndRanking(int id, Run run)
        {
            if (visit.Rows<UEventDoublesVO>().Find(row => row.event_id == id) is not { } doubles)
                return;
            run.last_points = doubles.point;
            if (doubles.point == 0)
                return;
            int place = visit.FinalPlace(doubles, run.last_start_at);
            if (visit.IsBestPaid($"{run.name} {run.last_start_at}", -place))
                visit.RewardPlace(id, place);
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
