namespace Tarnwick;

/// <summary>A scene that is to be opened, and the file that holds it.</summary>
public sealed record SceneLoadData(string LoadPath, LoadMode LoadSceneMode, CatalogItem CatalogItem);

public interface ISceneLoader
{
    /// <summary>One scene for each entry, in their order. When one cannot be opened, those before it go again.</summary>
    Task<Scene[]> LoadSceneAsync(IReadOnlyList<SceneLoadData> loadData);
}

/// <summary>Opens scenes that are named like their load path.</summary>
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
