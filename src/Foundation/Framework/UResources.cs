using Tarnwick;

namespace Tollbeck;

/// <summary>Resources by path: those that are built into the program, and those of registered bundles.</summary>
public sealed partial class UResources
{
    readonly Dictionary<string, Func<object>> resources = [];

    static UResources Instance => App.Current.Single<UResources>();

    public static void Register(string path, Func<object> make) => Instance.resources[path] = make;

    /// <summary>
    /// Calls back with null if there is no resource of this type. The callback runs before this returns, unless the path belongs to a
    /// bundle.
    /// </summary>
    /// <param name="unloadAssetBundle">Unloads the bundle after the resource was taken from it.</param>
    public static void Load<T>(string path, Action<string, T?> callback, bool unloadAssetBundle = false)
        where T : class
    {
        bool isInBundle = false;
        LoadFromBundle(path, callback, unloadAssetBundle, ref isInBundle);
        if (!isInBundle)
            callback(path, Load<T>(path));
    }

    static partial void LoadFromBundle<T>(string path, Action<string, T?> callback, bool unloadAssetBundle, ref bool isInBundle)
        where T : class;

    /// <summary>Loads only resources that are built into the program.</summary>
    public static T? Load<T>(string path)
        where T : class =>
        Instance.resources.TryGetValue(path, out var make) ? make() as T
        : TemplateFactories.Instance.Has(path) ? new Template(Path.GetFileName(path), () => TemplateFactories.Instance.Make(path, "")) as T
        : null;
}
