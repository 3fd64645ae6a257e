using QV.MasterData;

namespace QV.Rules;

/// <summary>The effect of a panel on a character's growth board.</summary>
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

/// <summary>Why a panel cannot be opened, even with enough points.</summary>
public enum LockConditionType
{
    None,

    /// <summary>The manager's rank is too low.</summary>
    Rank,

    /// <summary>Too few panels of the board are open.</summary>
    ReleaseRate,

    /// <summary>The neighbouring panels are not all open.</summary>
    NeighborAllOpen,
}

/// <summary>Which neighbours have to be open before a panel can be opened.</summary>
public enum ReleaseConditionType
{
    NeighborAny,
    NeighborAll,
}

/// <summary>The growth board of a character: a hexagonal grid that is opened outwards from its start panel.</summary>
public static class GrowthBoardRules
{
    /// <summary>The columns with odd numbers are shifted up by half a panel.</summary>
    public static bool AreNeighbours(CharacterPanelMaster a, CharacterPanelMaster b)
    {
        int x = b.PanelX - a.PanelX;
        int y = b.PanelY - a.PanelY;
        return x == 0 ? Math.Abs(y) == 1 : Math.Abs(x) == 1 && (y == 0 || y == (a.PanelX % 2 == 1 ? 1 : -1));
    }

    /// <summary>True if enough neighbours are open. A panel without neighbours can never be opened.</summary>
    public static bool IsReachable(CharacterPanelMaster panel, int around, int open) => open > 0 && (!NeedsAll(panel) || open == around);

    /// <summary>The first reason that applies.</summary>
    /// <param name="releaseRate">The open part of the board in percent.</param>
    public static LockConditionType LockOf(CharacterPanelMaster panel, int rank, float releaseRate, bool isReachable) =>
        rank < panel.NeedRank ? LockConditionType.Rank
        : releaseRate < panel.BoardReleaseRate ? LockConditionType.ReleaseRate
        : NeedsAll(panel) && !isReachable ? LockConditionType.NeighborAllOpen
        : LockConditionType.None;

    static bool NeedsAll(CharacterPanelMaster panel) => panel.ConditionType == (int)ReleaseConditionType.NeighborAll;
}
