using System.Globalization;
using System.Reflection;

namespace Tollbeck;

/// <summary>
/// Base of the record in which a scene takes its arguments. The record's parameters, in their order, are the slots of the
/// <c>object[]</c> that scenes pass on; a slot that is missing or of another type takes the parameter's default.
/// </summary>
public abstract record SceneArgs
{
    public object[] Pack() => [.. SlotsOf(GetType()).Select(slot => GetType().GetProperty(slot.Name!)!.GetValue(this)!)];

    public static T Read<T>(object[]? args)
        where T : SceneArgs =>
        (T)ConstructorOf(typeof(T)).Invoke([.. SlotsOf(typeof(T)).Select((slot, i) => ValueFor(slot, args?.ElementAtOrDefault(i)))]);

    static ConstructorInfo ConstructorOf(Type record) => record.GetConstructors().MaxBy(static c => c.GetParameters().Length)!;

    static ParameterInfo[] SlotsOf(Type record) => ConstructorOf(record).GetParameters();

    static object? ValueFor(ParameterInfo slot, object? given)
    {
        var type = Nullable.GetUnderlyingType(slot.ParameterType) ?? slot.ParameterType;
        return As(type, given) ?? (slot.HasDefaultValue ? As(type, slot.DefaultValue) : null);
    }

    // Older callers and the command line give an enum as its number or name, and a long as an int.
    static object? As(Type type, object? value) =>
        value switch
        {
            _ when type.IsInstanceOfType(value) => value,
            int number when type.IsEnum => Enum.ToObject(type, number),
            string name when type.IsEnum && Enum.TryParse(type, name, out var member) => member,
            int or Enum when type == typeof(int) || type == typeof(long) => Convert.ChangeType(value, type, CultureInfo.InvariantCulture),
            _ => null,
        };
}
