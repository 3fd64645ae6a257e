namespace QV;

/// <summary>Loads the system scene, which stays below all others.</summary>
public sealed class QVSystemSceneLoader : Singleton<QVSystemSceneLoader>
{
    public const string SYSTEM_SCENE = SceneConstants.QVSYSTEM_MANAGER;

    public bool IsLoaded => App.Current.Scenes.Find(SYSTEM_SCENE) != null;

    /// <summary>Called once, after the first scene has opened.</summary>
    public static Task StartUp() => SceneTransitioner.GetHandler().FirstLoad(SYSTEM_SCENE);
}
