/*
 * Checks the present box: sorting a server answer into a receipt, applying it to the lists,
 * turning pages and warning of deadlines. A receipt is made from the requested presents, the
 * answer and the cards held before, and changes nothing until Apply passes it to the model. Now is
 * fixed, so limits can be tested to the second, and Present and Ids keep the cases short.
 */
using QV.Home.PresentBox;
using QV.MasterData;
using QV.Proxy;

namespace Game.Tests.Rewards;

public sealed class PresentTests
{
    static readonly DateTime Now = new(2026, 4, 1, 12, 0, 0);
    static readonly IMasterTables Tables = new DatabaseBuilder().Open();

    static PresentBoxCellData Present(int id, string limit = "", string received = "") =>
        PresentBoxCellData.Of(
            new PresentVO
            {
                id = id,
                receive_limit_at = limit,
                received_at = received,
            },
            Tables,
            Now
        );

    static string Ids(IEnumerable<PresentBoxCellData> presents) => string.Join(' ', presents.Select(static present => present.PresentId));

    [Fact]
    public void A_receipt_sorts_each_present_and_the_lists_follow()
    {
        var model = new PresentBoxModel();
        // Present 7 runs out exactly at Now and is left out of the box, while 8 has one second
        // left and stays.
        model.CreatePresentList([
            .. Enumerable.Range(1, 6).Select(static id => Present(id)),
            Present(7, "2026-04-01 12:00:00"),
            Present(8, "2026-04-01 12:00:01"),
        ]);
        // The hour 9 has no leading zero, so sorting by text would put present 20 on top. The
        // times have to be compared as times.
        model.CreateHistoryList([
            Present(20, received: "2026-03-01 9:05:00"),
            Present(21, received: "2026-03-01 10:00:00"),
            Present(22, received: "2026-03-01 10:00:00"),
        ]);
        Assert.Equal("1 2 3 4 5 6 8", Ids(model.PresentBoxList));

        (int Id, int Code)[] failures = [(1, 3411), (2, 1204), (3, 3403), (4, 9), (99, 1204)];
        var answer = new PresentReceiveDO(
            [.. failures.Select(static failure => new PresentReceiveFailVO { id = failure.Id, error_code = failure.Code })],
            [
                new() { id = 5, received_at = "2026-04-01 12:00:00" },
                new() { id = 30, route_id = 11903 },
                new() { id = 31, route_id = 11701 },
            ],
            [
                new()
                {
                    id = 1,
                    card_id = 101,
                    limit_break_count = 5,
                },
                new() { id = 2, card_id = 102 },
                new()
                {
                    id = 3,
                    card_id = 103,
                    limit_break_count = 2,
                },
            ]
        );
        // Presents 1 to 5 were asked for. The failure for 99 matches none of them and is ignored,
        // and 4 fails with a code that puts it in none of the lists.
        var receipt = PresentReceipt.Of(
            [.. model.PresentBoxList.Take(5)],
            answer,
            [
                new()
                {
                    id = 1,
                    card_id = 101,
                    limit_break_count = 4,
                },
            ],
            Tables,
            Now
        );
        Assert.Equal(
            ("5", "2 1", "3", "31"),
            (Ids(receipt.SuccessGetList), Ids(receipt.ExpiredList), Ids(receipt.OverLimitList), Ids(receipt.Conversions))
        );
        // Card 101 goes from 4 to 5. Card 103 was not held before and counts from 0, and 102 gets
        // no entry because it has no limit breaks.
        Assert.Equal([new(101, 4, 5), new(103, 0, 2)], receipt.LimitBreaks);

        model.Apply(receipt);
        // New presents 30 and 31 go to the front. The expired 1 and 2 are gone, 3 and 4 remain to
        // be claimed, and 5 has moved to the top of the history.
        Assert.Equal(("30 31 3 4 6 8", "5 21 22 20"), (Ids(model.PresentBoxList), Ids(model.HistoryList)));
    }

    /// <summary>
    /// No presents still make one empty page. A single page turns to itself, and turning back from
    /// page 1 of 61 presents leads to page 3 with the one left over.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1, 0), InlineData(30, 1, 1, 30), InlineData(31, 1, 2, 1), InlineData(61, -1, 3, 1)]
    public void Pages_hold_thirty_and_turn_in_a_circle(int presents, int by, int page, int rows)
    {
        var pages = new PresentBoxItemList();
        pages.CreatePageData(Enumerable.Range(1, presents).Select(static id => Present(id)));
        pages.Turn(by);
        Assert.Equal((page, rows), (pages.CurrentPage, pages.CurrentRows.Count));
    }

    /// <summary>
    /// The days left are cut to whole ones: 3 days 23:59:59 counts as three and warns, a full four
    /// days does not. A limit that has passed, is empty or cannot be read gives no warning, nor
    /// does a present already received.
    /// </summary>
    [Theory]
    [InlineData("2026-04-01 12:00:00", "", true), InlineData("2026-04-05 11:59:59", "", true), InlineData("2026-04-05 12:00:00", "", false)]
    [InlineData("2026-04-01 11:59:59", "", false), InlineData("2026-04-02 0:00:00", "2026-04-01 0:00:00", false)]
    [InlineData("", "", false), InlineData("soon", "", false)]
    public void Home_warns_of_a_deadline_within_three_whole_days(string limit, string received, bool warns) =>
        Assert.Equal(
            warns,
            HomePresentWarningPresenter.CheckIsIncludeCloseLimitTimePresent(
                [new() { receive_limit_at = limit, received_at = received }],
                Now
            )
        );
}
