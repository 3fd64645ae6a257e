namespace QV.Timeline;

/// <summary>Switches the first object of a name below a root on or off, and the other way at its end.</summary>
public sealed class ObjectActiveAsset(SceneObject root, string targetName, bool active) : TimelineClip
{
    SceneObject? target;

    protected override void OnStart(Director director) => (target = root.Find(targetName))?.IsActive = active;

    protected override void OnEnd(Director director) => target?.IsActive = !active;
}
