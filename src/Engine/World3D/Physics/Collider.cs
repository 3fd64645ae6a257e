namespace Engine;

/// <summary>A shape that rays and balls can hit. Its size includes the scale of its object.</summary>
public abstract class Collider : Component
{
    public Vector3 Center { get; set; }

    protected override void OnEnabled() => Colliders.Current.Running.Add(this);

    protected override void OnDisabled() => Colliders.Current.Running.Remove(this);

    /// <summary>How far a point of the world lies outside the shape (negative inside), and the direction that leads out.</summary>
    public abstract float DistanceTo(Vector3 point, out Vector3 normal);

    /// <summary>How far a ball of this radius can travel along a ray before it touches the shape; none when it does not.</summary>
    public float? Cast(Ray ray, float reach, float radius = 0)
    {
        const int MostSteps = 200;
        const float Touching = 0.0005f;
        float travelled = 0;
        for (int step = 0; step < MostSteps && travelled <= reach; step++)
        {
            float gap = DistanceTo(ray.From + ray.Way * travelled, out var normal) - radius;
            float approach = -Vector3.Dot(normal, ray.Way);
            // All shapes are convex: what moves away never comes back, and the tangent plane is a safe step.
            if (approach <= 1e-6f)
                return null;
            if (gap < Touching)
                return travelled;
            travelled += gap / approach;
        }
        return null;
    }

    private protected static float Outside(Vector3 point, Vector3 core, float radius, out Vector3 normal)
    {
        float distance = Vector3.Distance(point, core);
        normal = distance > 1e-7f ? (point - core) / distance : Vector3.UnitY;
        return distance - radius;
    }
}

/// <summary>Everything within a radius of the line from the centre to <see cref="End"/>.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector3 End { get; set; }
    public float Radius { get; set; } = 0.5f;

    public override float DistanceTo(Vector3 point, out Vector3 normal)
    {
        Vector3 from = Transform.ToWorld(Center);
        Vector3 line = Transform.ToWorld(End) - from;
        float share = Math.Clamp(Vector3.Dot(point - from, line) / MathF.Max(line.LengthSquared(), 1e-9f), 0, 1);
        return Outside(point, from + line * share, Radius * Transform.World.X.Length(), out normal);
    }
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;

    public override float DistanceTo(Vector3 point, out Vector3 normal)
    {
        var world = Transform.World;
        var turn = Transform.Rotation;
        var half = Size / 2 * new Vector3(world.X.Length(), world.Y.Length(), world.Z.Length());
        var local = Vector3.Transform(point - Transform.ToWorld(Center), Quaternion.Inverse(turn));
        var nearest = Vector3.Clamp(local, -half, half);
        float distance;
        if (nearest != local)
            distance = Outside(local, nearest, 0, out normal);
        else
        {
            // Inside, the nearest face leads out.
            var depth = Vector3.Abs(local) - half;
            distance = MathF.Max(depth.X, MathF.Max(depth.Y, depth.Z));
            int axis =
                distance == depth.X ? 0
                : distance == depth.Y ? 1
                : 2;
            normal = Vector3.Zero;
            normal[axis] = local[axis] < 0 ? -1 : 1;
        }
        normal = Vector3.Transform(normal, turn);
        return distance;
    }
}
