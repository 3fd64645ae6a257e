namespace Performances;

/// <summary>A school's story points before a match or practice, and the gain.</summary>
/// <param name="ReleasePoints">The points at which its episodes open, in ascending order.</param>
public sealed record SchoolInfo(int SchoolId, int NowPoint, int GainPoint, IReadOnlyList<int> ReleasePoints)
{
    int Reach => NowPoint + GainPoint;

    /// <summary>The points that are missing for the next episode; 0 when all are open.</summary>
    public int RemainPoint => Math.Max(0, Around(Reach).Next - Reach);

    /// <summary>The steps of the gauge. At each point where an episode opens, the gauge fills up and starts again.</summary>
    public IReadOnlyList<GaugeStep> Steps
    {
        get
        {
            if (Around(Reach).Next == 0)
                return [];
            return
            [
                .. ReleasePoints
                    .Where(point => point > NowPoint && point <= Reach)
                    .Prepend(Math.Min(NowPoint, Reach))
                    .Select(Around)
                    .Select(span => GaugeStep.Of(NowPoint, Reach, span.Reached, span.Next)),
            ];
        }
    }

    (int Reached, int Next) Around(int points) =>
        (ReleasePoints.LastOrDefault(point => point <= points), ReleasePoints.FirstOrDefault(point => point > points));

    /// <summary>The gains of all schools, by id.</summary>
    public static IReadOnlyList<SchoolInfo> Between(IMasterTables tables, PlayerStanding before, PlayerStanding after) =>
        [
            .. from school in tables.SchoolMasterTable.Rows
            orderby school.Id
            let points = before.SchoolPoints.GetValueOrDefault(school.Id)
            let stories = tables.StorySchoolMasterTable.Rows.Where(story => story.SchoolId == school.Id)
            select new SchoolInfo(
                school.Id,
                points,
                after.SchoolPoints.GetValueOrDefault(school.Id) - points,
                [.. stories.Select(static story => story.ReleasePoint).Distinct().Order()]
            ),
        ];
}
