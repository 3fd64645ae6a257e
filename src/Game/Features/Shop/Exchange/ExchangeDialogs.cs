/*
 * Asks for and reports on exchanges in dialogs that share one pattern: a method writes the row's
 * data into label and icon fields, then opens the dialog through Ask and returns its task. Confirm
 * turns the pressed button into a yes or no, while the Tell methods only inform. The two dialogs
 * based on GoodsListDialog hand their rows to its Tell instead of laying out content themselves.
 * Because the fields live as long as the dialog, each call must overwrite whatever depends on the
 * row.
 */
using QV.Common.ResIcon;
using QV.Shop;

namespace QV.Exchange;

/// <summary>The last question before an exchange, with quantity and total price.</summary>
public sealed class ExchangeCheckAgainDialog() : FrameDialog(nameof(ExchangeCheckAgainDialog))
{
    public async Task<bool> Confirm(ExchangeConfirmDialogData data, int count, CancellationToken token)
    {
        // ItemAmount is what one exchange gives and count is the number of exchanges, so 3
        // exchanges of 5 pieces at 40 each fill in 5, 3 and a total price of 120.
        string question = Text(
            "DIALOG_EXCHANGE_CHECK_AGAIN_DESCRIPTION",
            data.ItemTitle,
            data.ItemAmount,
            count,
            data.Row.Currency.Name,
            count * data.Row.Line.ConsumeNum
        );
        // The 0 is the place of DIALOG_OK in the button list. Reordering the captions would turn a
        // cancel into a yes; any other result counts as no.
        return await Ask(Text("DIALOG_EXCHANGE_CHECK_AGAIN_TITLE"), question, [Text("DIALOG_OK"), Text("DIALOG_CANCEL")], token) == 0;
    }
}

/// <summary>The one reward that an exchange gave.</summary>
public sealed class ExchangeCompleteDialog() : FrameDialog(nameof(ExchangeCompleteDialog), DialogSize.Medium, buttons: 1)
{
    readonly RewardResIcon icon = new();
    readonly Label name = Line("Name", "", Face.Lead, align: TextAlign.Center);

    protected override IReadOnlyList<INode> Content() =>
        [
            Well("Reward", icon.At(Top, 0, 24, 168, 210), name.At(Bottom, 0, 15, 900, 48)).At(Top, 0, 12, h: 312),
            Line("Message", Text("DIALOG_EXCHANGE_COMPLETE_DESCRIPTION"), Face.Talk, align: TextAlign.Center).At(Bottom, 0, 72, h: 54),
            Line("Note", Text("DIALOG_EXCHANGE_COMPLETE_DESCRIPTION_PRESENTBOX"), Face.Small, Tone.Muted, TextAlign.Center)
                .At(Bottom, 0, 24, h: 42),
        ];

    public Task Tell(ExchangeItemCellData row, int count, CancellationToken token)
    {
        // The row holds the amount of a single exchange, so it is multiplied here: 5 pieces
        // exchanged 3 times show 15.
        icon.SetData(row.Icon with { Amount = row.FirstReward.Count * count });
        name.Text = DatabaseManager.Instance.GoodsName(row.FirstReward.Type, row.FirstReward.Id) ?? "";
        return Ask(Text("DIALOG_EXCHANGE_COMPLETE_TITLE"), "", [Text("DIALOG_CLOSE")], token);
    }
}

/// <summary>The rewards that the exchange of a set gave.</summary>
public sealed class ExchangeCompleteMultiDialog() : GoodsListDialog(nameof(ExchangeCompleteMultiDialog))
{
    /// <summary>
    /// Each reward of the set is scaled by the number of exchanges: rewards of 2 and 10 become 6
    /// and 30 for a count of 3. The copies made by "with" leave the row's own rewards at the
    /// amounts of one exchange.
    /// </summary>
    public Task Tell(ExchangeItemCellData row, int count, CancellationToken token) =>
        Tell(
            "DIALOG_EXCHANGE_COMPLETE_TITLE",
            Text("DIALOG_EXCHANGE_COMPLETE_DESCRIPTION"),
            Text("DIALOG_EXCHANGE_COMPLETE_DESCRIPTION_PRESENTBOX"),
            row.Rewards.Select(reward => reward with { Count = reward.Count * count }),
            token
        );
}

/// <summary>What a set contains.</summary>
public sealed class ExchangeItemDetailDialog() : GoodsListDialog(nameof(ExchangeItemDetailDialog))
{
    /// <summary>
    /// Passes the rewards unscaled, since no quantity has been chosen yet.
    /// </summary>
    public Task Tell(ExchangeItemCellData row, CancellationToken token) =>
        Tell("DIALOG_EXCHANGE_ITEM_DETAIL_TITLE", row.Line.Name, row.Line.Description, row.Rewards, token);
}

/// <summary>The item or costume of a line, and how many the player holds.</summary>
public sealed class ExchangeRewardDetailDialog() : FrameDialog(nameof(ExchangeRewardDetailDialog), DialogSize.Medium, buttons: 1)
{
    readonly RewardResIcon icon = new();
    readonly Label name = Line("Name", "", Face.Title);
    readonly Label text = Label("Text", "", Face.Body, align: TextAlign.TopLeft, fit: TextFit.Shrink);
    readonly Label heldTitle = Line("Title", "", Face.Lead);
    readonly Label held = Line("Count", "", Face.Title, Tone.Deep, TextAlign.Right);

    /// <summary>
    /// Must fit the fixed positions in Content: the text ends at 90 + 114 = 204, and the well of
    /// the held count begins at 324 - 24 - 81 = 219.
    /// </summary>
    protected override float? ContentHeight => 324;

    protected override IReadOnlyList<INode> Content() =>
        [
            icon.At(TopLeft, 30, 24, 192, 192),
            name.At(TopLeft, 258, 18, 732, 60),
            text.At(TopLeft, 258, 90, 732, 114),
            Well("Held", heldTitle.At(Left, 30, 0, 150, 48), held.At(Right, 30, 0, 210, 60)).At(BottomLeft, 258, 24, 450, 81),
        ];

    public Task Tell(ExchangeConfirmDialogData data, CancellationToken token)
    {
        // Everything that is not an item gets the costume wording. That holds because ShowDetail
        // opens this dialog only for items and the three costume types.
        bool isItem = (RewardType)data.Row.FirstReward.Type == RewardType.Item;
        // An amount of 0 leaves the number off the icon, so that the amount per exchange is not
        // mistaken for the held count below.
        icon.SetData(data.Row.Icon with { Amount = 0 });
        name.Text = data.ItemTitle;
        text.Text = data.ItemDescription;
        // For an item this is the number held; for a costume it is only 1 or 0, owned or not.
        held.Text = $"{data.Row.PossessNum}";
        heldTitle.Text = Text(isItem ? "DIALOG_EXCHANGE_SINGLE_ITEM_DETAIL_HAVE_TEXT" : "DIALOG_EXCHANGE_COSTUME_DETAIL_HAVE_TEXT");
        return Ask(
            Text(isItem ? "DIALOG_EXCHANGE_SINGLE_ITEM_DETAIL_TITLE" : "DIALOG_EXCHANGE_COSTUME_DETAIL_TITLE"),
            "",
            [Text(isItem ? "DIALOG_EXCHANGE_SINGLE_ITEM_DETAIL_RETURN_BTN_TEXT" : "DIALOG_EXCHANGE_COSTUME_DETAIL_RETURN_BTN_TEXT")],
            token
        );
    }
}
