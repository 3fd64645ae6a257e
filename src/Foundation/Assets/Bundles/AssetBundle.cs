using System.Collections.Concurrent;

namespace Tarnwick;

/// <summary>
/// An open bundle and the objects made from it. Each entry gives the same object to all callers; all objects are disposed with the bundle.
/// </summary>
public sealed class AssetBundle(Bundle content, AssetReaders readers)
{
    /// <summary>
    /// A class, since the program has no compiled code for dictionaries of its own structures: the runtime would compile it during a frame.
    /// </summary>
    sealed record Key(string Name, Type Type);

    readonly ConcurrentDictionary<Key, Lazy<object?>> loaded = new();

    public Bundle Content => content;

    /// <summary>The object of an entry; null when the entry is missing or cannot become this type. May run on a worker thread.</summary>
    public object? Load(string name, Type type) =>
        loaded.GetOrAdd(new(name, type), key => new(() => readers.Read(content, key.Name, key.Type))).Value;

    /// <summary>True when <see cref="Load"/> returns at once.</summary>
    public bool HasLoaded(string name, Type type) => loaded.TryGetValue(new(name, type), out var made) && made.IsValueCreated;

    public void Unload()
    {
        foreach (var made in loaded.Values)
            if (made is { IsValueCreated: true, Value: IDisposable disposable })
                disposable.Dispose();
        loaded.Clear();
    }
}
