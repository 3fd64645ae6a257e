using QV.Chara;

namespace QV.Timeline;

/// <summary>Where the eyes look: at a target, or, if there is none, in a direction (x to the character's right, y up).</summary>
public sealed class EyeLookControlAsset(string target = "", Vector2 direction = default) : TimelineClip
{
    Transform? found;

    protected override void OnGraphStart(Director director) => found = QVTimelineUtil.GetTargetTransform(director.Object, target);

    /// <summary>The eyes do not follow a target that is behind the hips.</summary>
    public Vector2 DirectionFrom(Transform? hips)
    {
        if (target == "")
            return direction;
        if (found == null || hips?.ToLocal(found.Position) is not { Z: > 0 } way)
            return Vector2.Zero;
        // A body's x axis points to its left.
        return new Vector2(-way.X, way.Y) / way.Length();
    }
}

/// <summary>Turns the bound head's eyes by the weighted sum of its clips, and straight ahead outside them.</summary>
public sealed class EyeLookControlTrack(string name) : Track(name)
{
    Transform? hips;

    protected override void OnGraphStart(Director director) => hips = QVTimelineUtil.GetHipTransformFromHead(this.Bound<CharaHead>());

    protected override void Mix(Director director)
    {
        var sum = Vector2.Zero;
        foreach (var clip in Clips)
            if (clip is EyeLookControlAsset { IsActive: true } look)
                sum += look.DirectionFrom(hips) * look.Weight;
        this.Bound<CharaHead>()?.SetEyeLookDirection(sum);
    }
}
