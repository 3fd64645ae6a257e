/*
 * Copies object graphs and reaches fields by name, both through reflection. A copy starts with a
 * shallow clone of the object, then replaces each array element or field that could refer to
 * shared mutable data with a copy made by the same recursive method. One dictionary from source to
 * copy goes through the whole recursion, so shared references stay shared within the result. The
 * field helpers at the end work independently of this.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.InteropServices;

namespace QV.Utility;

public static class CopyUtils
{
    const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly MethodInfo Twin = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>Makes a deep copy of an object. Throws for delegates and for handles of resources outside the program's memory.</summary>
    public static T Copy<T>(T target) => (T)Copy(target, new(ReferenceEqualityComparer.Instance))!;

    static object? Copy(object? source, Dictionary<object, object> made)
    {
        if (source == null || IsValue(source.GetType()))
            return source;
        if (made.TryGetValue(source, out var known))
            return known;
        // Applies at any depth, so one subscribed event in the graph makes the whole copy fail; an
        // event without subscribers is null and has already returned.
        if (source is Delegate or Component or SceneObject or Stream or Task or SafeHandle)
            throw new NotSupportedException($"A {source.GetType().Name} cannot be copied");
        var copy = Twin.Invoke(source, null)!;
        // Recorded before the fields are visited, so that a cycle back to this object finds the
        // copy instead of recursing forever.
        if (!source.GetType().IsValueType)
            made[source] = copy;
        if (copy is Array array)
        {
            if (!IsValue(array.GetType().GetElementType()!))
                CopyElements(array, made);
            return copy;
        }
        // Private fields of base classes are not returned for a derived type, so each level is
        // asked for its own.
        for (var type = source.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(Fields))
                if (!IsValue(field.FieldType))
                    field.SetValue(copy, Copy(field.GetValue(copy), made));
        // Copies of keys that are compared by reference have other hash codes, so the entries have to be added again.
        if (copy is IDictionary { IsReadOnly: false } map && map.Keys.Cast<object>().Any(static key => !IsValue(key.GetType())))
        {
            var entries = new List<DictionaryEntry>();
            foreach (DictionaryEntry entry in map)
                entries.Add(entry);
            map.Clear();
            entries.ForEach(entry => map.Add(entry.Key, entry.Value));
        }
        return copy;
    }

    static void CopyElements(Array array, Dictionary<object, object> made)
    {
        int[] at = new int[array.Rank];
        foreach (var element in (Array)array.Clone())
        {
            array.SetValue(Copy(element, made), at);
            // Counts up like an odometer, last dimension fastest: in a 2×3 array, [0,2] is
            // followed by [1,0].
            for (int rank = array.Rank - 1; rank >= 0 && ++at[rank] == array.GetLength(rank); rank--)
                at[rank] = 0;
        }
    }

    /// <summary>True for immutable types, which copies may share.</summary>
    static bool IsValue(Type type) =>
        type.IsPrimitive
        || type.IsEnum
        || type.IsPointer
        || type == typeof(string)
        || type == typeof(decimal)
        || type == typeof(DateTime)
        || typeof(MemberInfo).IsAssignableFrom(type);
}

/// <summary>Reads and writes fields by name, including private ones.</summary>
public static class ReflectionUtility
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static object? GetField<T>(T self, string fieldName) => Find<T>(fieldName).GetValue(self);

    public static void SetField<T>(T self, string fieldName, object? value) => Find<T>(fieldName).SetValue(self, value);

    /// <summary>
    /// Looks in the static type T, so a private field is found only if T itself declares it.
    /// </summary>
    static FieldInfo Find<T>(string name) => typeof(T).GetField(name, Any) ?? throw new MissingFieldException(typeof(T).Name, name);
}
