namespace Tarnwick;

/// <summary>A wanted asset and who is told when it is there.</summary>
public interface IAssetBundleOrder
{
    string LoadPath { get; }
    Type AssetType { get; }

    /// <summary>Takes none when the bundle holds nothing of this type.</summary>
    void OnAssetLoaded(object? asset);
}

public sealed record AssetBundleOrder<T>(string LoadPath, Action<T?> Loaded) : IAssetBundleOrder
    where T : class
{
    public Type AssetType => typeof(T);

    public void OnAssetLoaded(object? asset) => Loaded(asset as T);
}

public sealed record RawAssetOrder(string LoadPath, bool WithData, Action<RawAsset> Loaded);

public sealed record SceneOrder(string LoadPath, LoadMode LoadSceneMode, Action<Scene> Loaded);

/// <summary>A file that is stored as it is: where it lies, and its bytes when they were asked for.</summary>
public sealed record RawAsset(string AbsolutePath, byte[]? Data, CatalogItem CatalogItem);

/// <summary>Everything that one wait carries out.</summary>
sealed class LoadBatch
{
    public List<IAssetBundleOrder> Assets { get; init; } = [];
    public List<RawAssetOrder> RawAssets { get; init; } = [];
    public List<SceneOrder> Scenes { get; init; } = [];
    public List<string> Downloads { get; init; } = [];

    /// <summary>Orders that failed come again, before those that were given meanwhile.</summary>
    public void PutBack(LoadBatch failed)
    {
        Assets.InsertRange(0, failed.Assets);
        RawAssets.InsertRange(0, failed.RawAssets);
        Scenes.InsertRange(0, failed.Scenes);
        Downloads.InsertRange(0, failed.Downloads);
    }

    /// <summary>Drops what the catalogue does not know, and tells each once.</summary>
    public void DropUnknown(Predicate<string> isKnown)
    {
        bool IsUnknown(string loadPath)
        {
            if (isKnown(loadPath))
                return false;
            App.Current.Log.WarnOnce($"The asset catalogue has no '{loadPath}'");
            return true;
        }
        Assets.RemoveAll(order => IsUnknown(order.LoadPath));
        RawAssets.RemoveAll(order => IsUnknown(order.LoadPath));
        Scenes.RemoveAll(order => IsUnknown(order.LoadPath));
        Downloads.RemoveAll(IsUnknown);
    }
}
