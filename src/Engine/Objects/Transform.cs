namespace Engine;

/// <summary>
/// The position, rotation and scale of an object in its parent. The x axis points right, y up. World matrices are calculated on demand and
/// kept until something above moves.
/// </summary>
public class Transform
{
    SceneObject owner = null!;
    Vector3 position;
    Vector3 scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    Matrix4x4 world;
    bool isStale = true;

    internal void Attach(SceneObject to) => owner = to;

    public SceneObject Object => owner;
    protected Transform? Above => owner.Parent?.Transform;

    /// <summary>The position inside the parent.</summary>
    public virtual Vector3 LocalPosition
    {
        get => position;
        set => Set(ref position, value);
    }

    public Vector3 LocalScale
    {
        get => scale;
        set => Set(ref scale, value);
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set => Set(ref rotation, value);
    }

    /// <summary>The local rotation as degrees about x, y and z, applied in the order z, x, y.</summary>
    public Vector3 LocalAngles
    {
        get => Angles.Of(rotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    /// <summary>The turn about the viewing axis in degrees, counter-clockwise.</summary>
    public float Turn
    {
        get => LocalAngles.Z;
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Above is { } above ? Vector3.Transform(value, Invert(above.World)) : value;
    }

    public Quaternion Rotation
    {
        get => Above is { } above ? above.Rotation * rotation : rotation;
        set => LocalRotation = Above is { } above ? Quaternion.Inverse(above.Rotation) * value : value;
    }

    public Matrix4x4 Local =>
        rotation == Quaternion.Identity
            ? new(scale.X, 0, 0, 0, 0, scale.Y, 0, 0, 0, 0, scale.Z, 0, LocalPosition.X, LocalPosition.Y, LocalPosition.Z, 1)
            : Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(LocalPosition);

    public Matrix4x4 World
    {
        get
        {
            if (isStale)
            {
                world = Above is { } above ? Local * above.World : Local;
                isStale = false;
            }
            return world;
        }
    }

    /// <summary>Converts a point of this object to the world.</summary>
    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>Converts a point of the world to this object. It also works for flat objects, whose scale in depth is 0.</summary>
    public Vector3 ToLocal(Vector3 point) => Vector3.Transform(point, Invert(World));

    internal void Place(Matrix4x4 at)
    {
        var local = Above is { } above ? at * Invert(above.World) : at;
        if (Matrix4x4.Decompose(local, out var size, out var turn, out var place))
        {
            LocalScale = size;
            LocalRotation = turn;
        }
        else
            place = local.Translation;
        LocalPosition = place;
    }

    protected static Matrix4x4 Invert(Matrix4x4 matrix)
    {
        if (Matrix4x4.Invert(matrix, out var inverse))
            return inverse;
        // Something flattened in depth still has a place on the canvas.
        var flat = matrix with
        {
            M13 = 0,
            M23 = 0,
            M31 = 0,
            M32 = 0,
            M33 = 1,
        };
        return Matrix4x4.Invert(flat, out inverse) ? inverse : Matrix4x4.Identity;
    }

    protected void Set<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Invalidate();
    }

    /// <summary>
    /// Marks the matrices and the picture of everything below as outdated, after this object was moved, resized or changed.
    /// </summary>
    public void Invalidate()
    {
        owner.MarkRedraw();
        MarkStale();
    }

    void MarkStale()
    {
        // All objects below a stale one are stale already.
        if (isStale)
            return;
        isStale = true;
        // An index, because enumerating the interface allocates.
        for (int i = 0; i < owner.Children.Count; i++)
            owner.Children[i].Transform.MarkStale();
    }
}
