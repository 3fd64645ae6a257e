using System.Collections.Concurrent;

namespace Art.World3D;

/// <summary>Shapes that several figures share, such as legs. Each is made when it is first needed.</summary>
public sealed class SkinStock
{
    readonly ConcurrentDictionary<string, Lazy<Skin>> made = new();

    public Skin Take(string name, Func<Skin> make) => made.GetOrAdd(name, static (_, make) => new(make), make).Value;
}
