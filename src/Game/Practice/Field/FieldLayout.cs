namespace Performances.Drills;

/// <summary>
/// Where a drill takes place and who stands where. Points are in field units: x to the right, y up, z away from the viewer.
/// A figure is 3.6 high and 2 wide; the camera sees 10 to each side; the floor reaches from z -5 to 5.
/// </summary>
/// <param name="Place">ground, gym, beach, weights, pool, night or locker.</param>
/// <param name="Menu">The folder of the drill's own motions.</param>
public sealed record FieldLayout(string Place, MenuName Menu)
{
    /// <summary>With fewer characters than this, a double of the first one, in a bib, fills in.</summary>
    public int FewestPlayers { get; init; } = 1;

    /// <summary>Where they wait for the start, from left to right. Left out, they stand in a row before the camera.</summary>
    public Vector3[]? Start { get; init; }

    /// <summary>The gap in that row.</summary>
    public float Spacing { get; init; } = 3.8f;

    /// <summary>Which of them face left while they wait, by their place in the row.</summary>
    public int[] FacingLeft { get; init; } = [];

    /// <summary>Where the formation move takes them: the main player first.</summary>
    public Vector3[] Formation { get; init; } = [];

    /// <summary>On failure the main player stays seated.</summary>
    public bool IsSitting { get; init; }

    /// <summary>What the camera looks at before the start and in the formation.</summary>
    public float StartPositionX { get; init; }
    public float FormationPositionX { get; init; }

    /// <summary>Left out, the result looks at the players where they are.</summary>
    public float? ResultPositionX { get; init; }

    /// <summary>Above 1 brings the camera closer, for drills on one spot.</summary>
    public float Zoom { get; init; } = 1;

    internal Vector3 StartOf(int slot, int count) => Start?[slot] ?? new(StartPositionX + (slot - (count - 1) / 2f) * Spacing, 0, -1);
}
