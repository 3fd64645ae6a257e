using System.Globalization;
using R3;

namespace Tollbeck;

/// <summary>Named values that texts on the screen follow while the game runs.</summary>
public sealed class RuntimeValue
{
    readonly Dictionary<string, object> values = [];
    readonly Subject<string> changes = new();

    public static RuntimeValue Instance => App.Current.Single<RuntimeValue>();

    /// <summary>The name of each value that became another one.</summary>
    public Observable<string> Changes => changes;

    public void Set(string name, object value)
    {
        if (values.TryGetValue(name, out var old) && old.Equals(value))
            return;
        values[name] = value;
        changes.OnNext(name);
    }

    public void Delete(string name)
    {
        if (values.Remove(name))
            changes.OnNext(name);
    }

    public bool Contains(string name) => values.ContainsKey(name);

    /// <summary>The value as text; none when nobody has set it.</summary>
    public string? Text(string name) =>
        values.TryGetValue(name, out var value) ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;
}
