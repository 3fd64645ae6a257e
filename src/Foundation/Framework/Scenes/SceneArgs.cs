using System.Globalization;
using System.Reflection;

namespace Tollbeck;

/// <summary>Base of the records with a scene's arguments. Every parameter has a default, so that each scene also opens without arguments.</summary>
public abstract record SceneArgs
{
    /// <summary>
    /// Returns the arguments as the record of the scene, or its defaults if there are none. If the caller passed another scene's record,
    /// the error is logged and the defaults are used.
    /// </summary>
    public static T Read<T>(SceneArgs? given)
        where T : SceneArgs
    {
        if (given is T own)
            return own;
        if (given is not (null or SlotArgs))
            App.Current.Log.Error($"A scene takes {typeof(T).Name}, but was opened with {given.GetType().Name}");
        return (given as SlotArgs ?? new()).As<T>();
    }
}

/// <summary>
/// Arguments from the command line or a table, where the record's type is not known. They are assigned to the record's parameters in order.
/// </summary>
public sealed record SlotArgs(params object[] Slots) : SceneArgs
{
    /// <summary>Uses the parameter's default for a missing value, and, with a log entry, for a value of another type.</summary>
    public T As<T>()
        where T : SceneArgs
    {
        var constructor = typeof(T).GetConstructors().MaxBy(static c => c.GetParameters().Length)!;
        return (T)constructor.Invoke([.. constructor.GetParameters().Select((slot, i) => ValueFor(slot, Slots.ElementAtOrDefault(i)))]);
    }

    static object? ValueFor(ParameterInfo slot, object? given)
    {
        var type = Nullable.GetUnderlyingType(slot.ParameterType) ?? slot.ParameterType;
        var value = As(type, given);
        if (value == null && given != null)
        {
            string choice = type.IsEnum ? $", only {string.Join(", ", Enum.GetNames(type))}" : "";
            App.Current.Log.Error($"{slot.Member.DeclaringType!.Name} takes no '{given}' as {slot.Name}{choice}");
        }
        return value ?? (slot.HasDefaultValue ? As(type, slot.DefaultValue) : null);
    }

    // The command line gives an enum as its number or name, and a long as an int.
    static object? As(Type type, object? value) =>
        value switch
        {
            _ when type.IsInstanceOfType(value) => value,
            int number when type.IsEnum => Enum.ToObject(type, number),
            string name when type.IsEnum && Enum.TryParse(type, name, out var member) => member,
            int when type == typeof(long) => Convert.ToInt64(value, CultureInfo.InvariantCulture),
            _ => null,
        };
}
