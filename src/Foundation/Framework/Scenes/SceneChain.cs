namespace Tollbeck;

/// <summary>An opened scene with its arguments, and the scene from which it was opened.</summary>
sealed class SceneChain(string sceneName = "", LoadMode mode = LoadMode.Single, SceneChain? prev = null)
{
    public string SceneName { get; } = sceneName;
    public LoadMode Mode { get; } = mode;

    /// <summary>Null at the start of the way back, which is marked by an entry without a name.</summary>
    public SceneChain? Prev { get; set; } = prev is { SceneName: "" } ? null : prev;

    /// <summary>The scene's arguments. They are used again when the player returns to it.</summary>
    public SceneArgs? Args { get; set; }

    /// <summary>The scenes that were opened above this one. The way back skips them.</summary>
    public List<SceneChain> SubScenes { get; } = [];

    /// <summary>How far the scene's lists were scrolled when another scene was opened from it.</summary>
    public ListPlace[] ListPlaces { get; set; } = [];

    /// <summary>True if the player has returned to this scene.</summary>
    public bool IsPrevious { get; set; }
}

/// <summary>How far a list is scrolled. The size of its content tells whether it still has the same rows.</summary>
readonly record struct ListPlace(string Name, Vector2 ContentSize, Vector2 Offset)
{
    public static ListPlace Of(ScrollView list) => new(list.Name, list.Content.Size, list.Offset);
}
