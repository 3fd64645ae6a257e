namespace QV;

/// <summary>Keeps its object at the position of another one, after all movements of the frame.</summary>
public sealed class ObjectFollower : Component, ILateFrame
{
    public Transform? Target { get; set; }
    public bool SyncRotation { get; init; }

    public void LateFrame()
    {
        if (Target is not { Object.IsDestroyed: false })
            return;
        Transform.Position = Target.Position;
        if (SyncRotation)
            Transform.Rotation = Target.Rotation;
    }
}
