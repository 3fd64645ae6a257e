using System.Collections.Concurrent;

namespace Art.World3D;

/// <summary>Shapes that several figures share, such as legs: the first who needs one makes it.</summary>
public sealed class SkinStock
{
    readonly ConcurrentDictionary<string, Lazy<Skin>> made = new();

    public Skin Take(string name, Func<Skin> make) => made.GetOrAdd(name, static (_, make) => new(make), make).Value;
}
