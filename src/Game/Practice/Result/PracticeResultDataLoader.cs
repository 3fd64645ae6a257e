using QV.Story;

namespace QV.Practice;

/// <summary>Compares the player's stories with those that he had before the last answer.</summary>
public static class PracticeResultDataLoader
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>The pair stories that have become readable.</summary>
    public static IReadOnlyList<int> GetReleaseCombinationStoryIdList() =>
        [
            .. ProxyBase
                .Data!.StoryCombination.Values.Select(static row => row.StoryCombinationId)
                .Distinct()
                .Where(static id => !IsReleasedCombinationStory(id) && IsDispUnlockCrossStoryDialog(id))
                .Order(),
        ];

    public static bool IsReleasedCombinationStory(int storyId) =>
        ProxyBase.PrevData?.StoryCombination.Values.Any(row => row.StoryCombinationId == storyId) == true;

    public static bool IsReleasedEventStory(int storyId) =>
        ProxyBase.PrevData?.StoryEvent.Values.Any(row => row.StoryEventId == storyId) == true;

    /// <summary>The pair is close enough, and has no earlier story left to read.</summary>
    public static bool IsDispUnlockCrossStoryDialog(int storyId) =>
        Tables.StoryCombinationMasterTable.FindById(storyId) is { } story
        && TimeUtility.IsOpen(story.OpenAt)
        && StoryMaster.GetCombinationPoint(story.CombinationId) >= story.ReleaseCombinationLv
        && StoryDataController.Instance.IsReadCrossStory(storyId);
}
