namespace QV.Home.PresentBox;

/// <summary>The presents that wait, and those that were received.</summary>
public sealed class PresentBoxModel
{
    List<PresentBoxCellData> presents = [];
    List<PresentBoxCellData> history = [];

    /// <summary>In the server's order; what a receipt added stands first.</summary>
    public IReadOnlyList<PresentBoxCellData> PresentBoxList => presents;

    /// <summary>Newest first.</summary>
    public IReadOnlyList<PresentBoxCellData> HistoryList => history;
    public bool IsGetHistory { get; private set; }

    public void CreatePresentList(IEnumerable<PresentBoxCellData> all) =>
        presents = [.. all.Where(static present => !present.IsTimeLimit || present.ReceiveRestTime > TimeSpan.Zero)];

    public void CreateHistoryList(IEnumerable<PresentBoxCellData> all)
    {
        history = [.. all.Select(static present => present with { IsHistory = true }).OrderByDescending(static present => present.GetTime)];
        IsGetHistory = true;
    }

    /// <summary>Presents that were refused for another reason than their deadline stay in the box.</summary>
    public void Apply(PresentReceipt receipt)
    {
        var gone = receipt.SuccessGetList.Concat(receipt.ExpiredList).Concat(receipt.AddList).Select(static p => p.PresentId).ToHashSet();
        presents = [.. receipt.AddList, .. presents.Where(present => !gone.Contains(present.PresentId))];
        // A history that is fetched later contains these presents already.
        if (IsGetHistory)
            CreateHistoryList([.. history.Concat(receipt.SuccessGetList).DistinctBy(static present => present.PresentId)]);
    }
}
