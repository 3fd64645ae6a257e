using Performances;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>The small figures of the practising set, which wait in the locker room.</summary>
static class PracticeSceneModel
{
    public static IEnumerable<string> PreloadSkeletonSkeletonDataList() =>
        PracticeUserDataDeck.PractisingCharaIds.SelectMany(PracticeSkeletonDataManager.PreloadSkeletonDataPaths);

    /// <summary>Characters whose figure cannot be made are left out.</summary>
    public static async Task<CharacterSkeletonData[]> LoadSkeletonSkeletonDataList(CancellationToken token)
    {
        var found = await PracticeSkeletonDataManager
            .Instance.GetSkeletonDataList(PracticeUserDataDeck.PractisingCharaIds)
            .WaitAsync(token);
        return [.. found.OfType<CharacterSkeletonData>()];
    }
}
