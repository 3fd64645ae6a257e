using QV.AssetBundle;
using Tarnwick;

namespace Performances;

/// <summary>Makes small figures as children of its own object, and keeps one for each character.</summary>
public sealed class SkeletonCharaCreator : Component
{
    readonly Dictionary<int, Character> skeletonCharaCacheDic = [];
    SceneAssetManager? assetManager;

    public Func<Character> OriginalCharacter { get; init; } = static () => new();

    /// <param name="id">School, skeleton number and costume: "01_0023_02".</param>
    public Task CreateCharacterAsync(string id, UiCharacterPresenter.CharacterSettings settings) => CreateCharactersAsync([id], settings);

    /// <summary>All figures start at the same place. If one cannot be made, none is shown.</summary>
    public async Task CreateCharactersAsync(IEnumerable<string> ids, UiCharacterPresenter.CharacterSettings settings)
    {
        var assets = await InitializeCharacterSkeletonDataFactory();
        var batch = new List<CharacterSkeletonData>();
        foreach (string id in ids.Distinct())
            if (
                id.Split('_') is [_, var number, ..]
                && !(int.TryParse(number, out int held) && skeletonCharaCacheDic.ContainsKey(held))
                && await Create(assets, id) is { } data
            )
                batch.Add(data);
        UseDataCreateSkeletonChara(batch, settings);
    }

    Task<CharacterSkeletonData?> Create(SceneAssetManager assets, string id) =>
        CharacterSkeletonDataFactory.CreateAsync(assets, id, DominantType.Left, DominantType.Left, DanceLevel.Good, 1, Lifetime);

    /// <param name="charaId">The skeleton number, the middle part of the id.</param>
    public Character? GetCharaByCharaId(int charaId) => skeletonCharaCacheDic.GetValueOrDefault(charaId);

    public void UseDataCreateSkeletonChara(IEnumerable<CharacterSkeletonData> people, UiCharacterPresenter.CharacterSettings settings)
    {
        foreach (var data in people)
            if (!skeletonCharaCacheDic.ContainsKey(data.CharaId))
                skeletonCharaCacheDic[data.CharaId] = settings.InstantiateCharacter(OriginalCharacter, Object, data);
    }

    async Task<SceneAssetManager> InitializeCharacterSkeletonDataFactory()
    {
        if (assetManager == null)
        {
            assetManager = Object.Add(new SceneAssetManager());
            assetManager.Initialize(AssetManager.Instance.AssetBundleManager!);
        }
        CharacterSkeletonDataFactory.InitializeOnce();
        await CharacterSkeletonDataFactory.LoadCacheSkeletonItem().WaitAsync(Lifetime);
        return assetManager;
    }
}
