using QV.Timeline;

namespace QV.CutScene;

/// <summary>A member and his spawned body, if he has one.</summary>
public sealed record CutBindCharaData(ICutSceneMember Member, SceneObject? MemberObjectInstance);

/// <summary>One side of a cut, its main character first.</summary>
public sealed class CutBindCharaGroupData
{
    public List<CutBindCharaData> Members { get; } = [];
    public CutBindCharaData? ActionData => Members.FirstOrDefault();
    public CutBindCharaData? GoleiroData => Members.Find(static entry => entry.Member.IsGoleiro);
}

/// <summary>Everything that is bound to one clip of a cut scene.</summary>
public sealed class CutBindData
{
    public required CutMotionInfo MotionInfo { get; init; }

    /// <summary>Shared objects, such as the ball, by the name of the offset that takes them.</summary>
    public Dictionary<string, SceneObject> MatchObjectInstanceDic { get; } = [];
    public CutBindCharaGroupData ActionTeam { get; } = new();
    public CutBindCharaGroupData BlockTeam { get; } = new();

    /// <summary>The object that the cut motion's camera is attached to, if it has to follow another one.</summary>
    public Transform? CameraTrans { get; set; }
    public HostEventList? HostEventList { get; set; }
    public bool IsUserSideAction { get; init; } = true;

    /// <inheritdoc cref="CutSceneData.IsMainOnPitch"/>
    public bool IsMainOnPitch { get; init; }
    public bool IsOpponent => MotionInfo.IsOpponent;

    /// <summary>The slots that the whole play needs on the pitch. Null means all.</summary>
    public IReadOnlySet<string>? SlotsInPlay { get; set; }

    /// <summary>Who stands in which slot. It is kept per clip, because one cut motion may serve several clips.</summary>
    public OrderedDictionary<string, CutBindCharaData> Cast { get; } = [];
}
