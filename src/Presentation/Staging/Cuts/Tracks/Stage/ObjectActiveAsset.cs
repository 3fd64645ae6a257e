namespace QV.Timeline;

/// <summary>
/// Switches an object on or off at the start of the clip, and back at its end: the first one below <paramref name="root"/> with the name.
/// </summary>
public sealed class ObjectActiveAsset(SceneObject root, string targetName, bool active) : TimelineClip
{
    SceneObject? target;

    protected override void OnStart(Director director) => (target = root.Find(targetName))?.IsActive = active;

    protected override void OnEnd(Director director) => target?.IsActive = !active;
}
