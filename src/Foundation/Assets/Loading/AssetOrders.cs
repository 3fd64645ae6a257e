namespace Tarnwick;

/// <summary>A requested asset and the callback for it.</summary>
public interface IAssetBundleOrder
{
    string LoadPath { get; }
    Type AssetType { get; }

    /// <summary>Gets null when the bundle contains nothing of this type.</summary>
    void OnAssetLoaded(object? asset);
}

public sealed record AssetBundleOrder<T>(string LoadPath, Action<T?> Loaded) : IAssetBundleOrder
    where T : class
{
    static readonly bool isBuilt = typeof(T) == typeof(SceneObject) || typeof(T).IsAssignableTo(typeof(Component));

    /// <summary>The type to read. Scene objects and components are made from a template.</summary>
    public Type AssetType => isBuilt ? typeof(Template) : typeof(T);

    public void OnAssetLoaded(object? asset) =>
        Loaded(isBuilt && asset is Template template ? Build(template) : asset as T ?? MissingAssets.Report<T>(LoadPath));

    static T? Build(Template template)
    {
        var made = template.Make();
        if (made is T whole)
            return whole;
        var part = made.GetBelow<T>(includeInactive: true);
        if (part == null)
            made.Destroy();
        return part;
    }
}

public sealed record RawAssetOrder(string LoadPath, bool WithData, Action<RawAsset?> Loaded);

public sealed record SceneOrder(string LoadPath, LoadMode LoadSceneMode, Action<Scene?> Loaded);

/// <summary>A file that is stored unchanged: its path, and its bytes if they were requested.</summary>
public sealed record RawAsset(string AbsolutePath, byte[]? Data, CatalogItem CatalogItem);

/// <summary>The loads that one <see cref="IAssetManager.Wait"/> carries out.</summary>
sealed class LoadBatch
{
    public List<IAssetBundleOrder> Assets { get; init; } = [];
    public List<RawAssetOrder> RawAssets { get; init; } = [];
    public List<SceneOrder> Scenes { get; init; } = [];
    public List<string> Downloads { get; init; } = [];

    /// <summary>Queues failed loads again, before those that were added in the meantime.</summary>
    public void PutBack(LoadBatch failed)
    {
        Assets.InsertRange(0, failed.Assets);
        RawAssets.InsertRange(0, failed.RawAssets);
        Scenes.InsertRange(0, failed.Scenes);
        Downloads.InsertRange(0, failed.Downloads);
    }

    public (LoadBatch Known, LoadBatch Unknown) Split(Predicate<string> isKnown)
    {
        var assets = Assets.ToLookup(order => isKnown(order.LoadPath));
        var rawAssets = RawAssets.ToLookup(order => isKnown(order.LoadPath));
        var scenes = Scenes.ToLookup(order => isKnown(order.LoadPath));
        LoadBatch Part(bool known) =>
            new()
            {
                Assets = [.. assets[known]],
                RawAssets = [.. rawAssets[known]],
                Scenes = [.. scenes[known]],
                Downloads = [.. Downloads.Where(path => isKnown(path) == known)],
            };
        return (Part(true), Part(false));
    }

    public void AnswerNone()
    {
        var app = App.Current;
        foreach (var order in Assets)
            app.Guard(order, static o => o.OnAssetLoaded(null));
        foreach (var order in RawAssets)
            app.Guard(order, static o => o.Loaded(MissingAssets.Report<RawAsset>(o.LoadPath)));
        foreach (var order in Scenes)
            app.Guard(order, static o => o.Loaded(MissingAssets.Report<Scene>(o.LoadPath)));
        foreach (var loadPath in Downloads)
            app.Log.WarnOnce($"No file '{loadPath}'");
    }
}
