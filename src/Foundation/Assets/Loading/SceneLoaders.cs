namespace Tarnwick;

/// <summary>A scene to open, and the file that contains it.</summary>
public sealed record SceneLoadData(string LoadPath, LoadMode LoadSceneMode, CatalogItem CatalogItem);

public interface ISceneLoader
{
    /// <summary>Opens one scene for each entry, in order. If one fails, those before it are closed again.</summary>
    Task<Scene[]> LoadSceneAsync(IReadOnlyList<SceneLoadData> loadData);
}

/// <summary>Opens scenes by their load path.</summary>
public class SimpleSceneLoader : ISceneLoader
{
    protected virtual string NameOf(SceneLoadData data) => data.LoadPath;

    public async Task<Scene[]> LoadSceneAsync(IReadOnlyList<SceneLoadData> loadData)
    {
        var scenes = new List<Scene>();
        try
        {
            foreach (var data in loadData)
                scenes.Add(await App.Current.Scenes.Load(NameOf(data), data.LoadSceneMode));
        }
        catch
        {
            foreach (var scene in scenes)
                App.Current.Scenes.Unload(scene).Forget();
            throw;
        }
        return [.. scenes];
    }
}
