/*
 * Shows the medal history as a table under two tabs, beside the current balance. Tell stores the
 * fetched history, opens the dialog and selects the received tab; later switches rebuild the rows
 * through ShowEntries. Both lists come from the one stored answer, so a switch of tabs sends no
 * request.
 */
namespace QV.Shop;

/// <summary>The medals that the player received and spent, under two tabs.</summary>
public sealed class ShopMedalHistoryDialog : FrameDialog
{
    readonly ShopTabToggle received;
    readonly ShopTabToggle consumed;
    readonly MedalDetailView medals = new();
    readonly ShopMedalHistoryListItem head = new();
    readonly ListView<MedalHistoryRow> entries = List(
        "Entries",
        static () => new ShopMedalHistoryListItem(),
        new(948, 57),
        spacing: 3,
        whenEmpty: Text("SHOP_MEDAL_HISTORY_NOT_LIST")
    );
    ShopMedalHistoryListListVO history = new();

    public ShopMedalHistoryDialog()
        : base(nameof(ShopMedalHistoryDialog), DialogSize.Large, buttons: 1)
    {
        var tabs = new ToggleGroup();
        received = new("Received", Text("SHOP_MEDAL_HISTORY_GET_TAB"), tabs, isOn: true);
        consumed = new("Consumed", Text("SHOP_MEDAL_HISTORY_CONSUME_TAB"), tabs);
    }

    protected override IReadOnlyList<INode> Content()
    {
        // One listener serves both tabs: they share a group, so choosing the consumed tab turns
        // this one off and ShowEntries gets false.
        On(received.Toggle.Changes, ShowEntries);
        medals.At(Bottom, 0, 30).Rect.LocalScale = new(0.8f, 0.8f, 1);
        return
        [
            Well("Balance", Icon("Icon", "medal").At(Top, 0, 36, 132, 132), medals).At(TopLeft, 0, 12, 432, 360),
            Label("Caution", Text("SHOP_MEDAL_HISTORY_CAUTION"), Face.Note, Tone.Muted, TextAlign.Top).At(TopLeft, 0, 390, 432, 72),
            Group(
                    "History",
                    received.At(TopLeft, 6, 6, 300, 66),
                    consumed.At(TopLeft, 306, 6, 300, 66),
                    head.At(TopLeft, 6, 90, 948, 51),
                    entries.At(Fill).Below(141, 12)
                )
                .At(Right, w: 1002),
        ];
    }

    /// <summary>
    /// The task ends when the dialog is closed. It is returned only after the rows are filled and
    /// is not awaited here, since waiting would leave the table unfilled while the dialog is open.
    /// </summary>
    public Task Tell(ShopMedalHistoryListListVO shown, CancellationToken token)
    {
        history = shown;
        medals.SetValue();
        var closed = Ask(Text("SHOP_MEDAL_HISTORY"), "", [Text("DIALOG_CLOSE")], token);
        // Only a tab that is shown turns off the other one.
        received.Toggle.IsOn = true;
        // Called directly, so that a new history is shown even if the received tab was on already
        // and its toggle reports no change.
        ShowEntries(isReceived: true);
        return closed;
    }

    /// <summary>
    /// The last column depends on the tab: received medals read as paid when is_paid is 1 and as
    /// free otherwise, spent ones carry the name of their route, or nothing if the route is not in
    /// the master table.
    /// </summary>
    void ShowEntries(bool isReceived)
    {
        entries.Show(
            from entry in isReceived ? history.receive : history.consume
            select new MedalHistoryRow(
                entry.actioned_at ?? "",
                entry.num + Text("SHOP_MEDAL_UNIT"),
                isReceived
                    ? Text(entry.is_paid == 1 ? "COMMON_PAID" : "COMMON_FREE")
                    : DatabaseManager.Instance.RouteMasterTable.FindById(entry.route_id)?.Name ?? ""
            )
        );
        head.InitHead(isReceived);
        // Must follow entries.Show, whose rows it counts. Without rows the head is hidden and only
        // the list's empty text remains.
        head.Object.IsActive = entries.Rows.Count > 0;
    }
}
