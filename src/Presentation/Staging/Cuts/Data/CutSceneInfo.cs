namespace QV.CutScene;

/// <summary>The plays of a match, and the scenes around them.</summary>
public enum CutSceneType
{
    None,
    KickOff,
    KickIn,
    GoalClearance,
    Pass,
    Dribble,
    Shoot,
    Intro = 100,
    Entry,
    Win,
    Lose,
    Draw,
    Joy,
    Sadness,
}

/// <summary>The cut motions of one cut scene, in playing order.</summary>
public class CutSceneInfo
{
    public CutSceneInfo() { }

    public CutSceneInfo(int highlightCutGroupId) => CutMotionList = CHighlightCutgroupMaster.CutsOf(highlightCutGroupId);

    public CutSceneInfo(CHighlightMaster highlight)
        : this(highlight.TechniqueCutGroupId) => HighlightId = highlight.Id;

    /// <summary>0 unless the scene was built from a highlight.</summary>
    public int HighlightId { get; }
    public List<CutMotionInfo> CutMotionList { get; set; } = [];
}

/// <summary>Cut motions that are named by id or by asset name.</summary>
public sealed class SimpleCutSceneInfo : CutSceneInfo
{
    public SimpleCutSceneInfo(int motionId, CutMotionType type)
        : this([motionId], type) { }

    public SimpleCutSceneInfo(IEnumerable<int> motionIds, CutMotionType type)
    {
        CutMotionList = [.. motionIds.Select(id => new CutMotionInfo { TechniqueCutId = id, CutMotionType = type })];
        CutMotionList.ForEach(static motion => motion.AssetFileName = motion.GetMotionAssetName());
    }

    public SimpleCutSceneInfo(string motionAssetName, CutMotionType type)
        : this([motionAssetName], type) { }

    public SimpleCutSceneInfo(IEnumerable<string> motionAssetNames, CutMotionType type) =>
        CutMotionList = [.. motionAssetNames.Select(name => new CutMotionInfo { AssetFileName = name, CutMotionType = type })];
}

/// <summary>The cut of a special technique.</summary>
public sealed class SkillCutSceneInfo : CutSceneInfo
{
    public SkillCutSceneInfo(string skillFileName) =>
        CutMotionList = [
            new() { AssetFileName = AssetDataLoad.GetMotionTemplatePath(skillFileName), CutMotionType = CutMotionType.TechniqueSpecial },
        ];
}
