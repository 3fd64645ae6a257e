namespace QV.Timeline.Circle;

/// <summary>Lets a character put its hands on something, for example on its neighbours' shoulders in a huddle.</summary>
public sealed class CircleClipAsset : TimelineClip
{
    BoneColliderContainer? container;

    /// <summary>The character, or the slot with the character.</summary>
    public required SceneObject? OffsetChara { get; init; }
    public required IReadOnlyList<IKTimelineData> IkDatas { get; init; }

    /// <summary>The objects for which the hands are meant.</summary>
    public SceneObject? HandLTarget { get; init; }
    public SceneObject? HandRTarget { get; init; }

    /// <summary>The points that the hands reach.</summary>
    public SceneObject? HandLAttachTarget { get; init; }
    public SceneObject? HandRAttachTarget { get; init; }

    protected override void OnGraphStart(Engine.Director director) => container = OffsetChara?.GetBelow<BoneColliderContainer>();

    protected override void OnStart(Engine.Director director)
    {
        if (container == null)
            return;
        container.SetOwner(OffsetChara);
        foreach (var data in IkDatas)
            if (data.ikType == IkTypes.LeftHand)
                container.SetIKData(data, HandLTarget, HandLAttachTarget);
            else
                container.SetIKData(data, HandRTarget, HandRAttachTarget);
    }

    /// <summary>Releases both hands, even one that another clip controls.</summary>
    protected override void OnEnd(Engine.Director director) => container?.SetGenericIkPendingKill();

    protected override void OnGraphStop(Engine.Director director)
    {
        if (container == null)
            return;
        container.SetColliderEnabled(false);
        container.SetGenericIkPendingKill();
        container.SetGenericIkDisabled();
        container.SetOwner(null);
    }
}

public sealed class CircleControlTrack(string name) : Track(name);
