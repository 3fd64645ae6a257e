/*
 * Makes figures for developer scenes and keeps each under its id, so that a later request gets the
 * same object. Both public methods end in SetCharacterSkeletonDataListAsync, which prepares the
 * factory, rolls the traits, and takes each figure from the cache or creates it.
 */
using Performances;
using Tarnwick;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace QV.Tools;

/// <summary>Small figures and motivations for developer scenes, without the player's data.</summary>
public sealed class SampleData(IAssetManager assets)
{
    readonly Dictionary<string, CharacterSkeletonData> made = [];

    public IReadOnlyList<string> Ids { get; init; } = ["01_0001_01", "01_0002_01", "01_0004_01"];
    public IReadOnlyList<ResultType> Motivations { get; init; } = [ResultType.GreatSuccess, ResultType.Fail, ResultType.SuperGreatSuccess];

    public Task<List<CharacterSkeletonData>> GetCharacterSkeletonDataListAsync(CancellationToken token) =>
        SetCharacterSkeletonDataListAsync(Ids, token);

    /// <summary>Makes each figure once. All figures of one call get the same random hand, foot, dance level and personality.</summary>
    public async Task<List<CharacterSkeletonData>> SetCharacterSkeletonDataListAsync(IEnumerable<string> ids, CancellationToken token)
    {
        CharacterSkeletonDataFactory.InitializeOnce();
        await CharacterSkeletonDataFactory.LoadCacheSkeletonItem();
        var dice = App.Current.Random;
        var hand = (DominantType)dice.Next(2);
        var foot = (DominantType)dice.Next(2);
        var dance = (DanceLevel)dice.Next(2);
        // The upper bound is excluded, so this gives 1 to 8, and the rolls above give 0 or 1. A
        // figure from the cache keeps the traits of its first call.
        int personality = dice.Next(1, 9);
        var list = new List<CharacterSkeletonData>();
        foreach (string id in ids)
        {
            var data =
                made.GetValueOrDefault(id)
                ?? await CharacterSkeletonDataFactory.CreateAsync(assets, id, hand, foot, dance, personality, token);
            // A null is neither listed nor kept: the list can be shorter than the ids, and the id
            // is tried again next time.
            if (data != null)
                list.Add(made[id] = data);
        }
        return list;
    }
}
