using System.Diagnostics.CodeAnalysis;

namespace QV;

/// <summary>Reads lists and arrays at places that may not exist. A missing list has no places.</summary>
public static class ListTryValueUtility
{
    public static bool IsIndexOutOfListRange<T>([NotNullWhen(false)] IReadOnlyList<T>? list, int index) =>
        list == null || index < 0 || index >= list.Count;

    /// <summary>True also where the list holds nothing; a number is always something.</summary>
    public static bool IsIndexOutOfListRangeOrNull<T>([NotNullWhen(false)] IReadOnlyList<T>? list, int index) =>
        IsIndexOutOfListRange(list, index) || list[index] is null;

    public static bool TryIndexOfValue<T>(IReadOnlyList<T>? list, int index, [MaybeNullWhen(false)] out T value)
    {
        bool isThere = !IsIndexOutOfListRangeOrNull(list, index);
        value = isThere ? list![index] : default;
        return isThere;
    }
}
