/*
 * Groups the settings of a bone collider into small records, one for each concern: splitting,
 * reducing, the collider and the rigid body. BoneColliderBuilderProperty bundles these four, and
 * BoneColliderProperty adds the settings of the bone itself; BoneCollider holds such a bundle and
 * reads its parts. Properties can be set only at creation, so a change means a new record made by
 * a with expression.
 */
using static QV.BoneColliderDifinition;
using static QV.ColliderBuilderCommon;

namespace QV;

/// <summary>How a body is split by its bones for colliders. The records are copied with <c>with</c>.</summary>
public static class BoneColliderCommon
{
    public sealed record BoneProperty(bool recursivery = true);

    public sealed record SplitProperty(
        BoneWeightType boneWeightType = BoneWeightType.Bone2,
        BoneTriangleExtent boneTriangleExtent = BoneTriangleExtent.Vertex2,
        int boneWeight2 = 50,
        int boneWeight3 = 33,
        int boneWeight4 = 25,
        bool greaterBoneWeight = true
    );

    /// <summary>
    /// Equality goes by value through the nested records, but also by type: a builder property
    /// never equals a BoneColliderProperty, even if the four shared parts are the same.
    /// </summary>
    public record BoneColliderBuilderProperty
    {
        public SplitProperty splitProperty { get; init; } = new();
        public ReducerProperty reducerProperty { get; init; } = new();
        public ColliderProperty colliderProperty { get; init; } = new();
        public RigidbodyProperty rigidbodyProperty { get; init; } = new();
        public bool modifyNameEnabled { get; init; }

        // The parts never change, so a copy can share them.
        public virtual BoneColliderBuilderProperty Copy() => this with { };
    }

    public sealed record BoneColliderProperty : BoneColliderBuilderProperty
    {
        public BoneProperty boneProperty { get; init; } = new();

        /// <summary>
        /// Narrows the return type, so callers get the bone settings without a cast.
        /// </summary>
        public override BoneColliderProperty Copy() => this with { };
    }
}

/// <summary>How a part of a body is reduced to a simple shape.</summary>
public static class ColliderBuilderCommon
{
    public enum RigidbodyInterpolation
    {
        None,
        Interpolate,
    }

    public enum CollisionDetectionMode
    {
        Discrete,
        Continuous,
    }

    /// <summary>
    /// A mutable struct: SetValue changes just the variable on which it is called. A getter such as
    /// optimizeRotation returns a copy, so replace the value in a record by a with expression
    /// instead.
    /// </summary>
    public record struct Bool3(bool x, bool y, bool z)
    {
        public void SetValue(bool newX, bool newY, bool newZ)
        {
            x = newX;
            y = newY;
            z = newZ;
        }
    }

    public sealed record ColliderProperty(bool convex = true, bool isTrigger = false, string? material = null, bool isCreateAsset = false);

    public sealed record RigidbodyProperty(
        float mass = 1,
        float drag = 0,
        float angularDrag = 0.05f,
        bool isKinematic = true,
        bool useGravity = false,
        RigidbodyInterpolation interpolation = RigidbodyInterpolation.None,
        CollisionDetectionMode collisionDetectionMode = CollisionDetectionMode.Discrete,
        bool isCreate = false,
        bool viewAdvanced = false
    );

    public sealed record ReducerProperty(
        ShapeType shapeType = ShapeType.Capsule,
        FitType fitType = FitType.Inner,
        SliceMode sliceMode = SliceMode.Auto,
        ElementType scaleElementType = ElementType.X,
        ElementType minThicknessElementType = ElementType.X,
        ElementType optimizeRotationElementType = ElementType.X,
        ColliderToChild colliderToChild = ColliderToChild.Off,
        int maxTriangles = 255,
        Vector3 offset = default,
        Vector3 thicknessA = default,
        Vector3 thicknessB = default,
        bool viewAdvanced = false
    )
    {
        /// <summary>
        /// The defaults of record parameters must be compile-time constants, which these values are
        /// not, so they are properties with initializers. They still count in equality and in
        /// copies, but the constructor does not take them.
        /// </summary>
        public Bool3 optimizeRotation { get; init; } = new(true, true, true);
        public Vector3 scale { get; init; } = Vector3.One;
        public Vector3 minThickness { get; init; } = new(0.01f);
    }
}
