/*
 * Sends the ids of the presents in one request, sorts the answer into a PresentReceipt and tells
 * its parts in dialogs, one after another. The caller gets the receipt only after the last dialog
 * and then changes its own lists; this class does not touch them. A failed request is handed back
 * without a dialog from here. Along the way the dialogs move a running tutorial on.
 */
namespace QV.Home.PresentBox;

/// <summary>Receives presents with one request, and shows what became of them.</summary>
public sealed class PresentBoxReceiver(PresentBoxView view)
{
    /// <summary>A receipt is told in one sentence about its first present, in place of the list.</summary>
    public bool IsGetSingleItem { get; set; }

    /// <summary>Ends after the last dialog.</summary>
    public async Task<Answer<PresentReceipt>> ReceivePresents(IReadOnlyList<PresentBoxCellData> presents, CancellationToken token)
    {
        bool isTutorial = ProxyBase.User?.TutorialStep == (int)TutorialStep.PresentsReceived;
        var answer = await PresentBoxProxy.Instance.ReceivePresent(isTutorial, [.. presents.Select(static p => p.PresentId)], token);
        // The caller needs the kind of failure, because it fetches the lists again after an
        // unreadable answer.
        if (!answer.IsOk)
            return new(null, answer.Failure);
        PresentBoxProxy.Instance.EndLesson();
        // The counts must come from the data before the answer: a card that went from 2 to 3 would
        // otherwise be listed as 3 to 3. Without earlier data the list is empty, and the receipt
        // counts from 0.
        UCardVO[] cardsBefore = [.. ProxyBase.PrevData?.Card.Values.Select(static card => card.VO) ?? []];
        var receipt = PresentReceipt.Of(presents, answer.Value, cardsBefore, DatabaseManager.Instance, ServerClock.Instance.Last);
        await ShowExpired(receipt.ExpiredList, token);
        await view.ItemMaxDialog.Tell(receipt.OverLimitList, token);
        await ShowReceived(receipt.SuccessGetList, token);
        await view.LimitBreakDialog.Tell(Text("CARD_PARAMETER_LIMIT_BREAK"), receipt.LimitBreaks, token);
        await ShowList(Text("PRESENT_BOX_CONVERSION_MESSAGE"), receipt.Conversions, token);
        return new(receipt);
    }

    /// <summary>
    /// With nothing expired, neither a dialog opens nor the tutorial moves. Otherwise it moves
    /// once, after both dialogs, unlike in ShowList.
    /// </summary>
    async Task ShowExpired(IReadOnlyList<PresentBoxCellData> expired, CancellationToken token)
    {
        if (expired.Count == 0)
            return;
        await Dialogs.Tell(Text("PRESENT_BOX_EXPIRED_TITLE"), Text("PRESENT_BOX_EXPIRED_DESCRIPTION"), token);
        await view.ListDialog.Tell(Text("PRESENT_BOX_EXPIRED_ITEM_TITLE"), RowsOf(expired), token);
        NextTutorial();
    }

    /// <summary>
    /// The single sentence names the first present even if there are more. An empty list falls
    /// through to ShowList, which then does nothing.
    /// </summary>
    Task ShowReceived(IReadOnlyList<PresentBoxCellData> received, CancellationToken token) =>
        IsGetSingleItem && received is [var first, ..]
            ? Dialogs.Tell(
                Text("PRESENT_BOX_GET_ONE_ITEM_DIALOG_TITLE"),
                Text("PRESENT_BOX_GET_ONE_ITEM_DIALOG_MESSAGE", first.RewardName, first.RewardAmount),
                token
            )
            : ShowList(Text("PRESENT_BOX_GET_ITEM_DIALOG_TITLE", received.Count), received, token);

    /// <summary>A running lesson goes one step on when the list opens, and one when it closes.</summary>
    async Task ShowList(string title, IReadOnlyList<PresentBoxCellData> presents, CancellationToken token)
    {
        if (presents.Count == 0)
            return;
        // The dialog is started but not yet awaited, so that the first tutorial step happens while
        // the list is open. Awaiting it here would put both steps after the closing.
        var shown = view.ListDialog.Tell(title, RowsOf(presents), token);
        NextTutorial();
        await shown;
        NextTutorial();
    }

    static GetPresentCellData[] RowsOf(IEnumerable<PresentBoxCellData> presents) =>
        [.. presents.Select(static p => new GetPresentCellData(p.RewardType, p.RewardId, p.RewardName, p.RewardAmount))];

    static void NextTutorial() => QVSystemScene.GetInstance()?.NextTutorial();
}
