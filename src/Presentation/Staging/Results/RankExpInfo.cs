namespace Performances;

/// <summary>The manager's experience before a match or practice, and the gain.</summary>
/// <param name="Before">Null for a rank that the table lacks, like <paramref name="After"/>.</param>
public sealed record RankExpInfo(int NowPoint, int GainPoint, UserRankMaster? Before, UserRankMaster? After, int HighestRank)
{
    int Reach => NowPoint + GainPoint;

    public bool IsRankChanged => Before != null && After != null && Before.Id != After.Id;

    /// <summary>The experience that is missing for the next rank; null in the highest.</summary>
    public int? RemainPoint => After == null || After.Id >= HighestRank ? null : Math.Max(0, After.RankExpTo + 1 - Reach);

    /// <summary>The gauge inside the new rank, as one step.</summary>
    public IReadOnlyList<GaugeStep> LastStep =>
        After == null || Before?.Id == HighestRank ? [] : [GaugeStep.Of(NowPoint, Reach, After.RankExpFrom, After.RankExpTo)];

    /// <summary>The gauge from the old value to the new one. At a new rank it fills up and starts again.</summary>
    public IReadOnlyList<GaugeStep> Steps =>
        IsRankChanged ? [GaugeStep.Of(NowPoint, Reach, Before!.RankExpFrom, After!.RankExpFrom), .. LastStep] : LastStep;

    public static RankExpInfo Between(IMasterTables tables, PlayerStanding before, PlayerStanding after)
    {
        var ranks = tables.UserRankMasterTable;
        return new(
            before.RankExp,
            after.RankExp - before.RankExp,
            ranks.FindById(before.Rank),
            ranks.FindById(after.Rank),
            ranks.Rows.Select(static rank => rank.Id).DefaultIfEmpty().Max()
        );
    }
}
