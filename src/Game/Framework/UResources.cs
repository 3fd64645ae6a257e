using Tarnwick;

namespace Tollbeck;

/// <summary>The resources that are built into the program, by path. Everything that is downloaded goes through the asset manager.</summary>
public sealed class UResources
{
    readonly Dictionary<string, Func<object>> resources = [];

    static UResources Instance => App.Current.Single<UResources>();

    public static void Register(string path, Func<object> make) => Instance.resources[path] = make;

    /// <summary>Calls back before it returns, with null when there is no such resource of this type.</summary>
    public static void Load<T>(string path, Action<string, T?> callback)
        where T : class => callback(path, Load<T>(path));

    public static T? Load<T>(string path)
        where T : class =>
        Instance.resources.TryGetValue(path, out var make) ? make() as T
        : TemplateFactories.Instance.Has(path) ? new Template(Path.GetFileName(path), () => TemplateFactories.Instance.Make(path, "")) as T
        : null;
}
