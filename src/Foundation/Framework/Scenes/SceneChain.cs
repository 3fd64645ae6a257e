namespace Tollbeck;

/// <summary>A visited scene with its arguments, and behind it the one it was opened from.</summary>
sealed class SceneChain(string sceneName = "", LoadMode mode = LoadMode.Single, SceneChain? prev = null)
{
    public string SceneName { get; } = sceneName;
    public LoadMode Mode { get; } = mode;

    /// <summary>An entry without a scene is the start of the way: nothing leads back to it.</summary>
    public SceneChain? Prev { get; set; } = prev is { SceneName: "" } ? null : prev;

    /// <summary>They are the scene's own for its whole life, and open it again when the player comes back.</summary>
    public SceneArgs? Args { get; set; }

    /// <summary>The overlays of the scene. Nothing leads back to them.</summary>
    public List<SceneChain> SubScenes { get; } = [];

    /// <summary>The player came back to it.</summary>
    public bool IsPrevious { get; set; }
}
