using QV.AssetBundle;

namespace QV.CutScene;

/// <summary>What plays a motion of a cut.</summary>
public enum CutMotionType
{
    Adv,
    TechniqueSpecial,
    Motion,
}

/// <summary>The part that an assisting member has in a cut.</summary>
public enum AssistType
{
    None,
    Sub,
    Rival,
    RivalSub,
}

/// <summary>One motion of a cut scene: the file that is named, or the motion of a technique.</summary>
public sealed class CutMotionInfo
{
    public int TechniqueCutId { get; init; }

    /// <summary>The cut motion shows the play from the opponent's side.</summary>
    public bool IsOpponent { get; init; }

    /// <summary>The main character does not get the main role.</summary>
    public bool IsIgnoreMain { get; init; }
    public AssistType AssistType { get; init; }
    public string AssetFileName { get; set; } = "";
    public CutMotionType CutMotionType { get; set; }

    /// <summary>The asset of the motion in its direction; empty when the motion does not exist in that direction.</summary>
    /// <param name="isLeagueDistribute">Names the motion of the given league.</param>
    public string GetMotionAssetName(bool isLeagueDistribute = false, int leagueType = 0) =>
        new[] { GetMotionAssetNameR(isLeagueDistribute, leagueType), GetMotionAssetNameL(isLeagueDistribute, leagueType) }.FirstOrDefault(
            static name => AssetManager.Instance.ExistsInCatalog(name, true),
            ""
        );

    public string GetMotionAssetNameR(bool isLeagueDistribute, int leagueType) =>
        NameOf(QVConstants.Match.DirectionType.Right, 'R', isLeagueDistribute, leagueType);

    public string GetMotionAssetNameL(bool isLeagueDistribute, int leagueType) =>
        NameOf(QVConstants.Match.DirectionType.Left, 'L', isLeagueDistribute, leagueType);

    string NameOf(QVConstants.Match.DirectionType direction, char letter, bool isLeagueDistribute, int leagueType) =>
        isLeagueDistribute
            ? $"qv_motion_{TechniqueCutId:D4}_{leagueType:D2}_{letter}"
            : AssetDataLoad.GetCharacterMotionTemplatesPath(TechniqueCutId, direction);
}

public static class CutMotions
{
    extension(CHighlightCutgroupMaster row)
    {
        public CutMotionInfo CreateCutMotionInfo() =>
            new()
            {
                TechniqueCutId = row.TechniqueCutId,
                IsOpponent = row.IsOpponent,
                IsIgnoreMain = row.IgnoreMain,
                AssistType = Enum.TryParse<AssistType>(row.AssistType, out var type) ? type : AssistType.None,
            };
    }

    extension(CHighlightCutgroupMaster)
    {
        /// <summary>The motions of a group of cuts, in the order in which they play.</summary>
        public static List<CutMotionInfo> CutsOf(int techniqueCutGroupId) =>
            [
                .. DatabaseManager
                    .Instance.CHighlightCutgroupMasterTable.FindByTechniqueCutGroupId(techniqueCutGroupId)
                    .OrderBy(static row => row.Id)
                    .Select(static row => row.CreateCutMotionInfo()),
            ];
    }
}
