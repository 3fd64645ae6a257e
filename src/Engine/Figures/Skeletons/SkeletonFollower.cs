namespace Engine;

/// <summary>Keeps its object, a child of the figure's, on a bone: for effects and signs.</summary>
public sealed class SkeletonFollower(SkeletonFigure figure, string bone) : Component, ILateFrame
{
    /// <summary>True if the object also rotates with the bone.</summary>
    public bool Turns { get; init; }

    protected override void OnEnabled() => Follow();

    void ILateFrame.LateFrame() => Follow();

    void Follow()
    {
        var joint = figure.PlaceOf(bone);
        Transform.LocalPosition = new(joint.X, joint.Y, 0);
        if (Turns)
            Transform.Turn = joint.Turn;
    }
}
