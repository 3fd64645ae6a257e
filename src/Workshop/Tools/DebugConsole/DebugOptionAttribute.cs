using System.Reflection;

namespace QV.Tools;

/// <summary>Shows a property or an action on the options page of the debug console.</summary>
/// <param name="sort">The position within the category. Entries without one come last.</param>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class DebugOptionAttribute(string category, string name, int sort = int.MaxValue) : Attribute
{
    public string Category => category;
    public string Name => name;
    public int Sort => sort;

    /// <summary>The range of a number. Without one, any number can be entered.</summary>
    public double Min { get; init; }
    public double Max { get; init; }
}

/// <summary>A value or action. The console chooses the widget by its type.</summary>
public sealed record DebugEntry(string Category, string Name, Type Type)
{
    public Func<object?>? Get { get; init; }
    public Action<object?>? Set { get; init; }
    public Action? Act { get; init; }
    public (double Min, double Max) Range { get; init; }

    /// <summary>The marked properties and actions of an object, sorted as on the page.</summary>
    public static IReadOnlyList<DebugEntry> OptionsOf(object options) =>
        [
            .. options
                .GetType()
                .GetMembers()
                .Select(static member => (Member: member, Mark: member.GetCustomAttribute<DebugOptionAttribute>()))
                .Where(static found => found.Mark != null)
                .GroupBy(static found => found.Mark!.Category)
                .SelectMany(static category => category.OrderBy(static found => found.Mark!.Sort))
                .Select(found => Of(options, found.Member, found.Mark!)),
        ];

    static DebugEntry Of(object options, MemberInfo member, DebugOptionAttribute mark) =>
        member is PropertyInfo property
            ? new(mark.Category, mark.Name, property.PropertyType)
            {
                Get = () => property.GetValue(options),
                Set = property.CanWrite ? value => property.SetValue(options, value) : null,
                Range = (mark.Min, mark.Max),
            }
            : new(mark.Category, mark.Name, typeof(void)) { Act = ((MethodInfo)member).CreateDelegate<Action>(options) };

    /// <summary>The public fields of a record, such as a row of the player's data.</summary>
    public static IReadOnlyList<DebugEntry> FieldsOf(object record) =>
        [
            .. record
                .GetType()
                .GetFields()
                .Where(static field => field.FieldType == typeof(string) || field.FieldType.IsPrimitive)
                .Select(field => new DebugEntry("", field.Name, field.FieldType)
                {
                    Get = () => field.GetValue(record),
                    Set = value => field.SetValue(record, value),
                }),
        ];
}
