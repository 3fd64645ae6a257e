using System.Reflection;

namespace QV.Proxy;

/// <summary>Whether an answer has all that its readers take for granted.</summary>
public static class WireShape
{
    /// <summary>
    /// The first field that always comes and did not, or null. A refusal needs only its envelope; rows of lists are not
    /// looked into.
    /// </summary>
    public static string? Missing(ResponseBaseVO answer)
    {
        if (answer.common == null)
            return nameof(answer.common);
        return answer.common.code == 0 && answer.code == 0 ? MissingIn(answer) : null;
    }

    static string? MissingIn(object record)
    {
        foreach (var field in record.GetType().GetFields())
        {
            if (field.FieldType.IsValueType || !field.IsDefined(typeof(AlwaysAttribute)))
                continue;
            if (field.GetValue(record) is not { } value)
                return field.Name;
            if (value is not (string or Array) && MissingIn(value) is { } below)
                return $"{field.Name}.{below}";
        }
        return null;
    }
}
