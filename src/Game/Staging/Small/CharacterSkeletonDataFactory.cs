using System.Text.Json;
using QV.AssetBundle;
using Tarnwick;

namespace Performances;

/// <summary>
/// Makes small figures from their files: common skeleton and motions, the person's build, and four pages of pictures. It
/// also keeps the things that they can hold, so that a change of hands takes no time.
/// </summary>
public static class CharacterSkeletonDataFactory
{
    sealed class Kept
    {
        public SkeletonRig? Rig;
        public Dictionary<string, Sprite> Items = [];
        public Task? LoadingItems;
    }

    static Kept Common => App.Current.Single<Kept>();

    /// <summary>What must be there before a figure can be made.</summary>
    public static List<string> PreloadPaths(int schoolId, int charaId, int costumeId) =>
        [.. Pages(schoolId, charaId, costumeId), AssetDataLoad.GetSkeletonMaterialPath(), .. Texts(schoolId, charaId, costumeId)];

    static string[] Pages(int school, int person, int costume) =>
        [
            AssetDataLoad.GetSkeletonItemImagePath(),
            AssetDataLoad.GetSkeletonFaceTexture(school, person, costume),
            AssetDataLoad.GetSkeletonLfTexture(school, person, costume),
            AssetDataLoad.GetSkeletonRfTexture(school, person, costume),
        ];

    static string[] Texts(int school, int person, int costume) =>
        [
            AssetDataLoad.GetSkeletonSkeletonAtlasTextAssetById(school, person, costume),
            AssetDataLoad.GetSkeletonSkeletonJsonTextAssetById(school, person, costume),
        ];

    /// <summary>Fails when a file is missing or torn; then nothing stays loaded.</summary>
    /// <param name="id">School, person and costume: "01_0023_02".</param>
    public static async Task<CharacterSkeletonData> CreateAsync(
        IAssetManager assetManager,
        string id,
        DominantType dominantHand,
        DominantType dominantFoot,
        DanceLevel danceLevel,
        int personality,
        CancellationToken token
    )
    {
        if (
            id.Split('_') is not [var s, var c, var k, ..]
            || !int.TryParse(s, out int school)
            || !int.TryParse(c, out int person)
            || !int.TryParse(k, out int costume)
        )
            throw new FormatException($"'{id}' names no small figure");
        var loaded = new List<string>();
        void Release()
        {
            // A figure may outlive the loader, which has given everything back by then.
            if (assetManager is not SceneAssetManager { IsDisposed: true })
                loaded.ForEach(assetManager.Unload);
        }
        try
        {
            var rig = await LoadRig(assetManager, token);
            var pages = new List<SkeletonPage>();
            foreach (var path in Pages(school, person, costume))
                pages.Add(await Load<SkeletonPage>(path));
            var build = await Load<TextAsset>(AssetDataLoad.GetSkeletonSkeletonJsonTextAssetById(school, person, costume));
            var source = new SkeletonSource(
                rig,
                JsonSerializer.Deserialize<SkeletonBuild>(build.Text, JsonSerializerOptions.Web) ?? new(),
                new(pages)
            );
            return new(source, school, person, costume)
            {
                DominantHand = dominantHand,
                DominantFoot = dominantFoot,
                DanceLevel = danceLevel,
                Personality = personality,
                Release = Release,
            };
        }
        catch
        {
            Release();
            throw;
        }

        async Task<T> Load<T>(string path)
            where T : class
        {
            var asset = await assetManager.LoadImmediatelyAsync<T>(path, token);
            loaded.Add(path);
            return asset ?? throw new InvalidDataException($"'{path}' is no {typeof(T).Name}");
        }
    }

    /// <summary>All figures share one skeleton, which stays for the whole run.</summary>
    static async Task<SkeletonRig> LoadRig(IAssetManager assetManager, CancellationToken token) =>
        Common.Rig ??=
            await assetManager.LoadImmediatelyAsync<SkeletonRig>(AssetDataLoad.GetSkeletonMaterialPath(), token)
            ?? throw new InvalidDataException("The small figures have no skeleton");

    /// <summary>Loads all that can be held, once; whoever asks meanwhile waits for the same.</summary>
    public static Task LoadCacheSkeletonItem()
    {
        var kept = Common;
        if (kept.LoadingItems is not { IsFaulted: false, IsCanceled: false })
            kept.LoadingItems = LoadItems(kept.Items = []);
        return kept.LoadingItems;
    }

    static async Task LoadItems(Dictionary<string, Sprite> items)
    {
        var assets = AssetManager.Instance;
        foreach (var file in assets.GetLoadAssets(AssetDataLoad.SKELETON_TEXTURE_ITEM_DIR))
            if (await assets.LoadAssetImmediatelyAsync<Sprite>(file.LoadPath, assets.Lifetime) is { } sprite)
                items[file.LoadPath] = sprite;
    }

    public static void UnloadCacheSkeletonItem()
    {
        foreach (var path in Common.Items.Keys)
            AssetManager.Instance.UnloadAsset(path, immediate: true);
        (Common.Items, Common.LoadingItems) = ([], null);
    }

    /// <summary>Something to hold; none when it is unknown or not loaded.</summary>
    public static Sprite? GetItemSprite(string itemFileName) =>
        Common.Items.GetValueOrDefault(AssetDataLoad.GetSkeletonItemSprite(itemFileName));
}
