namespace Performances;

/// <summary>The axes that a component changes.</summary>
public readonly record struct Axes(bool X, bool Y, bool Z)
{
    public static readonly Axes All = new(true, true, true);

    public Vector3 Take(Vector3 next, Vector3 kept) => new(X ? next.X : kept.X, Y ? next.Y : kept.Y, Z ? next.Z : kept.Z);
}

/// <summary>Keeps its object at a fixed place in a camera's picture.</summary>
/// <param name="pos">The place in the picture, from 0 to 1 each, and the distance from the camera.</param>
public sealed class LinkToCameraViewport(Camera3D? camera, Vector3 pos) : Component, IFrame
{
    public Axes Axes { get; init; } = Axes.All;

    public Vector3 WorldPosition
    {
        get
        {
            if (camera.Alive() is not { } eye)
                return Vector3.Zero;
            var size = eye.Target is { } target ? new Vector2(target.Width, target.Height) : Screen.Size;
            var ray = eye.RayAt((eye.Viewport.Min + pos.AsVector2() * eye.Viewport.Size) * size);
            return ray.From + ray.Way * pos.Z / Vector3.Dot(ray.Way, Vector3.Transform(Vector3.UnitZ, eye.Transform.Rotation));
        }
    }

    protected override void OnEnabled() => Frame();

    public void Frame() => Transform.Position = Axes.Take(WorldPosition, Transform.Position);
}

/// <summary>Points its object's z axis at a target.</summary>
public sealed class LookAt(Transform target) : Component
{
    public Vector3 Up { get; init; } = Vector3.UnitY;

    /// <summary>The world angles that change.</summary>
    public Axes Axes { get; init; } = Axes.All;

    /// <summary>Null when the direction is zero or parallel to the up vector.</summary>
    public static Quaternion? Facing(Vector3 way, Vector3 up) =>
        Vector3.Cross(up, way).LengthSquared() < 1e-10f
            ? null
            : Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, -way, up));

    protected override void OnEnabled() => ManagedUpdateManager.OnLateUpdate += ManagedLateUpdate;

    protected override void OnDisabled() => ManagedUpdateManager.OnLateUpdate -= ManagedLateUpdate;

    void ManagedLateUpdate()
    {
        if (Facing(target.Position - Transform.Position, Up) is { } facing)
            Transform.Rotation = Angles.ToRotation(Axes.Take(Angles.Of(facing), Angles.Of(Transform.Rotation)));
    }
}

/// <summary>Keeps its object's world position, angles or size while the parent moves.</summary>
public sealed class LockWorldTransform : Component
{
    public Vector3? Pos { get; init; }
    public Vector3? Angle { get; init; }
    public Vector3? Scale { get; init; }

    protected override void OnEnabled() => ManagedUpdateManager.OnLateUpdate += ManagedLateUpdate;

    protected override void OnDisabled() => ManagedUpdateManager.OnLateUpdate -= ManagedLateUpdate;

    void ManagedLateUpdate()
    {
        if (Pos is { } position)
            Transform.Position = position;
        if (Angle is { } angles)
            Transform.Rotation = Angles.ToRotation(angles);
        if (Scale is { } scale && Matrix4x4.Decompose(Object.Parent?.Transform.World ?? Matrix4x4.Identity, out var above, out _, out _))
            Transform.LocalScale = scale / above;
    }
}

/// <summary>Places a marker where a ray from its object meets a collider, for example a shadow.</summary>
/// <param name="dir">The direction of the ray in the object's own space.</param>
public sealed class HitGround(Vector3 dir, SceneObject hitObj) : Component
{
    /// <summary>Scaled by the distance to the hit, for example a shadow that grows with the height.</summary>
    public Transform? HitObjScale { get; init; }
    public float DistanceScaleRatio { get; init; } = 1;
    public Action<float>? OnHitGround { get; set; }
    public Vector3 Hit { get; private set; }

    protected override void OnEnabled() => ManagedUpdateManager.OnLateUpdate += ManagedLateUpdate;

    protected override void OnDisabled() => ManagedUpdateManager.OnLateUpdate -= ManagedLateUpdate;

    void ManagedLateUpdate()
    {
        var ray = new Ray(Transform.Position, Vector3.Normalize(Vector3.Transform(dir, Transform.Rotation)));
        var found = dir == Vector3.Zero ? null : Colliders.Current.Cast(ray);
        hitObj.IsActive = found != null;
        if (found is not { } hit)
            return;
        hitObj.Transform.Position = Hit = hit.Point;
        hitObj.Transform.Rotation = hit.Collider.Transform.Rotation;
        HitObjScale?.LocalScale = new(hit.Distance * DistanceScaleRatio);
        OnHitGround?.Invoke(hit.Distance);
    }
}

/// <summary>Moves its object along its own y axis in every frame, and back to the start after 15 times its height.</summary>
public sealed class InfiniteScroll : Component, IFrame
{
    const float Heights = 15;

    public float ScrollSpeed { get; init; } = 0.1f;
    public bool IsPositive { get; init; } = true;

    public void Frame()
    {
        float sign = IsPositive ? 1 : -1;
        var place = Transform.LocalPosition + Vector3.Transform(Vector3.UnitY, Transform.LocalRotation) * sign * ScrollSpeed * Time.Scale;
        Transform.LocalPosition = sign * place.Y >= Heights * Transform.LocalScale.Y ? new(place.X, 0, 0) : place;
    }
}

/// <summary>Plays its object's particles whenever the object is switched on.</summary>
public sealed class PlayParticleOnEnable : Component
{
    protected override void OnEnabled()
    {
        Object.Get<Particles>()?.Restart();
        Object.Get<CanvasParticles>()?.Play();
    }
}
