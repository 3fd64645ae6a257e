namespace QV.Card;

/// <summary>The four statuses in the order in which the growth screens list them.</summary>
public static class StatusNames
{
    /// <summary>How the keys of the board's texts spell them.</summary>
    public static readonly IReadOnlyList<string> Keys = ["OFFENCE", "DEFENCE", "PHYSICAL", "MENTAL"];

    public static int[] InOrder(this Statuses statuses) => [statuses.Offense, statuses.Defense, statuses.Physical, statuses.Mental];
}
