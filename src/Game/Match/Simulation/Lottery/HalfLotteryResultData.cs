using QV.Match.Lottery;

namespace QV.Match;

/// <summary>The plays of one half, in the order in which they were drawn.</summary>
public sealed class HalfLotteryResultData
{
    List<LotteryResultData> halfData = [];

    public IReadOnlyList<LotteryResultData> HalfData => halfData;

    /// <summary>By the goals of this half alone.</summary>
    public MatchSituation Situation { get; private set; }

    public void AddLotteryData(LotteryResultData resultData) => halfData.Add(resultData);

    public int GetResultIndex(LotteryResultData resultData) => halfData.IndexOf(resultData);

    public LotteryResultData? GetLastData() => halfData.LastOrDefault();

    public List<LotteryResultData> CountedPlays() => halfData.Where(static play => play.IsCounted).InOrder();

    /// <summary>Keeps so many counted plays and drops all others. A reader that holds the old list still sees the old plays.</summary>
    public void RemoveAfterIndex(int index) => halfData = CountedPlays().GetRange(0, index);

    public void ClearResultData() => halfData.Clear();

    public void SetSituation() =>
        Situation = LotteryResultData.SituationOf(
            halfData.Count(static play => play.IsGoalOf(true)),
            halfData.Count(static play => play.IsGoalOf(false))
        );
}
