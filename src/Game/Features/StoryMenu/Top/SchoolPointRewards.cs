namespace QV.Story;

/// <param name="ReleasePoint">The points that are still missing; 0 or less once the threshold is reached.</param>
/// <param name="StoryReleasePoint">The threshold.</param>
public sealed record StoryReleaseRewardCellData(string Title, int ReleasePoint, int StoryReleasePoint, bool IsEpisode)
{
    public bool IsView => ReleasePoint <= 0;
}

/// <summary>What a school's story points open and bring, as the player stands now.</summary>
public sealed class SchoolPointRewards
{
    public SchoolPointRewards(int schoolId)
    {
        SchoolId = schoolId;
        Point = StoryDataController.Instance.GetSchoolPoint(schoolId);
        var rewards = Tables
            .StorySchoolPointRewardMasterTable.Rows.Where(row => row.SchoolId == schoolId)
            .Select(row =>
                Row(Text(QVConstants.Story.StoryTopRewardDescription, GetRewardType(row.RewardType, row.RewardId)), row.Point, false)
            );
        var episodes = Tables
            .StorySchoolMasterTable.Rows.Where(row => row.SchoolId == schoolId && TimeUtility.IsOpen(row.OpenAt))
            .Select(row => Row(row.Title, row.ReleasePoint, true));
        Rows = [.. rewards.Concat(episodes).OrderBy(static row => row.StoryReleasePoint)];

        StoryReleaseRewardCellData Row(string title, int threshold, bool isEpisode) => new(title, threshold - Point, threshold, isEpisode);
    }

    public int SchoolId { get; }
    public int Point { get; }

    /// <summary>By threshold; a reward comes before an episode of the same one.</summary>
    public IReadOnlyList<StoryReleaseRewardCellData> Rows { get; }

    /// <summary>The points that are missing to the next threshold; 0 when none is left.</summary>
    public int Missing => Rows.FirstOrDefault(static row => !row.IsView)?.ReleasePoint ?? 0;

    /// <summary>How far the player has come from the last threshold to the next, from 0 to 1.</summary>
    public float Progress
    {
        get
        {
            int gained = Point - (Rows.LastOrDefault(static row => row.IsView)?.StoryReleasePoint ?? 0);
            return Missing == 0 ? 1 : (float)gained / (gained + Missing);
        }
    }

    static DatabaseManager Tables => DatabaseManager.Instance;

    static string GetRewardType(int type, int rewardId) =>
        (RewardType)type switch
        {
            RewardType.Costume3d => Tables.Costume_3dMasterTable.FindById(rewardId) is { } costume
            && Tables.CharacterMasterTable.FindById(costume.CharacterId) is { } wearer
                ? Text("STORY_SCHOOL_POINT_REWARD_COSTUME_NAME_COMBINE", wearer.FullName, costume.Name)
                : "",
            _ => Tables.GoodsName(type, rewardId),
        } ?? "";
}
