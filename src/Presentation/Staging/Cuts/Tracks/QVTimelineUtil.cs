using System.Text.RegularExpressions;
using QV.Chara;

namespace QV.Timeline;

/// <summary>Finds the parts of a cut motion below its director's object. A target is "b" for the ball, or the name of a slot, such as "01".</summary>
public static partial class QVTimelineUtil
{
    public const string CHARA_OFFSET_TRANSFORM = QVConstants.CutPlayer.CHARA_OFFSET;
    public const string CHARA_HIP_TRANSFORM_FROM_HEAD = "../qv_ch_grp/Joints/Root_C/Hips_C";
    public const string CAMERA_TRANSFORM = "qv_camera_ctrl/qv_camera";
    public const string BALL_TRANSFORM_REX = "qv_ball_[0-9].+";

    /// <summary>Follows names of direct children, separated by '/'; ".." is the parent.</summary>
    public static SceneObject? FindPath(SceneObject? from, string path) =>
        path.Split('/')
            .Aggregate(from, static (at, name) => name == ".." ? at?.Parent : at?.Children.FirstOrDefault(child => child.Name == name));

    public static PostProcessController? GetPostProcessController(SceneObject root) =>
        root.GetBelow<PostProcessController>(includeInactive: true);

    public static CharaHead? GetCharaHead(SceneObject root, string charaNo) =>
        FindPath(root, CHARA_OFFSET_TRANSFORM + charaNo)?.GetBelow<CharaHead>(includeInactive: true);

    public static Transform? GetHipTransformFromHead(CharaHead? head) => FindPath(head?.Object, CHARA_HIP_TRANSFORM_FROM_HEAD)?.Transform;

    public static Transform? GetHipTransform(SceneObject root, string charaNo) => GetHipTransformFromHead(GetCharaHead(root, charaNo));

    public static Transform? GetBallTransform(SceneObject root) =>
        root.Tree(includeInactive: true).FirstOrDefault(static part => BallName().IsMatch(part.Name))?.Transform;

    public static Transform? GetCameraTransform(SceneObject root) => FindPath(root, CAMERA_TRANSFORM)?.Transform;

    public static Transform? GetTargetTransform(SceneObject root, string target) =>
        target is "b" or "B" ? GetBallTransform(root)
        : TwoDigits().IsMatch(target) ? GetHipTransform(root, target)
        : null;

    /// <summary>The object that a clip's track is bound to, or a component of the bound scene object.</summary>
    public static T? Bound<T>(this TimelineClip clip)
        where T : class => clip.Track.Bound<T>();

    public static T? Bound<T>(this Track track)
        where T : class => (track.Binding as T ?? (track.Binding as INode)?.Object.Get<T>()).Alive();

    [GeneratedRegex(BALL_TRANSFORM_REX)]
    private static partial Regex BallName();

    [GeneratedRegex("[0-9]{2}")]
    private static partial Regex TwoDigits();
}
