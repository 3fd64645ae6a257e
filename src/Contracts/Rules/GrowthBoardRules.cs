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
public enum PanelLock
{
    None,

    /// <summary>The manager's rank is too low.</summary>
    Rank,

    /// <summary>Too little of the board is open.</summary>
    ReleaseRate,

    /// <summary>All panels around it have to be open.</summary>
    Neighbours,
}

/// <summary>The growth board of a character: a field of hexagons that opens from its start panel outwards.</summary>
public static class GrowthBoardRules
{
    const int AllNeighbours = 1;

    /// <summary>Columns stand side by side, the odd ones half a field higher.</summary>
    public static bool AreNeighbours(CharacterPanelMaster a, CharacterPanelMaster b)
    {
        int x = b.PanelX - a.PanelX;
        int y = b.PanelY - a.PanelY;
        return x == 0 ? Math.Abs(y) == 1 : Math.Abs(x) == 1 && (y == 0 || y == (a.PanelX % 2 == 1 ? 1 : -1));
    }

    /// <summary>The first reason that holds.</summary>
    /// <param name="progress">How much of the board is open, in percent.</param>
    /// <param name="around">The panels that touch this one.</param>
    public static PanelLock LockOf(
        CharacterPanelMaster panel,
        int rank,
        int progress,
        IEnumerable<CharacterPanelMaster> around,
        Func<CharacterPanelMaster, bool> isOpen
    ) =>
        rank < panel.NeedRank ? PanelLock.Rank
        : progress < panel.BoardReleaseRate ? PanelLock.ReleaseRate
        : panel.ConditionType == AllNeighbours && !around.All(isOpen) ? PanelLock.Neighbours
        : PanelLock.None;
}
