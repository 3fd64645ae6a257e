using System.Collections.Concurrent;

namespace Tarnwick;

/// <summary>
/// An opened bundle and what was made from it. The same entry gives the same object to everybody who asks, and all of
/// them go with the bundle.
/// </summary>
public sealed class AssetBundle(Bundle content, AssetReaders readers)
{
    readonly ConcurrentDictionary<(string Name, Type Type), Lazy<object?>> loaded = new();

    public Bundle Content => content;

    /// <summary>The object, or none when no such entry is there or it cannot become this type. May run on a worker.</summary>
    public object? Load(string name, Type type) =>
        loaded.GetOrAdd((name, type), key => new(() => readers.Read(content, key.Name, key.Type))).Value;

    /// <summary>Whether <see cref="Load"/> answers at once.</summary>
    public bool HasLoaded(string name, Type type) => loaded.TryGetValue((name, type), out var made) && made.IsValueCreated;

    public void Unload()
    {
        foreach (var made in loaded.Values)
            if (made is { IsValueCreated: true, Value: IDisposable disposable })
                disposable.Dispose();
        loaded.Clear();
    }
}
