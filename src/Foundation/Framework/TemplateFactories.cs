namespace Tarnwick;

/// <summary>
/// The code behind templates that content names. A bundle holds only the factory's name and what it is told, so content
/// can choose among what the game has, and bring nothing else.
/// </summary>
public sealed class TemplateFactories
{
    readonly Dictionary<string, Func<string, SceneObject>> factories = [];

    public static TemplateFactories Instance => App.Current.Single<TemplateFactories>();

    /// <param name="make">Gets the data that content gives, which may be empty.</param>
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
