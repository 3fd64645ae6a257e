namespace Engine;

/// <summary>A collision of a ball. <paramref name="Speed"/> is the ball's speed after the bounce.</summary>
public readonly record struct Contact(Collider Other, Vector3 Point, Vector3 Normal, float Speed);

/// <summary>
/// A ball under gravity that bounces off colliders and rolls on them. Its path is tested as a whole, so it passes through no wall at any
/// speed, and a throw arrives at the same place and time at any frame rate. The ball does not move what it hits.
/// </summary>
public sealed class BallBody : Component, IFrame
{
    public const float Gravity = -9.81f;

    const float LongestStep = 1 / 120f;
    const float Skin = 0.002f;
    const int MostBounces = 4;

    /// <summary>
    /// The lowest speed towards a surface at which the ball bounces, and the lowest speed along the ground at which it rolls on.
    /// </summary>
    const float LeastBounce = 0.45f;
    const float LeastRoll = 0.03f;

    /// <summary>The colliders that the ball touches. Each is reported once, until the ball has left it.</summary>
    readonly List<Collider> touching = [];

    public float Radius { get; init; } = 0.11f;

    /// <summary>The share of the speed towards a surface that the ball keeps after a bounce.</summary>
    public float Bounce { get; set; } = 0.6f;

    /// <summary>The share of the speed along a surface that is lost in a bounce.</summary>
    public float Friction { get; set; } = 0.15f;
    public float RollingDrag { get; set; } = 0.6f;

    /// <summary>The layers of objects that the ball collides with, one bit each.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second about each axis of the world.</summary>
    public Vector3 Spin { get; set; }
    public bool UsesGravity { get; set; } = true;

    /// <summary>True if other code moves the ball; it then collides with nothing.</summary>
    public bool IsKinematic { get; set; }

    /// <summary>Raised at a collision. A listener may stop, hide or throw the ball again.</summary>
    public event Action<Contact>? Hit;

    /// <summary>The start speed with which a thrown ball reaches another point after a time in seconds.</summary>
    public static Vector3 VelocityTo(Vector3 from, Vector3 to, float seconds) =>
        (to - from) / seconds - Vector3.UnitY * (Gravity * seconds / 2);

    /// <summary>Throws the ball. Does nothing if the time is not positive.</summary>
    public void Throw(Vector3 from, Vector3 to, float seconds)
    {
        if (seconds <= 0)
            return;
        Transform.Position = from;
        Velocity = VelocityTo(from, to, seconds);
        UsesGravity = true;
        IsKinematic = false;
        touching.Clear();
    }

    /// <summary>The ball stays where it is, also in the air.</summary>
    public void Stop()
    {
        Velocity = default;
        Spin = default;
        IsKinematic = true;
    }

    public void Frame()
    {
        int steps = (int)MathF.Ceiling(Time.Delta / LongestStep);
        for (int i = 0; i < steps && IsRunning && !IsKinematic; i++)
            Step(Time.Delta / steps);
    }

    void Step(float seconds)
    {
        var pull = UsesGravity ? Vector3.UnitY * (Gravity * seconds / 2) : Vector3.Zero;
        var place = Transform.Position;
        Release(place);
        // Half the pull before the move and half after it give the exact parabola.
        Velocity += pull;
        Collider? met = null;
        var normal = Vector3.Zero;
        float left = seconds;
        for (int i = 0; i < MostBounces && met == null && Velocity.Length() is > 0 and var speed; i++)
        {
            var ray = new Ray(place, Velocity / speed);
            if (Colliders.Current.Cast(ray, Layers, speed * left, Radius) is not { } hit)
            {
                place += Velocity * left;
                break;
            }
            place += ray.Way * hit.Distance;
            left -= hit.Distance / speed;
            normal = hit.Normal;
            Rebound(normal, seconds);
            if (!touching.Contains(hit.Collider))
                met = hit.Collider;
        }
        Velocity += pull;
        Transform.Position = place;
        if (Spin != Vector3.Zero)
            Transform.Rotation = Quaternion.Normalize(
                Quaternion.CreateFromAxisAngle(Vector3.Normalize(Spin), Spin.Length() * seconds) * Transform.Rotation
            );
        if (met == null)
            return;
        touching.Add(met);
        Hit?.Invoke(new(met, place - normal * Radius, normal, Velocity.Length()));
    }

    void Release(Vector3 place)
    {
        for (int i = touching.Count - 1; i >= 0; i--)
            if (!touching[i].IsRunning || touching[i].DistanceTo(place, out _) > Radius + Skin)
                touching.RemoveAt(i);
    }

    void Rebound(Vector3 normal, float seconds)
    {
        float into = -Vector3.Dot(Velocity, normal);
        var along = Velocity + normal * into;
        if (into >= LeastBounce)
            Velocity = along * (1 - Friction) + normal * (into * Bounce);
        else
            Velocity = along.Length() < LeastRoll && normal.Y > 0.999f ? Vector3.Zero : along * MathF.Pow(1 - RollingDrag, seconds);
        Spin = Vector3.Cross(normal, Velocity) / Radius;
    }
}
