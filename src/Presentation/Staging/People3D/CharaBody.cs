using System.Text.RegularExpressions;
using Art.World3D;

namespace QV.Chara;

/// <summary>The root of a character in 3D. It adapts the animated hips to the character's size and moves the separate head with the body.</summary>
public sealed partial class CharaBody : Component, ILateFrame
{
    const int ForcedSize = 2;
    const float SamePlace = 1e-5f;
    static readonly float[] HipHeightScales = [1, 0.9f, 0.97f, 1, 1.06f];
    static readonly float[] HipHeightOffsets = [0, 0.1f, 0, -0.05f, -0.15f];

    readonly List<Transform> joints = [];
    readonly Transform hip;
    readonly Transform bodyRoot;
    readonly Vector3 rootPosition;
    int bodySize;
    Vector3 prevPosition;
    bool forceAdjustHeight;

    public CharaBody(BodyAnimator animator)
    {
        Animator = animator;
        hip = animator[Bone.Hips].Transform;
        bodyRoot = animator.Root.Transform;
        rootPosition = bodyRoot.LocalPosition;
        // Update the body at each new pose, because other code may read a bone right after it.
        animator.Posed += LateFrame;
    }

    public BodyAnimator Animator { get; }
    public CharaAccessoryCtrl? AccessoryCtrl { get; init; }
    public CharaHead? Head { get; private set; }
    public float HeightAjustScale => HipHeightScales[forceAdjustHeight ? ForcedSize : bodySize];

    /// <summary>The school's colour, whatever the character wears; white until the body is dressed.</summary>
    public Color TeamColor => Object.Get<CharaCosCtrl>()?.CostumeData?.TeamColor ?? Color.White;

    /// <summary>Multiplied with the colours of the whole figure.</summary>
    public Color Tint
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var view in Object.GetAllBelow<ModelView>(includeInactive: true))
                view.Tint = value;
        }
    } = Color.White;

    /// <summary>The object of a bone. Its children move with the bone.</summary>
    public SceneObject BoneOf(Bone bone) => Animator[bone];

    public void AddJoint(Transform joint) => joints.Add(joint);

    public void ClearJoints() => joints.Clear();

    public void AdjustHeight(bool isAdjust)
    {
        forceAdjustHeight = isAdjust;
        if (!isAdjust)
            bodyRoot.LocalPosition = rootPosition;
    }

    /// <summary>Scales the height of the hips once after each change by the animation.</summary>
    public void Bind()
    {
        var place = hip.LocalPosition;
        if (Vector3.Distance(place, prevPosition) >= SamePlace)
            hip.LocalPosition = prevPosition = place with { Y = place.Y * HipHeightScales[bodySize] };
    }

    public void SetHead(CharaHead head)
    {
        Head = head;
        head.Object.SetParent(Object);
        bodySize = (int)CharaUtils.ConvertHeightAdjustType(Name);
        if (CharacterInName().Match(head.Name) is { Success: true } id)
            AccessoryCtrl?.MakeAttachObj(int.Parse(id.Groups[1].Value));
        Animator.HipScale = HipHeightScales[bodySize];
        Animator.Fit(Animator.Skeleton);
    }

    public void LateFrame()
    {
        if (Head.Alive() is not { } head || head.Joints.Count != joints.Count)
            return;
        Bind();
        if (forceAdjustHeight)
            bodyRoot.LocalPosition = rootPosition + Vector3.UnitY * HipHeightOffsets[bodySize];
        for (int i = 0; i < joints.Count; i++)
        {
            head.Joints[i].Position = joints[i].Position;
            head.Joints[i].Rotation = joints[i].Rotation;
        }
    }

    [GeneratedRegex("qv_head_([0-9]{1,9})")]
    private static partial Regex CharacterInName();
}
