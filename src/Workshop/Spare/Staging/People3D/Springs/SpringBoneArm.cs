namespace QV;

public static class SpringBoneUtil
{
    public enum Direction
    {
        None = -1,
        Top,
        Bottom,
        Forward,
        Back,
    }

    public sealed record SpringBoneArmData(Direction direction, Vector3 center);
}

/// <summary>Moves the collider between a sleeve and the arm in the direction of the arm.</summary>
public sealed class SpringBoneArm : Component, IFrame
{
    Vector3 currentCenter;
    Vector3? goal;
    float interval;

    public float Duration { get; init; } = 0.2f;
    public IReadOnlyList<SpringBoneUtil.SpringBoneArmData> ArmDatas { get; init; } = [];
    public SpringCollider? SpringBoneCollider { get; init; }

    protected override void OnStarted() => currentCenter = SpringBoneCollider?.Center ?? Vector3.Zero;

    /// <summary>Moves the collider from its original centre, so that movements do not add up.</summary>
    public void UpdateDirection(SpringBoneUtil.Direction direction)
    {
        if (ArmDatas.FirstOrDefault(data => data.direction == direction) is { } found)
        {
            goal = found.center;
            interval = 0;
        }
    }

    public void ResetCollision()
    {
        goal = currentCenter;
        interval = 0;
    }

    public void Frame()
    {
        if (goal is not { } end || interval >= Duration)
            return;
        interval += Time.Delta;
        SpringBoneCollider?.Center = Vector3.Lerp(currentCenter, end, Math.Min(interval / Duration, 1));
    }
}
