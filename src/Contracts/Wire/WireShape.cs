using System.Reflection;

namespace QV.Proxy;

/// <summary>Checks that an answer contains the fields that its readers require.</summary>
public static class WireShape
{
    /// <summary>The first required field that is missing, or null. A refusal only needs the common data. The rows of lists are not checked.</summary>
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
