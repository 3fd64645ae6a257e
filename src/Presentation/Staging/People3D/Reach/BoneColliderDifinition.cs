/*
 * Holds the hand names and the choices that the collider settings and the reaching arms share.
 * BoneColliderContainer turns an IkTypes value into names here and looks for an arm whose object
 * has one of them, so the constants must match the names of the hand objects exactly.
 */
namespace QV;

/// <summary>The names of bone colliders and hands.</summary>
public static class BoneColliderDifinition
{
    public const string Hand_L = "Hand_L";
    public const string Hand_R = "Hand_R";

    public enum BoneWeightType
    {
        Bone2,
        Bone4,
    }

    public enum BoneTriangleExtent
    {
        Disable,
        Vertex2,
        Vertex1,
    }

    public enum ShapeType
    {
        None,
        Box,
        Capsule,
        Sphere,
    }

    public enum FitType
    {
        Outer,
        Inner,
    }

    public enum SliceMode
    {
        Auto,
        X,
        Y,
        Z,
    }

    public enum ElementType
    {
        X,
        XYZ,
    }

    public enum ColliderToChild
    {
        Auto,
        On,
        Off,
    }

    public enum RayDirection
    {
        Up,
        Forward,
        Right,
        Down,
        Left,
    }

    public enum ColliderOption
    {
        None,
        CreateAsset,
    }

    public enum ReducerOption
    {
        None,
        ColliderToChild,
        Advanced,
    }

    /// <summary>
    /// None gives an empty list, which matches no arm, so SetIKData then returns without changing
    /// anything.
    /// </summary>
    public static List<string> IKConvertStringArray(IkTypes ikType) =>
        ikType switch
        {
            IkTypes.LeftHand => [Hand_L],
            IkTypes.RightHand => [Hand_R],
            _ => [],
        };

    /// <summary>
    /// Every name except Hand_L gives Up, including names that are not hands.
    /// </summary>
    public static RayDirection IKConvertDirection(string boneName) => boneName == Hand_L ? RayDirection.Down : RayDirection.Up;

    /// <summary>
    /// Turns the bone's own axis into the space of its Rotation: Down becomes the bone's negative Y
    /// axis. An undefined value gives a zero vector, which has no direction.
    /// </summary>
    public static Vector3 ConvertDirection(RayDirection direction, Transform transform) =>
        Vector3.Transform(
            direction switch
            {
                RayDirection.Up => Vector3.UnitY,
                RayDirection.Forward => Vector3.UnitZ,
                RayDirection.Right => Vector3.UnitX,
                RayDirection.Down => -Vector3.UnitY,
                RayDirection.Left => -Vector3.UnitX,
                _ => Vector3.Zero,
            },
            transform.Rotation
        );
}
