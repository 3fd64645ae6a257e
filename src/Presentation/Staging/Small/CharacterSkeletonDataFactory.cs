using System.Text.Json;
using QV.AssetBundle;
using Tarnwick;

namespace Performances;

/// <summary>
/// Makes small figures from their files: the common skeleton and motions, the character's proportions, and four pages of pictures. It also
/// keeps the pictures of all items loaded, so that a figure can change its item at once.
/// </summary>
public static class CharacterSkeletonDataFactory
{
    sealed class Kept
    {
        public SkeletonDataFactorySettings? Settings;

        /// <summary>All figures share one skeleton, which stays for the whole run.</summary>
        public SkeletonRig? Rig;
        public Dictionary<string, Sprite> Items = [];
        public Task? LoadingItems;
    }

    static Kept Common => App.Current.Single<Kept>();
    static SkeletonDataFactorySettings Downloaded => new(SkeletonDataFactorySettings.SettingType.MotionDebug, isUseAssetBundle: true);

    public static bool IsInitialize => Common.Settings != null;

    /// <summary>Existing figures keep their settings.</summary>
    public static void Initialize(SkeletonDataFactorySettings settings) => Common.Settings = settings;

    /// <summary>Uses the downloaded files, unless other settings were chosen before.</summary>
    public static void InitializeOnce()
    {
        if (!IsInitialize)
            Initialize(Downloaded);
    }

    /// <summary>The assets that must be downloaded before a figure can be made.</summary>
    public static List<string> PreloadPaths(int schoolId, int charaId, int costumeId)
    {
        var files = Downloaded;
        return
        [
            .. files.GetPages(schoolId, charaId, costumeId),
            files.CommonMaterialPath,
            AssetDataLoad.GetSkeletonSkeletonAtlasTextAssetById(schoolId, charaId, costumeId),
            files.GetSkeletonJsonTextAssetById(schoolId, charaId, costumeId),
        ];
    }

    /// <summary>Throws when a file is missing or damaged, and then keeps nothing loaded. Null before <see cref="Initialize"/>.</summary>
    /// <param name="id">School, character and costume: "01_0023_02".</param>
    public static async Task<CharacterSkeletonData?> CreateAsync(
        IAssetManager assetManager,
        string id,
        DominantType dominantHand,
        DominantType dominantFoot,
        DanceLevel danceLevel,
        int personality,
        CancellationToken token
    )
    {
        if (Common.Settings is not { } settings)
            return null;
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
            // A figure may exist longer than the loader, which has released everything by then.
            if (assetManager is not SceneAssetManager { IsDisposed: true })
                loaded.ForEach(assetManager.Unload);
        }
        try
        {
            var rig = Common.Rig is { } known
                ? Task.FromResult(known)
                : LoadAssetAsync<SkeletonRig>(assetManager, settings, settings.CommonMaterialPath, token);
            var pages = Task.WhenAll(settings.GetPages(school, person, costume).Select(Load<SkeletonPage>));
            var build = Load<TextAsset>(settings.GetSkeletonJsonTextAssetById(school, person, costume));
            // Wait for all loads even if one fails, so that none ends after the release.
            await Task.WhenAll(rig, pages, build);
            var source = new SkeletonSource(
                Common.Rig ??= await rig,
                JsonSerializer.Deserialize<SkeletonBuild>((await build).Text, JsonSerializerOptions.Web) ?? new(),
                new(await pages)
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
            var asset = await LoadAssetAsync<T>(assetManager, settings, path, token);
            if (settings.IsUseAssetBundle)
                loaded.Add(path);
            return asset;
        }
    }

    static async Task<T> LoadAssetAsync<T>(
        IAssetManager assetManager,
        SkeletonDataFactorySettings settings,
        string path,
        CancellationToken token
    )
        where T : class =>
        (settings.IsUseAssetBundle ? await assetManager.LoadImmediatelyAsync<T>(path, token) : UResources.Load<T>(path))
        ?? throw new InvalidDataException($"'{path}' is no {typeof(T).Name}");

    /// <summary>Loads the pictures of all items once. Callers in the meantime wait for the same load.</summary>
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
        await Task.WhenAll(
            assets
                .GetLoadAssets(AssetDataLoad.SKELETON_TEXTURE_ITEM_DIR)
                .Select(async file =>
                {
                    if (await assets.LoadAssetImmediatelyAsync<Sprite>(file.LoadPath, assets.Lifetime) is { } sprite)
                        items[file.LoadPath] = sprite;
                })
        );
    }

    public static void UnloadCacheSkeletonItem()
    {
        foreach (var path in Common.Items.Keys)
            AssetManager.Instance.UnloadAsset(path, immediate: true);
        Common.Items = [];
        Common.LoadingItems = null;
    }

    /// <summary>The picture of an item; null when it is unknown or not loaded.</summary>
    public static Sprite? GetItemSprite(string itemFileName) =>
        Common.Items.GetValueOrDefault(AssetDataLoad.GetSkeletonItemSprite(itemFileName));
}
