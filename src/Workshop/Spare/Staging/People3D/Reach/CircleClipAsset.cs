namespace QV.Timeline.Circle;

/// <summary>A clip in which a character puts its hands on something, such as its neighbours' shoulders in a huddle.</summary>
public sealed class CircleClipAsset : TimelineClip
{
    BoneColliderContainer? container;

    /// <summary>The character, or the slot that it stands in.</summary>
    public required SceneObject? OffsetChara { get; init; }
    public required IReadOnlyList<IKTimelineData> IkDatas { get; init; }

    /// <summary>Whom the hands are meant for.</summary>
    public SceneObject? HandLTarget { get; init; }
    public SceneObject? HandRTarget { get; init; }

    /// <summary>Where the hands go.</summary>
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

    /// <summary>Both hands let go, also one that another clip holds.</summary>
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
