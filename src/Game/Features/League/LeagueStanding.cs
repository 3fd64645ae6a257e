namespace QV.League;

/// <summary>Where the player stands in the league.</summary>
/// <param name="NextLeaguePoint">The lower bound of the next class; 0 in the last class.</param>
/// <param name="RemainingNormaPoint">What the quota of the last class still needs; none in all other classes.</param>
public sealed record LeagueStanding(int ClassId, int NowLeaguePoint, int NextLeaguePoint = 0, int? RemainingNormaPoint = null)
{
    public int PointsToNextClass => Math.Max(NextLeaguePoint - NowLeaguePoint, 0);
    public float Progress => NextLeaguePoint == 0 ? 0 : (float)NowLeaguePoint / NextLeaguePoint;
    public bool IsClassUp => NextLeaguePoint > 0 && NowLeaguePoint >= NextLeaguePoint;

    public static LeagueStanding Of(IMasterTables tables, int classId, int points) =>
        tables.NextClass(classId) is { } next ? new(classId, points, next.LeaguePointFrom)
        : tables.LeagueClassMasterTable.FindById(classId) is { } last
            ? new(classId, points, 0, Math.Max(last.LeaguePointFrom + last.MeetQuotaLeaguePoint - points, 0))
        : new(classId, points);
}
