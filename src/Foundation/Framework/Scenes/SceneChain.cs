namespace Tollbeck;

/// <summary>A visited scene, and behind it the one it was opened from.</summary>
sealed class SceneChain(string sceneName = "", LoadMode mode = LoadMode.Single, SceneChain? prev = null)
{
    public string SceneName { get; } = sceneName;
    public LoadMode Mode { get; } = mode;

    /// <summary>An entry without a scene is the start of the way: nothing leads back to it.</summary>
    public SceneChain? Prev { get; set; } = prev is { SceneName: "" } ? null : prev;
    public List<string> SubSceneNames { get; } = [];

    /// <summary>The player came back to it.</summary>
    public bool IsPrevious { get; set; }
}
