namespace Performances;

/// <summary>A school's story points before a match or practice, and what was added.</summary>
/// <param name="ReleasePoints">At which its episodes open, rising.</param>
public sealed record SchoolInfo(int SchoolId, int NowPoint, int GainPoint, IReadOnlyList<int> ReleasePoints)
{
    int Reach => NowPoint + GainPoint;

    /// <summary>What is missing to the next episode; 0 when all are open.</summary>
    public int RemainPoint => Math.Max(0, Around(Reach).Next - Reach);

    /// <summary>Each release point that is passed fills the gauge and starts it anew.</summary>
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

    /// <summary>One for each school, by id.</summary>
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
