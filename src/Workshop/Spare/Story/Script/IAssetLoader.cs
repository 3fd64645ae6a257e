namespace Scenario.Scripts.Commands;

public delegate void LoadCompleteDelegate<in T>(string path, T? asset);

public interface IAssetLoader
{
    /// <summary>Calls back with null when there is no such asset.</summary>
    void Load<T>(string path, LoadCompleteDelegate<T> callback)
        where T : class;
}
