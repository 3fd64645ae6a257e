namespace QV.ADV;

/// <summary>Loads the resources that are built into the program, for the story's presenters.</summary>
public sealed class AdvAssetLoader : IAssetLoader
{
    public void Load<T>(string path, LoadCompleteDelegate<T> callback)
        where T : class => callback(path, UResources.Load<T>(path));
}
