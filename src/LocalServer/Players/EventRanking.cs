/*
 * Ranks the calling player of a two-on-two event among the server's other players and the computer
 * managers. Players count with stored points, while the points of computer managers are calculated
 * from their rank or number, and nothing is stored for them. PlaceOf and Ranking scale these by
 * the elapsed part of the event, and FinalPlace takes them in full. Equal points share a place in
 * all three, so a place agrees with the list.
 */
namespace QV.LocalServer;

/// <summary>The ranking of a two-on-two event. The points of computer managers grow with its days.</summary>
static class EventRanking
{
    /// <summary>
    /// Reached at rank 50, where the square of the rank cancels the divisor 2500 in FullPoints.
    /// </summary>
    const int PointsOfTheBest = 250_000;

    extension(Visit visit)
    {
        // Evaluated lazily, so each pass over it makes all these managers again.
        IEnumerable<Manager> Entrants => visit.AllManagers.Concat(visit.Crowd);

        // Only strictly higher points push the place down: with 500 points against 700, 500 and
        // 300, the place is 2.
        public int PlaceOf(EventMaster shown, int points) =>
            1
            + visit.Entrants.Count(manager => visit.PointsOf(manager, shown) > points)
            + visit.PlayersAhead(shown.Id, shown.StartAt, points);

        /// <summary>The place at the end of the event, when all computer managers have their final points.</summary>
        public int FinalPlace(UEventDoublesVO own, string startAt) =>
            1 + visit.Entrants.Count(manager => FullPoints(manager) > own.point) + visit.PlayersAhead(own.event_id, startAt, own.point);

        int PlayersAhead(int eventId, string startAt, int points) =>
            visit.PlayersIn(eventId, startAt).Count(player => player.Points > points);

        /// <summary>The other players who take part in the run that began at this time. Some may already play in the next one.</summary>
        IEnumerable<(Manager Manager, int Points, int Rate)> PlayersIn(int eventId, string startAt) =>
            from player in visit.Players
            from row in visit.LookAt<UEventDoublesVO>(player.Id)
            from run in visit.LookAt<Run>(player.Id)
            where row.event_id == eventId && run.name == $"event{eventId}"
            let points = run.start_at == startAt ? row.point
            : run.last_start_at == startAt ? run.last_points
            : 0
            where points > 0
            select (player, points, row.rate);

        int PointsOf(Manager manager, EventMaster shown)
        {
            // Dates that cannot be read give no points instead of an error.
            if (Period.Read(shown.StartAt) is not { } start || Period.Read(shown.EndAt) is not { } end)
                return 0;
            // Halfway through, 202,511 full points count as 101,255, as the cast drops the
            // fraction. The clamp gives 0 before the start and the full points after the end.
            return (int)(FullPoints(manager) * Math.Clamp((visit.Now - start) / (end - start), 0, 1));
        }

        public List<EventDoublesRankingActionRankingData> Ranking(EventMaster shown, UEventDoublesVO own)
        {
            List<EventDoublesRankingActionRankingData> rows =
            [
                visit.RankingRow(visit.AsManager(visit.User), own.point, own.rate),
                .. visit.PlayersIn(shown.Id, shown.StartAt).Select(player => visit.RankingRow(player.Manager, player.Points, player.Rate)),
                .. visit.Entrants.Select(manager =>
                    visit.RankingRow(manager, visit.PointsOf(manager, shown), DoublesCalls.FirstRate + manager.Rank * 1000)
                ),
            ];
            // The sort is stable, so the player's own row, added first, stays ahead of others with
            // equal points.
            rows = [.. rows.OrderByDescending(static row => row.point)];
            // Needs the sorted order, since ties copy the rank of the row before: 900, 700, 700,
            // 500 become 1, 2, 2, 4.
            for (int i = 0; i < rows.Count; i++)
                rows[i].rank = i > 0 && rows[i].point == rows[i - 1].point ? rows[i - 1].rank : i + 1;
            return rows;
        }

        EventDoublesRankingActionRankingData RankingRow(Manager manager, int points, int rate)
        {
            var titles = visit.TitlesOf(manager);
            // A player without a main deck has card 0, which ShowOwnCard cannot look up, so the
            // image type is then 0.
            return new()
            {
                user_id = manager.Id,
                point = points,
                rate = rate,
                user = new()
                {
                    name = manager.Name,
                    rank = visit.ShownRank(manager),
                    captain_card_id = manager.Card,
                    card_level = manager.CardLevel,
                    captain_card_image_type = manager.Player == null || manager.Card == 0 ? 0 : visit.ShowOwnCard(manager).image_type,
                    label_title_id = titles.Label,
                    label_title_number = titles.LabelNumber,
                    trophy_title_id = titles.Trophy,
                },
            };
        }
    }

    /// <summary>
    /// In the crowd, number 0 gets 2000 points and number 999 gets 2. Others get 100 times their
    /// squared rank, plus 0 to 96 from the id to separate equal ranks: rank 45 with id 1180 gives
    /// 202,500 + 11. The int product would overflow from rank 93 on.
    /// </summary>
    static int FullPoints(Manager manager) =>
        Managers.CrowdNumber(manager.Id) is { } number
            ? 2 * (Managers.CrowdSize - number)
            : PointsOfTheBest * manager.Rank * manager.Rank / 2500 + manager.Id * 31 % 97;
}
