namespace QV.Home.PresentBox;

/// <summary>The server's answer to a receipt, sorted by what became of each present.</summary>
/// <param name="OverLimitList">Refused because the player could not hold that many of the item.</param>
/// <param name="AddList">New presents that the receipt put into the box.</param>
public sealed record PresentReceipt(
    IReadOnlyList<PresentBoxCellData> SuccessGetList,
    IReadOnlyList<PresentBoxCellData> ExpiredList,
    IReadOnlyList<PresentBoxCellData> OverLimitList,
    IReadOnlyList<PresentBoxCellData> AddList,
    IReadOnlyList<LimitBreakCellData> LimitBreaks
)
{
    /// <summary>Two codes mean that a present has expired. The local server only sends the first.</summary>
    static readonly int[] ExpiredCodes = [ServerCode.PresentExpired, 3411];

    /// <summary>The added presents that are shown as given in exchange.</summary>
    public IReadOnlyList<PresentBoxCellData> Conversions => [.. AddList.Where(static present => present.RouteId != (int)RouteId.Silent)];

    /// <param name="cardsBefore">The player's cards before the answer was merged.</param>
    public static PresentReceipt Of(
        IReadOnlyList<PresentBoxCellData> asked,
        PresentReceiveDO answer,
        IReadOnlyList<UCardVO> cardsBefore,
        IMasterTables tables,
        DateTime now
    )
    {
        var failures = answer.PresentReceiveFailList;
        var changed = answer.DiffUPresentData.Select(row => PresentBoxCellData.Of(row, tables, now)).ToArray();
        IEnumerable<PresentBoxCellData> Failed(int code) =>
            failures
                .Where(failure => failure.error_code == code)
                .SelectMany(failure => asked.Where(p => p.PresentId == failure.id).Take(1));
        return new(
            [
                .. from present in asked
                where failures.All(failure => failure.id != present.PresentId)
                select present with
                {
                    GetTime = Array.Find(changed, row => row.PresentId == present.PresentId)?.GetTime ?? now,
                },
            ],
            [.. ExpiredCodes.SelectMany(Failed)],
            [.. Failed(ServerCode.PresentOverLimit)],
            [.. changed.Where(row => row.GetTime == null && asked.All(present => present.PresentId != row.PresentId))],
            [
                .. from card in answer.DiffUCardList
                let before = cardsBefore.FirstOrDefault(old => old.id == card.id)
                where before != null || card is { card_id: >= 1, limit_break_count: >= 1 }
                select new LimitBreakCellData(card.card_id, before?.limit_break_count ?? 0, card.limit_break_count),
            ]
        );
    }
}
