using Engine;

namespace Art.World3D;

/// <summary>Poses the bones of a body: it plays motions by name, or shows the poses that a timeline works out.</summary>
public sealed class BodyAnimator : Component, IStep
{
    static readonly int[] Animated =
    [
        .. Enumerable
            .Range(1, Skeleton.Count - 1)
            .Where(static i => !Skeleton.IsHair((Bone)i) && (Bone)i is not (Bone.SleeveL or Bone.SleeveL + Skeleton.Side)),
    ];
    PersonRig rig;
    bool isDisturbed;

    /// <summary>Creates the objects of the bones; <see cref="Root"/> is the top one.</summary>
    public BodyAnimator(Skeleton skeleton)
    {
        Bones = new Transform?[Skeleton.Count];
        for (int i = 0; i < Skeleton.Count; i++)
        {
            if (Skeleton.IsHair((Bone)i))
                continue;
            var bone = new SceneObject(Skeleton.NameOf((Bone)i));
            Bones[i] = bone.Transform;
            if (i > 0)
                bone.SetParent(this[(Bone)Skeleton.Parent[i]]);
        }
        Skeleton = skeleton;
        rig = new(skeleton);
        Fit(skeleton);
    }

    public Skeleton Skeleton { get; private set; }

    /// <summary>The bones, indexed by <see cref="Bone"/>. Those of the hair belong to the head and are missing here.</summary>
    public Transform?[] Bones { get; }
    public SceneObject this[Bone bone] => Bones[(int)bone]?.Object ?? throw new ArgumentException($"A body has no bone {bone}");
    public SceneObject Root => this[Bone.Root];
    public MotionPlayer Motion { get; } = new((int)Channel.Count);

    /// <summary>The height of the hips is divided by this, which converts it to that of the standard body.</summary>
    public float HipScale { get; set; } = 1;

    /// <summary>Raised after the bones have been moved.</summary>
    public event Action? Posed;

    /// <summary>Gives the bones the proportions of another body.</summary>
    public void Fit(Skeleton skeleton)
    {
        Skeleton = skeleton;
        rig = new(skeleton);
        for (int i = 1; i < Skeleton.Count; i++)
            Bones[i]?.LocalPosition = skeleton.Offset((Bone)i);
        Write();
    }

    /// <summary>Starts a motion. One that does not exist is logged and ends at once; the body keeps its pose.</summary>
    public void Play(string motion, float fade = 0.18f, float at = 0)
    {
        if (Motions.Find(motion) is { } clip)
            Motion.Play(clip, fade, at);
        else
            Motion.Stop();
        Write();
    }

    /// <summary>Holds the pose at a time of a motion.</summary>
    public void Show(string motion, float time)
    {
        Play(motion, 0, time);
        Motion.Stop();
    }

    /// <summary>Holds a pose: a number for each <see cref="Channel"/>.</summary>
    public void Show(ReadOnlySpan<float> pose)
    {
        Motion.Stop();
        pose.CopyTo(Motion.Pose);
        Write();
    }

    /// <summary>
    /// Updates the helper bones of an arm that was bent after the animation, so that its joints stay round. The next frame starts from the
    /// pose again.
    /// </summary>
    public void FollowArm(bool isRight)
    {
        int side = isRight ? Skeleton.Side : 0;
        foreach (
            var (helper, joint) in (ReadOnlySpan<(Bone, Bone)>)[(Bone.ShoulderHalfL, Bone.UpperArmL), (Bone.ElbowHalfL, Bone.ForeArmL)]
        )
        {
            Transform half = this[helper + side].Transform;
            Transform whole = this[joint + side].Transform;
            half.LocalRotation = Quaternion.Slerp(Quaternion.Identity, whole.LocalRotation, 0.5f);
            half.LocalPosition = whole.LocalPosition;
        }
        isDisturbed = true;
    }

    protected override void OnEnabled() => App.Current.Animators.Add(this);

    protected override void OnDisabled() => App.Current.Animators.Remove(this);

    void IStep.Step()
    {
        if (!isDisturbed && (Motion.IsDone || Time.Delta == 0))
            return;
        Motion.Step(Time.Delta);
        Write();
    }

    void Write()
    {
        rig.Apply(Motion.Pose, Matrix4x4.Identity);
        foreach (int i in Animated)
        {
            var (place, turn) = rig.Local((Bone)i);
            if (i == (int)Bone.Hips)
                place.Y /= HipScale;
            Bones[i]!.LocalPosition = place;
            Bones[i]!.LocalRotation = turn;
        }
        isDisturbed = false;
        Posed?.Invoke();
    }
}
