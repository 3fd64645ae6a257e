namespace QV.Shell;

/// <summary>
/// The first steps of a new player, and which of them are passed over because their scene is not part of the game yet.
/// Whoever adds such a scene has nothing to do here: a scene that exists is used.
/// </summary>
public static class FirstRoad
{
    /// <summary>Each step with the scene that plays it, and what happens without it.</summary>
    static readonly (string Scene, string Instead)[] PassedOver =
    [
        (SceneConstants.MATCH_TOP, SceneConstants.HOME),
        (SceneConstants.TIPS_LOADING, SceneConstants.HOME),
    ];

    public static bool Has(string scene) => App.Current.Scenes.Has(scene);

    /// <summary>The scene, or what stands in for it.</summary>
    public static string Or(string scene)
    {
        while (!Has(scene) && Array.Find(PassedOver, step => step.Scene == scene) is { Instead: { } instead })
            scene = instead;
        return scene;
    }
}
