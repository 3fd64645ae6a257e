using System.Globalization;
using QV.AssetBundle;
using QV.Practice.UserData;
using Tarnwick;

namespace Performances;

/// <summary>Caches the small figures that were used last. Callers share the data and never unload it.</summary>
public sealed class PracticeSkeletonDataManager : QVSingletonComponent<PracticeSkeletonDataManager>
{
    const int CACHE_MAX = 8;

    /// <summary>The least recently used one comes first.</summary>
    readonly List<CharacterSkeletonData> characterSkeletonDataList = [];
    SceneAssetManager assetManager = null!;

    static DatabaseManager Tables => DatabaseManager.Instance;

    protected override void OnInit()
    {
        assetManager = Object.Add(new SceneAssetManager());
        assetManager.Initialize(AssetManager.Instance.AssetBundleManager!);
        CharacterSkeletonDataFactory.InitializeOnce();
    }

    public static List<string> PreloadSkeletonDataPaths(int charaId) =>
        CostumeNumber(charaId, CurrentCostume(charaId)) is { } costume && Tables.CharacterMasterTable.FindById(charaId) is { } row
            ? CharacterSkeletonDataFactory.PreloadPaths(row.SchoolId, Number(row.SkeletonPath), costume)
            : [];

    /// <summary>The character in the costume that the player chose for practice.</summary>
    public Task<CharacterSkeletonData?> GetSkeletonDataByCahaId(int charaId) => GetSkeletonData(charaId, CurrentCostume(charaId));

    /// <summary>Null for an unknown character, and for a costume that the player does not have.</summary>
    public async Task<CharacterSkeletonData?> GetSkeletonData(int charaId, int costumeId) =>
        CostumeNumber(charaId, costumeId) is { } costume
            ? GetCacheData(charaId, costume) ?? await CreateSkeltonDataAsync(charaId, costume)
            : null;

    /// <summary>Several characters in their practice costumes, in the same order; an empty slot gives null.</summary>
    public async Task<List<CharacterSkeletonData?>> GetSkeletonDataList(IEnumerable<int> charaIds)
    {
        var found = new List<CharacterSkeletonData?>();
        foreach (int id in charaIds)
            found.Add(await GetSkeletonDataByCahaId(id));
        return found;
    }

    public CharacterSkeletonData? GetSkeletonDataCacheByCahaId(int charaId) => GetSkeletonDataCache(charaId, CurrentCostume(charaId));

    public CharacterSkeletonData? GetSkeletonDataCache(int charaId, int costumeId) =>
        CostumeNumber(charaId, costumeId) is { } costume ? GetCacheData(charaId, costume) : null;

    CharacterSkeletonData? GetCacheData(int charaId, int costume)
    {
        if (characterSkeletonDataList.Find(data => data.CharaId == charaId && data.CostumeId == costume) is not { } hit)
            return null;
        characterSkeletonDataList.Remove(hit);
        characterSkeletonDataList.Add(hit);
        return hit;
    }

    async Task<CharacterSkeletonData?> CreateSkeltonDataAsync(int charaId, int costume)
    {
        if (Tables.CharacterMasterTable.FindById(charaId) is not { } row)
            return null;
        var items = CharacterSkeletonDataFactory.LoadCacheSkeletonItem();
        var data = await CharacterSkeletonDataFactory.CreateAsync(
            assetManager,
            $"{row.SchoolId:D2}_{Number(row.SkeletonPath):D4}_{costume:D2}",
            (DominantType)row.DominantHand,
            (DominantType)row.DominantFoot,
            (DanceLevel)row.DanceLevel,
            row.PersonalityId,
            Lifetime
        );
        await items;
        if (data == null)
            return null;
        data.CharaId = charaId;
        characterSkeletonDataList.Add(data);
        Unload();
        return data;
    }

    /// <summary>Removes one entry from a full cache. If a character is there in two costumes, one of those goes first.</summary>
    void Unload()
    {
        var all = characterSkeletonDataList;
        if (all.Count <= CACHE_MAX)
            return;
        var evicted = all.Find(data => all.Count(other => other.CharaId == data.CharaId) > 1) ?? all[0];
        all.Remove(evicted);
        evicted.Unload();
    }

    static int CurrentCostume(int charaId) => PracticeUserDataChara.GetCharaByCharaId(charaId)?.SdCostumeId ?? 0;

    static int? CostumeNumber(int charaId, int costumeId) =>
        Tables.CostumeSdMasterTable.FindById(costumeId) is { } costume && PracticeUserDataCostume.IsHaveCostumeSd(charaId, costumeId)
            ? Number(costume.SkeletonPath)
            : null;

    static int Number(string skeletonPath) => int.Parse(skeletonPath, CultureInfo.InvariantCulture);
}
