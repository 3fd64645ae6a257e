namespace Performances;

/// <summary>
/// The values that results compare, copied from the player's data. The previous copy of those data is not enough for a result screen,
/// because any later answer of the server replaces it.
/// </summary>
public sealed record PlayerStanding(int Rank, int RankExp, int LeagueClassId, int LeaguePoint)
{
    /// <summary>The points by school id.</summary>
    public IReadOnlyDictionary<int, int> SchoolPoints { get; init; } = new Dictionary<int, int>();

    /// <summary>The reliability by card id.</summary>
    public IReadOnlyDictionary<int, int> Reliability { get; init; } = new Dictionary<int, int>();

    /// <summary>The points of two-on-two events, by event id.</summary>
    public IReadOnlyDictionary<int, int> DoublesPoints { get; init; } = new Dictionary<int, int>();
    public IReadOnlyList<(StoryType Type, int Id)> Stories { get; init; } = [];

    public static PlayerStanding Of(UserGetDO data) =>
        new(
            Math.Max(data.UserData?.Rank ?? 1, 1),
            Math.Max(data.UserData?.RankExp ?? 0, 0),
            data.UserData?.LeagueClassId ?? 0,
            Math.Max(data.UserData?.LeaguePoint ?? 0, 0)
        )
        {
            SchoolPoints = ById(data.School.Values.Select(static row => (row.SchoolId, row.StoryPoint))),
            Reliability = ById(data.Card.Values.Select(static row => (row.CardId, row.CardReliability))),
            DoublesPoints = ById(data.EventDoubles.Values.Select(static row => (row.EventId, row.Point))),
            Stories =
            [
                .. data.StoryCard.Values.Select(static row => (StoryType.Card, row.StoryCardId)),
                .. data.StorySchool.Values.Select(static row => (StoryType.School, row.StorySchoolId)),
                .. data.StoryEvent.Values.Select(static row => (StoryType.Event, row.StoryEventId)),
            ],
        };

    static Dictionary<int, int> ById(IEnumerable<(int Id, int Value)> rows) => rows.DistinctBy(static row => row.Id).ToDictionary();

    /// <summary>The episodes that were added since then and are open by date.</summary>
    public List<int> ReleasedSince(PlayerStanding before, StoryType type, IMasterTables tables) =>
        [
            .. Stories
                .Except(before.Stories)
                .Where(story => story.Type == type && tables.Episode(type, story.Id) is { } episode && TimeUtility.IsOpen(episode.OpenAt))
                .Select(static story => story.Id),
        ];
}
