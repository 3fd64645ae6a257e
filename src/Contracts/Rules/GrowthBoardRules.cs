using QV.MasterData;

namespace QV.Rules;

/// <summary>What the panels of a character's growth board raise or bring.</summary>
public enum GrowthEffect
{
    None,
    Offense,
    Defense,
    Physical,
    Mental,
    EventSkill,
    Cheer,
    CheerMeter,
    PracticePoints,
    Motivation,
    Signature,
    Special,
    Voice,
    PracticeCostume,
}

/// <summary>What keeps a panel shut, however many points there are.</summary>
public enum LockConditionType
{
    None,

    /// <summary>The manager's rank is too low.</summary>
    Rank,

    /// <summary>Too little of the board is open.</summary>
    ReleaseRate,

    /// <summary>All panels around it have to be open.</summary>
    NeighborAllOpen,
}

/// <summary>Which of the panels around it have to be open before a panel can follow.</summary>
public enum ReleaseConditionType
{
    NeighborAny,
    NeighborAll,
}

/// <summary>The growth board of a character: a field of hexagons that opens from its start panel outwards.</summary>
public static class GrowthBoardRules
{
    /// <summary>Columns stand side by side, the odd ones half a field higher.</summary>
    public static bool AreNeighbours(CharacterPanelMaster a, CharacterPanelMaster b)
    {
        int x = b.PanelX - a.PanelX;
        int y = b.PanelY - a.PanelY;
        return x == 0 ? Math.Abs(y) == 1 : Math.Abs(x) == 1 && (y == 0 || y == (a.PanelX % 2 == 1 ? 1 : -1));
    }

    /// <summary>The panels around it let a panel open. One that stands alone never opens.</summary>
    public static bool IsReachable(CharacterPanelMaster panel, int around, int open) => open > 0 && (!NeedsAll(panel) || open == around);

    /// <summary>The first reason that holds.</summary>
    /// <param name="releaseRate">How much of the board is open, in percent.</param>
    public static LockConditionType LockOf(CharacterPanelMaster panel, int rank, float releaseRate, bool isReachable) =>
        rank < panel.NeedRank ? LockConditionType.Rank
        : releaseRate < panel.BoardReleaseRate ? LockConditionType.ReleaseRate
        : NeedsAll(panel) && !isReachable ? LockConditionType.NeighborAllOpen
        : LockConditionType.None;

    static bool NeedsAll(CharacterPanelMaster panel) => panel.ConditionType == (int)ReleaseConditionType.NeighborAll;
}
