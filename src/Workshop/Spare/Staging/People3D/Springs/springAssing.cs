/*
 * Gives the spring bones below its object a shared radius, elasticity and colliders, and hands the
 * collected list to the manager. From a bone whose object has a single child, Extend follows the
 * first children downwards and adds the bones that are missing. Without a manager nothing happens.
 */
namespace QV;

/// <summary>Applies the same settings to all spring bones below its object, and registers them with a manager.</summary>
public sealed class springAssing : Component
{
    readonly List<SpringBone> springbones = [];

    public SpringManager? manager { get; init; }
    public float radius { get; set; } = 0.01f;
    public float stiffines { get; set; } = 0.01f;
    public IReadOnlyList<SpringCollider?> colliders { get; set; } = [];
    public int colliderCount => colliders.Count;

    public void setUpSpringBone()
    {
        if (manager == null)
            return;
        // A copy, because Extend adds bones to the tree during the loop.
        foreach (var bone in Object.GetAllBelow<SpringBone>(includeInactive: true).ToArray())
        {
            if (!springbones.Contains(bone))
                springbones.Add(bone);
            bone.Radius = radius;
            bone.Elasticity = stiffines;
            if (colliders.Count > 0)
                bone.Colliders = [.. colliders];
            if (bone.Object.Children is [var only])
                Extend(bone, only);
        }
        manager.Bones = [.. springbones];
    }

    /// <summary>Added bones are registered at the next set-up.</summary>
    void Extend(SpringBone parent, SceneObject next)
    {
        parent.Child = next.Transform;
        // With A, B and C in a row, B gets a bone whose child is C, while C has no children and
        // gets none.
        if (next.Children is not [var first, ..])
            return;
        var bone = next.Get<SpringBone>() ?? next.Add<SpringBone>();
        bone.Radius = radius;
        bone.Elasticity = stiffines;
        bone.Colliders = [.. colliders];
        Extend(bone, first);
    }
}
