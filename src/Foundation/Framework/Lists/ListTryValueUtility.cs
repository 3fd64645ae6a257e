using System.Diagnostics.CodeAnalysis;

namespace QV;

/// <summary>Reads lists and arrays at indices that may not exist. Null counts as an empty list.</summary>
public static class ListTryValueUtility
{
    public static bool IsIndexOutOfListRange<T>([NotNullWhen(false)] IReadOnlyList<T>? list, int index) =>
        list == null || index < 0 || index >= list.Count;

    /// <summary>True if there is no element at the index, or if it is null.</summary>
    public static bool IsIndexOutOfListRangeOrNull<T>([NotNullWhen(false)] IReadOnlyList<T>? list, int index) =>
        IsIndexOutOfListRange(list, index) || list[index] is null;

    public static bool TryIndexOfValue<T>(IReadOnlyList<T>? list, int index, [MaybeNullWhen(false)] out T value)
    {
        bool isThere = !IsIndexOutOfListRangeOrNull(list, index);
        value = isThere ? list![index] : default;
        return isThere;
    }
}
