using QV.Chara;

namespace QV;

public enum IkTypes
{
    None,
    LeftHand,
    RightHand,
}

/// <summary>Which hand reaches, and the seconds that it takes to blend in and out.</summary>
public sealed record IKTimelineData(IkTypes ikType = IkTypes.None, float blendInSpeed = 0.4f, float blendOutSpeed = 0.2f);

/// <summary>Switches the collider of one bone on and off.</summary>
public sealed class BoneColliderTrigger : Component, IBoneOwner
{
    SceneObject? owner;

    public bool WasEnabled { get; private set; }

    protected override void OnAttached() => SetColliderEnabled(false);

    public void SetColliderEnabled(bool enabled)
    {
        WasEnabled = enabled;
        Object.Get<Collider>()?.IsEnabled = enabled;
    }

    public SceneObject? GetOwner() => owner;

    public void SetOwner(SceneObject? newOwner) => owner = newOwner;
}

/// <summary>Marks a collider that was made for the child of a bone.</summary>
public sealed class BoneColliderChild : Component;

/// <summary>Collects the bone colliders and the reaching arms below a character's root. All are off at first.</summary>
public sealed class BoneColliderContainer : Component
{
    BoneColliderTrigger[] triggers = [];
    GenericIK[] ikBones = [];

    // A clip may ask for a hand in the frame in which the character first shows, so this does not wait for the start.
    protected override void OnCreated()
    {
        foreach (var bone in Object.GetAllBelow<BoneCollider>(includeInactive: true).ToArray())
            if (bone.Name != Name && bone.Object.Get<BoneColliderTrigger>() == null)
                bone.Object.Add<BoneColliderTrigger>();
        triggers = [.. Object.GetAllBelow<BoneColliderTrigger>(includeInactive: true)];
        ikBones = [.. Object.GetAllBelow<GenericIK>(includeInactive: true)];
        SetGenericIkDisabled();
    }

    public void SetOwner(SceneObject? newOwner)
    {
        foreach (var bone in ikBones.Concat<IBoneOwner>(triggers))
            bone.SetOwner(newOwner);
    }

    public void SetIKData(IKTimelineData? data, SceneObject? target, SceneObject? attachTarget)
    {
        if (data == null || GetGenericIKComponent(BoneColliderDifinition.IKConvertStringArray(data.ikType)) is not { } ik)
            return;
        ik.SetBlendSpeed(data.blendInSpeed, data.blendOutSpeed);
        ik.SetTarget(target?.Transform);
        ik.SetIKTarget(attachTarget?.Transform);
    }

    /// <summary>Switches on and returns the first arm whose hand has one of the names.</summary>
    public GenericIK? GetGenericIKComponent(IReadOnlyList<string> names)
    {
        var found = Array.Find(ikBones, ik => !ik.IsDestroyed && ik.Name != "" && names.Contains(ik.Name));
        found?.IsEnabled = true;
        return found;
    }

    public void SetGenericIkPendingKill() => ikBones.Foreach(static ik => ik.PendingKill());

    public void SetGenericIkDisabled() => ikBones.Foreach(static ik => ik.IsEnabled = false);

    public void SetColliderEnabled(bool enabled) => triggers.Foreach(trigger => trigger.SetColliderEnabled(enabled));

    public void SetColliderEnabled(IReadOnlyCollection<string> boneNames, bool enabled)
    {
        foreach (var trigger in triggers.Where(trigger => boneNames.Contains(trigger.Name)))
            trigger.SetColliderEnabled(enabled);
    }

    public void Bind(Director director, string suffix, ISet<Track>? bindingSources) =>
        this.BindTrack(director, name => name == "bonecollider_" + suffix, bindingSources);

    public Transform? FindBone(string boneName) => CharacterUtilities.GetTransform(Transform, boneName);
}
