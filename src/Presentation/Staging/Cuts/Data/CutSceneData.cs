using QV.Api;

namespace QV.CutScene;

/// <summary>What a cut scene needs to know about the simulated play that it shows.</summary>
public interface ICutScenePlay
{
    TechniqueCutType TechniqueCutType { get; }
    CutSceneResultType CutSceneResultType { get; }
    bool IsUserSideAction { get; }
    int Turn { get; }
}

/// <summary>
/// The members who appear in one cut scene. Each side lists its main character first and its goalkeeper last; the place in the list decides
/// the slot in the cut motions.
/// </summary>
public class CutSceneData
{
    public const int MAIN_INDEX = 0;

    public CutSceneData() { }

    public CutSceneData(CHighlightMaster highlightMaster, ICutScenePlay resultData)
    {
        HighlightMaster = highlightMaster;
        UniqueId = highlightMaster.Id;
        ShownPlay = resultData;
        Turn = resultData.Turn;
        IsUserSide = resultData.IsUserSideAction;
        TechniqueSignatureCutType = resultData.TechniqueCutType;
        CutSceneResultType = resultData.CutSceneResultType;
        CreateCutMotionInfoList(highlightMaster.TechniqueCutGroupId);
    }

    /// <summary>The id of the highlight.</summary>
    public int UniqueId { get; set; }
    public string CutSceneCategoryType { get; set; } = "";

    /// <summary>The simulated play that is shown.</summary>
    public ICutScenePlay? ShownPlay { get; set; }
    public TechniqueCutType TechniqueSignatureCutType { get; }
    public int Turn { get; set; }
    public CutSceneResultType CutSceneResultType { get; set; }

    /// <summary>Whether the user's team performs the action.</summary>
    public bool IsUserSide { get; set; }

    /// <summary>A main character who keeps goal leaves it, so that the cuts are about him. Another member guards the goal.</summary>
    public bool IsMainOnPitch { get; set; }
    public CHighlightMaster? HighlightMaster { get; }
    public int HighlightCutGroupId { get; private set; }
    public IReadOnlyList<CutMotionInfo> CutMotions { get; private set; } = [];

    public List<ICutSceneMember> ActionMembers { get; set; } = [];
    public List<ICutSceneMember> BlockMembers { get; set; } = [];

    public ICutSceneMember ActionMainChara => ActionMembers[MAIN_INDEX];
    public ICutSceneMember BlockMainChara => BlockMembers[MAIN_INDEX];
    public ICutSceneMember? ActionGoleiroChara => ActionMembers.Find(static member => member.IsGoleiro);
    public ICutSceneMember? BlockGoleiroChara => BlockMembers.Find(static member => member.IsGoleiro);
    public List<ICutSceneMember> ActionAssistList => AssistsOf(ActionMembers);
    public List<ICutSceneMember> BlockAssistList => AssistsOf(BlockMembers);

    // The roles as FillActionMembers and FillBlockMembers name them. Binding reads only the member lists.
    public ICutSceneMember? MainActionCharacter { get; set; }
    public ICutSceneMember? MainBlockCharacter { get; set; }
    public ICutSceneMember? GoleiroActionCharacter { get; set; }
    public ICutSceneMember? GoleiroBlockCharacter { get; set; }
    public List<ICutSceneMember> AssistActionCharacters { get; set; } = [];
    public List<ICutSceneMember> AssistBlockCharacters { get; set; } = [];

    static List<ICutSceneMember> AssistsOf(List<ICutSceneMember> side) => [.. side.Skip(1).Where(static member => !member.IsGoleiro)];

    public void CreateCutMotionInfoList(int techniqueCutGroupId)
    {
        HighlightCutGroupId = techniqueCutGroupId;
        CutMotions = CHighlightCutgroupMaster.CutsOf(techniqueCutGroupId);
        foreach (var motion in CutMotions)
        {
            motion.AssetFileName = motion.GetMotionAssetName();
            motion.CutMotionType = CutMotionType.Motion;
        }
    }
}
