namespace Performances;

/// <summary>Moves its object to another parent when it is created, without changing its position in the world.</summary>
public sealed class ChangeParentOnAwake(SceneObject target) : Component
{
    // Do this at the start, because the engine is still enumerating the tree while objects are created.
    protected override void OnStarted() => Object.SetParentKeepingPlace(target);
}

/// <summary>Hides a model that is only used for its position or shape.</summary>
public sealed class DisableSelfMesh(Visual mesh) : Component
{
    protected override void OnCreated() => mesh.IsEnabled = false;
}

/// <summary>Switches its object off when it is created.</summary>
public sealed class DeactivateOnAwake(bool enabled = true) : Component
{
    protected override void OnCreated() => Object.IsActive &= !enabled;
}
