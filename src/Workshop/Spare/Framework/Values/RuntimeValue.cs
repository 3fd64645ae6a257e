using System.Globalization;

namespace Tollbeck;

/// <summary>Numbered values that fields and labels can follow while the game runs.</summary>
public static class RuntimeValue
{
    public static class Keys
    {
        /// <summary>For fields that are not bound to a value.</summary>
        public const int Unknown = 0;
    }

    sealed class Store
    {
        public readonly Dictionary<int, object?> Values = [];
        public readonly Dictionary<int, Action?> Changed = [];
    }

    static Store Held => App.Current.Single<Store>();

    /// <summary>The same number with another type counts as a change.</summary>
    public static void Set<T>(int id, T value)
    {
        if (Held.Values.TryGetValue(id, out var old) && Equals(old, value))
            return;
        Held.Values[id] = value;
        Tell(id);
    }

    /// <summary>The value converted to this type, or the type's default if it was not set.</summary>
    public static T? Get<T>(int id)
    {
        var value = Held.Values.GetValueOrDefault(id);
        if (value is T same)
            return same;
        // Any object has a text, but only some have a number.
        if (value != null && typeof(T) == typeof(string))
            return (T?)(object?)Convert.ToString(value, CultureInfo.InvariantCulture);
        bool converts = value is IConvertible && (typeof(T) == typeof(int) || typeof(T) == typeof(float) || typeof(T) == typeof(bool));
        return converts ? (T)Convert.ChangeType(value!, typeof(T), CultureInfo.InvariantCulture) : default;
    }

    public static void Delete(int id)
    {
        if (Held.Values.Remove(id))
            Tell(id);
    }

    /// <summary>Removes all values and their subscribers.</summary>
    public static void Clear()
    {
        Held.Values.Clear();
        Held.Changed.Clear();
    }

    public static bool Contains(int id) => Held.Values.ContainsKey(id);

    public static void AddChanged(int id, Action callback) => Held.Changed[id] = Held.Changed.GetValueOrDefault(id) + callback;

    public static void RemoveChanged(int id, Action callback)
    {
        if (Held.Changed.TryGetValue(id, out var all))
            Held.Changed[id] = all - callback;
    }

    static void Tell(int id) => Held.Changed.GetValueOrDefault(id)?.Invoke();
}
