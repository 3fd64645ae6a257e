/*
 * Changes single coordinates of a transform by reading the whole vector, replacing one component
 * and writing the vector back, so the other two keep their values. Methods with Local in their
 * name work relative to the parent, the others in the world. World angles take a longer way: they
 * have to be derived from the rotation and turned back into one, which TurnInWorld does for all
 * six methods that change them.
 */
namespace QV.Extensions;

/// <summary>Sets or changes one coordinate of a transform. Angles are in degrees.</summary>
public static class TransformExtension
{
    public static void SetPosition(this Transform t, float x, float y, float z) => t.Position = new(x, y, z);

    public static void SetPositionX(this Transform t, float x) => t.Position = t.Position with { X = x };

    public static void SetPositionY(this Transform t, float y) => t.Position = t.Position with { Y = y };

    public static void SetPositionZ(this Transform t, float z) => t.Position = t.Position with { Z = z };

    public static void SetLocalPosition(this Transform t, float x, float y, float z) => t.LocalPosition = new(x, y, z);

    public static void SetLocalPositionX(this Transform t, float x) => t.LocalPosition = t.LocalPosition with { X = x };

    public static void SetLocalPositionY(this Transform t, float y) => t.LocalPosition = t.LocalPosition with { Y = y };

    public static void SetLocalPositionZ(this Transform t, float z) => t.LocalPosition = t.LocalPosition with { Z = z };

    /// <summary>
    /// The offset runs along the parent's axes, not along the object's own turned axes. Negative
    /// values move back: X = 3 with -5 gives -2.
    /// </summary>
    public static void AddLocalPositionX(this Transform t, float x) => t.LocalPosition = t.LocalPosition with { X = t.LocalPosition.X + x };

    public static void AddLocalPositionY(this Transform t, float y) => t.LocalPosition = t.LocalPosition with { Y = t.LocalPosition.Y + y };

    public static void AddLocalPositionZ(this Transform t, float z) => t.LocalPosition = t.LocalPosition with { Z = t.LocalPosition.Z + z };

    public static void SetLocalScale(this Transform t, float x, float y, float z) => t.LocalScale = new(x, y, z);

    /// <summary>
    /// Zero and negative factors are passed on without a limit.
    /// </summary>
    public static void SetLocalScaleX(this Transform t, float x) => t.LocalScale = t.LocalScale with { X = x };

    public static void SetLocalScaleY(this Transform t, float y) => t.LocalScale = t.LocalScale with { Y = y };

    public static void SetLocalScaleZ(this Transform t, float z) => t.LocalScale = t.LocalScale with { Z = z };

    public static void SetLocalEulerAnglesX(this Transform t, float x) => t.LocalAngles = t.LocalAngles with { X = x };

    public static void SetLocalEulerAnglesY(this Transform t, float y) => t.LocalAngles = t.LocalAngles with { Y = y };

    public static void SetLocalEulerAnglesZ(this Transform t, float z) => t.LocalAngles = t.LocalAngles with { Z = z };

    /// <summary>
    /// The sum is not wrapped to a full turn here: 350 plus 20 is written as 370.
    /// </summary>
    public static void AddLocalEulerAnglesX(this Transform t, float x) => t.LocalAngles = t.LocalAngles with { X = t.LocalAngles.X + x };

    public static void AddLocalEulerAnglesY(this Transform t, float y) => t.LocalAngles = t.LocalAngles with { Y = t.LocalAngles.Y + y };

    public static void AddLocalEulerAnglesZ(this Transform t, float z) => t.LocalAngles = t.LocalAngles with { Z = t.LocalAngles.Z + z };

    /// <summary>
    /// The two other angles are those that Angles.Of finds for the current world rotation, so a
    /// turned parent has an influence on them.
    /// </summary>
    public static void SetEulerAnglesX(this Transform t, float x) => t.TurnInWorld(angles => angles with { X = x });

    public static void SetEulerAnglesY(this Transform t, float y) => t.TurnInWorld(angles => angles with { Y = y });

    public static void SetEulerAnglesZ(this Transform t, float z) => t.TurnInWorld(angles => angles with { Z = z });

    public static void AddEulerAnglesX(this Transform t, float x) => t.TurnInWorld(angles => angles with { X = angles.X + x });

    public static void AddEulerAnglesY(this Transform t, float y) => t.TurnInWorld(angles => angles with { Y = angles.Y + y });

    public static void AddEulerAnglesZ(this Transform t, float z) => t.TurnInWorld(angles => angles with { Z = angles.Z + z });

    /// <summary>
    /// One rotation can be described by several sets of angles. The angles read here may therefore
    /// differ from those set by an earlier call, though they describe the same rotation, and a
    /// change of one angle starts from the set that was read.
    /// </summary>
    static void TurnInWorld(this Transform t, Func<Vector3, Vector3> change) =>
        t.Rotation = Angles.ToRotation(change(Angles.Of(t.Rotation)));

    /// <summary>
    /// Puts the object exactly on its parent, not at the origin of the world, because just the
    /// local values are reset.
    /// </summary>
    public static void ResetTransform(this Transform t)
    {
        t.LocalPosition = Vector3.Zero;
        t.LocalRotation = Quaternion.Identity;
        t.LocalScale = Vector3.One;
    }
}
