using R3;
using Tarnwick;

namespace QV.ADV;

/// <summary>What the parts of the story scene share: the voice line of the message, the auto mode, and the story's assets.</summary>
public sealed class AdvSceneController : SingletonComponent<AdvSceneController>
{
    readonly List<string> advUsingAssets = [];
    readonly Dictionary<string, Task<Sprite?>> namePlates = [];
    SceneAssetManager? assetManager;

    public bool IsPlayVoiceMessage { get; set; }
    public string CueSheet { get; private set; } = "";
    public string CueName { get; private set; } = "";
    public bool IsMenuAutoMode { get; set; }
    public bool IsEndMassage { get; set; }

    /// <summary>The last marker of the playing voice. While it is "stop", the speaker's mouth rests.</summary>
    public string AudioCallbackTag { get; set; } = "";

    public Subject<Unit> AutoModeSubject { get; } = new();
    public Observable<Unit> OnAutoMode => AutoModeSubject;
    public SceneAssetManager SceneAssetManager => assetManager ?? throw new InvalidOperationException("The story scene is not set up yet");

    public void OnInit(SceneAssetManager sceneAssetManager)
    {
        AllUnloadAssets();
        assetManager = sceneAssetManager;
        AudioCallbackTag = "";
    }

    /// <summary>Loads an asset that stays until the story ends. One that is not there and a load that fails give null.</summary>
    public async Task<T?> LoadAssetAsyncLoadAssetAsync<T>(string path, CancellationToken lifetime)
        where T : class
    {
        try
        {
            var asset = await SceneAssetManager.LoadImmediatelyAsync<T>(path, lifetime);
            if (asset != null)
                advUsingAssets.Add(path);
            return asset;
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.Warn($"The story could not load '{path}': {fault.Message}");
            return null;
        }
    }

    /// <summary>Each plate is loaded once, so that it shows in the same frame as its name.</summary>
    public Task<Sprite?> LoadNamePlate(string path) =>
        namePlates.TryGetValue(path, out var load)
            ? load
            : namePlates[path] = LoadAssetAsyncLoadAssetAsync<Sprite>(AssetDataLoad.GetAdvSpritePath(path), Lifetime);

    /// <summary>Releases one load of this path.</summary>
    public void UnloadAssets(string path)
    {
        if (advUsingAssets.Remove(path))
            SceneAssetManager.Unload(path);
    }

    /// <summary>Forgets the loads; they end with the scene's asset manager.</summary>
    public void AllUnloadAssets() => advUsingAssets.Clear();

    public void SetVoiceData(string cueSheet, string cueName)
    {
        CueSheet = cueSheet;
        CueName = cueName;
        IsPlayVoiceMessage = true;
    }

    public void Reset()
    {
        CueSheet = "";
        CueName = "";
        IsPlayVoiceMessage = false;
        IsMenuAutoMode = false;
    }
}
