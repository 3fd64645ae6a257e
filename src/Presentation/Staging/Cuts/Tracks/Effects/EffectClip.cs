namespace QV.Timeline;

public enum EffectGeneratePoint
{
    /// <summary>The position is an offset inside the bone.</summary>
    Bone,

    /// <summary>Below the bone: x and z are offsets in the world, y is the height above the floor.</summary>
    Floor,

    /// <summary>Like <see cref="Bone"/>, but y is also the height above the floor.</summary>
    FloorCast,
}

/// <summary>Places the track's effect at a bone, and sets the effect's particles to the clip's time.</summary>
public sealed class EffectClip(Template effectTemplate, string boneName) : TimelineClip
{
    /// <summary>The path below the director's object at which the search for the bone starts.</summary>
    public string PositionName { get; init; } = "";
    public Vector3 Position { get; init; }

    /// <summary>Euler angles in degrees.</summary>
    public Vector3 Rotation { get; init; }
    public Vector3 Scale { get; init; } = Vector3.One;
    public EffectGeneratePoint EffectGeneratePoint { get; init; }

    public SceneObject? CreateTemplateInstance(SceneObject timeline) =>
        FindBoneTransform(timeline) is { } bone ? effectTemplate.Make(bone) : null;

    public SceneObject? FindBoneTransform(SceneObject timeline) =>
        (timeline.Name.Contains(PositionName) ? timeline : QVTimelineUtil.FindPath(timeline, PositionName))
            ?.Tree(includeInactive: true)
            .FirstOrDefault(part => part.Name == boneName);

    protected override void OnFrame(Director director, double time, float weight)
    {
        if (this.Bound<SceneObject>() is not { Transform: var transform, Parent: { } bone } instance)
            return;
        if (EffectGeneratePoint == EffectGeneratePoint.Bone)
            transform.LocalPosition = Position;
        else
            transform.Position = (
                EffectGeneratePoint == EffectGeneratePoint.Floor ? bone.Transform.Position + Position : bone.Transform.ToWorld(Position)
            ) with
            {
                Y = Position.Y,
            };
        transform.LocalAngles = Rotation;
        transform.LocalScale = Scale;
        // An effect with an animator plays by itself.
        if (OnOrUnder<Animator>(instance) == null)
            OnOrUnder<IParticleSystem>(instance)?.Simulate((float)time);
    }

    static T? OnOrUnder<T>(SceneObject instance)
        where T : class
    {
        var found = instance.Get<T>();
        for (int i = 0; found == null && i < instance.Children.Count; i++)
            if (instance.Children[i].IsActive)
                found = instance.Children[i].Get<T>();
        return found;
    }
}
