namespace QV.LocalServer;

/// <summary>The period that a player's progress belongs to. Events and seasons come back with the same number.</summary>
sealed class Run : UserBaseVO
{
    public string name = "";
    public string start_at = "";

    /// <summary>The period before it, and the points that an event's ranking had in it.</summary>
    public string last_start_at = "";
    public int last_points;
}

/// <summary>
/// What a player had reached in an event when its next run began. It counts again when that was only a clock that stood ahead.
/// </summary>
sealed class PastEvent : UserBaseVO
{
    public int event_id;
    public string start_at = "";
    public int story_points;
    public int points;
    public int rate;
    public int wins;
    public Ballot[] ballots = [];
}

/// <summary>What ends with a season or an event, and begins anew with the next.</summary>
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

        /// <summary>True when older progress of the same name belongs to an earlier time.</summary>
        public bool IsNewRun(string name, string startAt)
        {
            var run = visit.Rows<Run>().Find(run => run.name == name, () => new() { name = name, start_at = startAt });
            // A clock that stood ahead has begun a later period already, and taken what ended with this one.
            bool isNew = run.start_at != startAt && !(Period.Read(run.start_at) > Period.Read(startAt));
            if (!isNew)
                run.start_at = startAt;
            else
            {
                run.last_start_at = run.start_at;
                run.start_at = startAt;
            }
            return isNew;
        }

        /// <summary>Pays for seasons that are over, and enters the running one.</summary>
        public void SettleSeasons()
        {
            if (visit.CurrentSeason is not { } season)
                return;
            bool isNew = visit.IsNewRun($"season{season.Id}", season.SeasonStartAt);
            // A later season, begun while the clock stood ahead, is still to come.
            foreach (
                var row in visit
                    .Rows<ULeagueSeasonVO>()
                    .Where(row =>
                        row.receive_flag != 1 && (row.league_season_id < season.Id || (isNew && row.league_season_id == season.Id))
                    )
                    .ToList()
            )
            {
                row.receive_flag = 1;
                if (
                    row.challenge_count > 0
                    && visit.Master.LeagueSeasonRewardMasterTable.FindByLeagueClassId(visit.User.league_class_id) is { } reward
                )
                    visit.Send(visit.Master.LeagueRewards(reward.RewardGroupId), RouteId.LeagueSeason);
            }
            var now = visit.SeasonRow(season);
            if (isNew)
            {
                now.challenge_count = 0;
                now.win_count = 0;
                now.obtain_league_point = 0;
                now.start_league_class_id = visit.User.league_class_id;
                now.receive_flag = 0;
            }
        }

        /// <summary>Events that come back begin with nothing. Whoever had a place in the last ranking is paid for it.</summary>
        public void StartEvents()
        {
            foreach (var running in visit.Master.EventMasterTable.Rows.Where(row => Period.Holds(row.StartAt, row.EndAt, visit.Now)))
            {
                string name = $"event{running.Id}";
                if (Period.Read(visit.Rows<Run>().Find(run => run.name == name)?.start_at) > Period.Read(running.StartAt))
                    visit.BringBack(running);
                if (!visit.IsNewRun(name, running.StartAt))
                    continue;
                var run = visit.Rows<Run>().Find(run => run.name == name)!;
                visit.KeepPast(running.Id, run.last_start_at);
                if (visit.Rows<UEventVO>().Find(row => row.event_id == running.Id) is { } story)
                    story.total_event_pt = 0;
                visit.Rows<Ballot>().Remove(ballot => ballot.event_id == running.Id);
                visit.Rows<PlayedMatch>().Remove(match => match.doubles?.event_id == running.Id);
                if (visit.Rows<UEventDoublesVO>().Find(row => row.event_id == running.Id) is not { } doubles)
                    continue;
                visit.RewardPlace(running.Id, visit.FinalPlace(doubles, run.last_start_at));
                run.last_points = doubles.point;
                doubles.point = 0;
                doubles.rate = DoublesCalls.FirstRate;
                doubles.win_count = 0;
            }
        }

        void KeepPast(int id, string startAt)
        {
            var story = visit.Rows<UEventVO>().Find(row => row.event_id == id);
            var doubles = visit.Rows<UEventDoublesVO>().Find(row => row.event_id == id);
            var past = visit.Rows<PastEvent>().Find(past => past.event_id == id, () => new() { event_id = id });
            past.start_at = startAt;
            past.story_points = story?.total_event_pt ?? 0;
            past.points = doubles?.point ?? 0;
            past.rate = doubles?.rate ?? DoublesCalls.FirstRate;
            past.wins = doubles?.win_count ?? 0;
            past.ballots = [.. visit.Rows<Ballot>().Where(ballot => ballot.event_id == id)];
        }

        /// <summary>What was earned while the clock stood ahead stays, too.</summary>
        void BringBack(EventMaster running)
        {
            if (visit.Rows<PastEvent>().Find(past => past.event_id == running.Id && past.start_at == running.StartAt) is not { } past)
                return;
            if (visit.Rows<UEventVO>().Find(row => row.event_id == running.Id) is { } story)
                story.total_event_pt += past.story_points;
            if (visit.Rows<UEventDoublesVO>().Find(row => row.event_id == running.Id) is { } doubles)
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
