namespace QV.LocalServer;

/// <summary>The ranking of a two-on-two event. The other managers play too: their points grow with its days.</summary>
static class EventRanking
{
    const int PointsOfTheBest = 60_000;

    extension(Visit visit)
    {
        public int PlaceOf(EventMaster shown, int points) =>
            1 + visit.AllManagers.Count(manager => visit.PointsOf(manager, shown) > points);

        /// <summary>When all have played to the end.</summary>
        public int FinalPlace(UEventDoublesVO own) => 1 + visit.AllManagers.Count(manager => FullPoints(manager) > own.point);

        int PointsOf(Manager manager, EventMaster shown)
        {
            if (Period.Read(shown.StartAt) is not { } start || Period.Read(shown.EndAt) is not { } end)
                return 0;
            return (int)(FullPoints(manager) * Math.Clamp((visit.Now - start) / (end - start), 0, 1));
        }

        public List<EventDoublesRankingActionRankingData> Ranking(EventMaster shown, UEventDoublesVO own)
        {
            var user = visit.User;
            var captain = visit.Rows<UDeckVO>().Find(deck => deck.number == user.main_deck_number) is { } deck
                ? deck.Starters()[Math.Max(1, deck.captain_number) - 1]
                : 0;
            var card = visit.Rows<UCardVO>().Find(row => row.card_id == captain);
            List<EventDoublesRankingActionRankingData> rows =
            [
                new()
                {
                    user_id = user.id,
                    point = own.point,
                    rate = own.rate,
                    user = new()
                    {
                        name = user.name,
                        rank = user.rank,
                        captain_card_id = captain,
                        card_level = card?.card_level ?? 1,
                        captain_card_image_type = card?.image_type ?? 0,
                        label_title_id = user.label_title_id,
                        label_title_number = user.label_title_number,
                        trophy_title_id = user.trophy_title_id,
                    },
                },
                .. visit.AllManagers.Select(manager => new EventDoublesRankingActionRankingData
                {
                    user_id = manager.Id,
                    point = visit.PointsOf(manager, shown),
                    rate = DoublesCalls.FirstRate + manager.Rank * 1000,
                    user = new()
                    {
                        name = manager.Name,
                        rank = manager.Rank,
                        captain_card_id = manager.Card,
                        card_level = manager.CardLevel,
                    },
                }),
            ];
            rows.Sort(static (a, b) => b.point.CompareTo(a.point));
            for (int i = 0; i < rows.Count; i++)
                rows[i].rank = i > 0 && rows[i].point == rows[i - 1].point ? rows[i - 1].rank : i + 1;
            return rows;
        }
    }

    static int FullPoints(Manager manager) => PointsOfTheBest * manager.Rank * manager.Rank / 2500 + manager.Id * 31 % 97;
}
