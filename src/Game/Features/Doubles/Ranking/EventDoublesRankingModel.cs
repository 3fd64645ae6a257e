namespace QV.EventDoublesRanking;

/// <summary>The page of the ranking that shows. It changes only with an answer, so a failed request can be repeated.</summary>
/// <param name="StartRanking">The first place that was asked for.</param>
public sealed record EventDoublesRankingModel(EventDoublesRankingVO Page, int StartRanking, ERefreshType ViewRefreshType)
{
    const int PageSize = QVConstants.EventDoubles.Ranking.RANKING_LIST_COUNT;

    /// <summary>Before the first answer.</summary>
    public static EventDoublesRankingModel Empty => new(new() { ranking_data = [] }, 0, ERefreshType.Top);

    public int RecordCount => Page.ranking_record_num;
    public int MyRanking => Page.self_data?.rank ?? 0;
    public int MyPoint => Page.self_data?.point ?? 0;
    public int PreviousStart => Math.Max(StartRanking - PageSize, 1);
    public int NextStart => StartRanking + PageSize;

    public DataListSetting SettingFor(long userId) =>
        new(ViewRefreshType, StartRanking > 1, StartRanking + Page.ranking_data.Length < RecordCount, userId);
}
