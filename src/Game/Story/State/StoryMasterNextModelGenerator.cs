namespace QV.Story;

/// <summary>An episode of any kind, as far as it decides whether the episode can be offered.</summary>
/// <param name="ReleasePoint">The points, trust or pair level that it asks for.</param>
/// <param name="SchoolId">0 except for school stories.</param>
public sealed record StoryMasterInfor(
    int StoryId,
    string AdvResourcesPath,
    int ReleasePoint,
    int NextStoryId,
    string OpenAt,
    int SchoolId,
    bool IsChat
);

public static class StoryMasterNextModelGenerator
{
    public static StoryMasterInfor? GetNextStoryInfor(StoryManager.Mode mode, int storyId) =>
        Enum.IsDefined((StoryType)mode) && DatabaseManager.Instance.Episode((StoryType)mode, storyId) is { } row
            ? new(
                row.Id,
                row.AdvResource,
                StoryDataController.ReleasePointOf(row),
                row.NextStoryId,
                row.OpenAt,
                (row as StorySchoolMaster)?.SchoolId ?? 0,
                row.IsChat
            )
            : null;

    /// <summary>Whether an episode may be read. Only school stories are checked against the player's points.</summary>
    public static bool CheckReadTheScenario(StoryManager.Mode mode, int storyId) =>
        mode switch
        {
            StoryManager.Mode.School => GetNextStoryInfor(mode, storyId) is { } story
                && StoryDataController.Instance.GetSchoolPoint(story.SchoolId) >= story.ReleasePoint,
            StoryManager.Mode.Player => GetNextStoryInfor(mode, storyId) != null,
            _ => mode != StoryManager.Mode.None,
        };
}
