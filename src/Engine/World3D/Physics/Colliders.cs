namespace Engine;

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>The active colliders, and the search for those that a ray or a moving ball hits.</summary>
public sealed class Colliders
{
    public static Colliders Current => App.Current.Single<Colliders>();

    internal List<Collider> Running { get; } = [];

    /// <summary>The nearest collider along a ray.</summary>
    /// <param name="layers">A bit for each layer of objects that can be hit.</param>
    /// <param name="radius">The size of the ball that travels along the ray.</param>
    public RayHit? Cast(Ray ray, uint layers = uint.MaxValue, float reach = 1000, float radius = 0)
    {
        Collider? nearest = null;
        foreach (var collider in Running)
            if ((layers >> collider.Object.Layer & 1) != 0 && collider.Cast(ray, reach, radius) is { } distance)
            {
                nearest = collider;
                reach = distance;
            }
        if (nearest == null)
            return null;
        var middle = ray.From + ray.Way * reach;
        nearest.DistanceTo(middle, out var normal);
        return new(nearest, middle - normal * radius, normal, reach);
    }
}
