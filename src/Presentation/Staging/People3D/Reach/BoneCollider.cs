using static QV.BoneColliderCommon;
using static QV.ColliderBuilderCommon;

namespace QV;

/// <summary>Marks a bone that has a collider, and holds the settings of the collider. It can write changes of them into its object's name.</summary>
public sealed class BoneCollider : Component
{
    string defaultName = "";
    bool modified;
    bool modifiedChildren;

    public BoneColliderProperty? BoneColliderProperty { get; set; } = new();
    public BoneColliderProperty DefaultBoneColliderProperty { get; init; } = new();
    public BoneColliderProperty? EdittingBoneColliderProperty { get; set; }
    public bool CleanupModified { get; set; }

    public BoneProperty? BoneProperty => BoneColliderProperty?.boneProperty;
    public SplitProperty? SplitProperty => BoneColliderProperty?.splitProperty;
    public ReducerProperty? ReducerProperty => BoneColliderProperty?.reducerProperty;
    public ColliderProperty? ColliderProperty => BoneColliderProperty?.colliderProperty;
    public RigidbodyProperty? RigidbodyProperty => BoneColliderProperty?.rigidbodyProperty;
    public bool Recursivery => BoneProperty?.recursivery ?? false;
    public bool ModifyNameEnalbed => BoneColliderProperty?.modifyNameEnabled ?? false;

    public string ComputeModifyName() =>
        defaultName
        + (
            !ModifyNameEnalbed ? ""
            : modified ? "*"
            : modifiedChildren ? "+"
            : ""
        );

    /// <summary>True if the object still has the name that was made from the settings, not one that was typed by hand.</summary>
    public bool IsModifyName() => ModifyNameEnalbed && Name == ComputeModifyName();

    public void ChangeDefaultName(string name) => Change(() => defaultName = name);

    public void ChangeModified(bool flag) => Change(() => modified = flag);

    public void ChangeModifiedChildren(bool flag) => Change(() => modifiedChildren = flag);

    public void ResetModified() => Change(() => modified = modifiedChildren = false);

    public void ResetModifyName()
    {
        if (ModifyNameEnalbed)
            Object.Name = ComputeModifyName();
    }

    void Change(Action change)
    {
        bool follows = IsModifyName();
        change();
        if (follows)
            ResetModifyName();
    }
}
