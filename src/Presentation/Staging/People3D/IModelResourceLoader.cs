using QV.Costume;
using Tarnwick;

namespace QV.Match.Loader;

/// <summary>Loads the 3D parts of matches and cut scenes. A path without an asset gives null.</summary>
public interface IModelResourceLoader
{
    void Initialize(SceneAssetManager assetManager);
    Task<Template?> LoadBallModelAsync(string path);
    Task<Template?> LoadBodyModelAsync(string path);
    Task<Template?> LoadHeadModelAsync(string path);
    Task<Template?> LoadCutMotion(string path);
    Task<Template?> LoadTechniqueSpecialMotion(string path);
    Task<CharacterCostumeData?> LoadCharacterCostumeData(string path);
    Task<Template?> LoadAdvCut(string assetFileName);

    /// <summary>Loads several assets in one batch. Paths without an asset are skipped.</summary>
    Task Preload<T>(IEnumerable<string> paths)
        where T : class;
}

/// <summary>Loads through a scene's asset manager, so that the assets are released with the scene.</summary>
public sealed class RuntimeModelResourceLoader : IModelResourceLoader
{
    SceneAssetManager? assets;

    SceneAssetManager Assets => assets ?? throw new InvalidOperationException("The model loader has no asset manager yet");

    public void Initialize(SceneAssetManager assetManager) => assets = assetManager;

    public Task<Template?> LoadBallModelAsync(string path) => Load<Template>(path);

    public Task<Template?> LoadBodyModelAsync(string path) => Load<Template>(path);

    public Task<Template?> LoadHeadModelAsync(string path) => Load<Template>(path);

    public Task<Template?> LoadCutMotion(string path) => Load<Template>(path);

    public Task<Template?> LoadTechniqueSpecialMotion(string path) => Load<Template>(path);

    public Task<CharacterCostumeData?> LoadCharacterCostumeData(string path) => Load<CharacterCostumeData>(path);

    public Task<Template?> LoadAdvCut(string assetFileName) => Load<Template>(AssetDataLoad.GetAdvTemplatePath(assetFileName));

    public Task Preload<T>(IEnumerable<string> paths)
        where T : class => Assets.PreLoadAssetAsync<T>(paths.Where(Assets.ExistsInCatalog), Assets.Lifetime);

    async Task<T?> Load<T>(string path)
        where T : class => await Assets.LoadImmediatelyAsync<T>(path, Assets.Lifetime);
}
