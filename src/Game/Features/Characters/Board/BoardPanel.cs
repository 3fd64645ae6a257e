namespace QV.Chara.Board;

/// <summary>The state of one hexagon of a growth board.</summary>
/// <param name="effect">None on the start panel.</param>
public sealed class BoardPanel(CharacterPanelMaster master, CharacterPanelEffectMaster? effect, bool isOpen)
{
    public enum PanelType
    {
        ImpossibleRelease,
        PossibleRelease,
        Release,
    }

    /// <summary>From one column to the next, and from one row to the next.</summary>
    public static readonly Vector2 PANEL_OFFSET = new(160, 180);
    readonly List<BoardPanel> neighbors = [];

    public CharacterPanelMaster PanelMaster => master;
    public CharacterPanelEffectMaster? PanelEffectMaster => effect;
    public IReadOnlyList<BoardPanel> NeighborPanel => neighbors;
    public PanelType Type { get; private set; } = isOpen || master.IsStart == 1 ? PanelType.Release : PanelType.ImpossibleRelease;
    public LockConditionType LockType { get; private set; }

    /// <summary>The rank or the rate that the lock asks for.</summary>
    public int LockValue =>
        LockType switch
        {
            LockConditionType.Rank => master.NeedRank,
            LockConditionType.ReleaseRate => master.BoardReleaseRate,
            _ => 0,
        };

    public bool IsStartPanel => master.IsStart == 1;
    public bool IsReleasePanel => Type == PanelType.Release;
    public bool IsReleasablePanel => Type == PanelType.PossibleRelease && LockType == LockConditionType.None;
    public int Cost => effect?.PracticePtCost ?? 0;

    /// <summary>Odd columns stand half a row higher.</summary>
    public Vector2 Position => new Vector2(master.PanelX, master.PanelY + master.PanelX % 2 * 0.5f) * PANEL_OFFSET;

    public void SetNeighborPanel(BoardPanel neighbor) => neighbors.Add(neighbor);

    /// <summary>
    /// Works out the panel's state after a change on the board. A released panel stays released; the state of any other depends
    /// on its neighbours.
    /// </summary>
    public void CheckReleasePanel(bool isRelease)
    {
        int open = neighbors.Count(static neighbor => neighbor.IsReleasePanel);
        Type =
            isRelease || IsReleasePanel ? PanelType.Release
            : GrowthBoardRules.IsReachable(master, neighbors.Count, open) ? PanelType.PossibleRelease
            : PanelType.ImpossibleRelease;
    }

    public void UpdatePanelStatus(int userRank, float boardReleaseRate) =>
        LockType = GrowthBoardRules.LockOf(master, userRank, boardReleaseRate, Type != PanelType.ImpossibleRelease);
}
