namespace QV.Timeline;

/// <summary>Shows a copy of a template at a bone for the duration of the clip.</summary>
public sealed class BoneFollowAsset(SceneObject root, Template followerTemplate, string targetBone) : TimelineClip
{
    SceneObject? follower;

    public Vector3 PositionOffset { get; init; }

    /// <summary>Euler angles in degrees.</summary>
    public Vector3 RotateOffset { get; init; }

    /// <summary>If true, the copy does not rotate with the bone.</summary>
    public bool FreezeRotate { get; init; }

    protected override void OnStart(Director director)
    {
        follower = followerTemplate.Make(root);
        follower.IsActive = true;
        if (root.Tree().FirstOrDefault(part => part.Name == targetBone) is { } bone)
            follower.Add(new ParentConstraint(this, bone));
    }

    protected override void OnEnd(Director director) => follower?.Destroy();

    sealed class ParentConstraint(BoneFollowAsset clip, SceneObject bone) : Component, ILateFrame
    {
        public void LateFrame()
        {
            Transform.Position = bone.Transform.ToWorld(clip.PositionOffset);
            if (!clip.FreezeRotate)
                Transform.Rotation = bone.Transform.Rotation * Angles.ToRotation(clip.RotateOffset);
        }
    }
}
