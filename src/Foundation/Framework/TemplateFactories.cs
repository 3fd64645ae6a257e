namespace Tarnwick;

/// <summary>
/// The code for templates that the content names. A bundle contains only the name of a factory and its data, so content can use what the
/// game has, but cannot bring code.
/// </summary>
public sealed class TemplateFactories
{
    readonly Dictionary<string, Func<string, SceneObject>> factories = [];

    public static TemplateFactories Instance => App.Current.Single<TemplateFactories>();

    /// <param name="make">Gets the data from the content, which may be empty.</param>
    public void Register(string name, Func<string, SceneObject> make) => factories[name] = make;

    public bool Has(string name) => factories.ContainsKey(name);

    public SceneObject Make(string name, string data)
    {
        if (factories.TryGetValue(name, out var make))
            return make(data);
        App.Current.Log.WarnOnce($"There is no template factory '{name}'");
        return SceneObject.Flat(name);
    }
}
