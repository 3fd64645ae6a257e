/*
 * Holds the dialogs around a purchase in the item shop: pack contents, goods at their holding
 * limit, the confirmation and the result. The two lists only choose texts and rows for
 * GoodsListDialog. The other two fill their own fields and then call Ask, and only the
 * confirmation returns a decision. None of them buys anything, so the caller must act on the
 * answer.
 */
namespace QV.Shop;

/// <summary>What a pack contains.</summary>
public sealed class ShopBuyItemDetailDialog() : GoodsListDialog(nameof(ShopBuyItemDetailDialog))
{
    /// <summary>
    /// Shows the rewards of one purchase under the entry's name and description, which fall back to
    /// those of the first item where the master row has none.
    /// </summary>
    public Task Tell(ShopBuyItemCellData row, CancellationToken token) =>
        Tell("SHOP_DETAIL_TITLE", row.Name, row.Description, row.Rewards, token);
}

/// <summary>The goods of which the player cannot hold more.</summary>
public sealed class ShopItemOverLimitErrorDialog() : GoodsListDialog(nameof(ShopItemOverLimitErrorDialog))
{
    /// <summary>
    /// Lists only the rewards that RewardsAtLimit picks out, not the whole contents, so the player
    /// sees which goods stand in the way.
    /// </summary>
    public Task Tell(ShopBuyItemCellData row, CancellationToken token) =>
        Tell(
            "SHOP_ITEM_OVER_LIMIT_ERROR",
            row.Name,
            Text("SHOP_ITEM_OVER_LIMIT_ERROR_MESSAGE"),
            ShopBuyItemModel.RewardsAtLimit(row),
            token
        );
}

/// <summary>A product, and the player's medals before and after its purchase.</summary>
public sealed class ShopBuyItemConfirmDialog() : FrameDialog(nameof(ShopBuyItemConfirmDialog), DialogSize.Medium)
{
    readonly ShopProductItemIconView icon = new();
    readonly Label productName = Line("Name", "", Face.Title);
    readonly Label detail = Label("Detail", "", Face.Body, align: TextAlign.TopLeft, fit: TextFit.Shrink);
    readonly Label limit = Line("Limit", "", Face.Small, Tone.Deep);
    readonly Label endDate = Line("EndDate", "", Face.Small, Tone.Coral, TextAlign.Right);
    readonly Label question = Line("Question", "", Face.Talk, align: TextAlign.Center);
    readonly TextPlate paidOnly = Tag("PaidOnly", Text("SHOP_PAID_ONLY"), Tone.Coral);
    readonly AmountChangeRow medals = new("Medals", "medal", Text("SHOP_HAVE_MEDAL_TITLE"));

    /// <summary>
    /// Measured from the bottom, the medal row reaches 24 + 102 = 126 and the question starts at
    /// 144. The paid-only plate at 108 overlaps the upper edge of the medal row, so moving one
    /// means moving the other.
    /// </summary>
    protected override IReadOnlyList<INode> Content() =>
        [
            icon.At(TopLeft, QVConstants.App.Shop.PRODUCT_IMG_DIALOG_POS_X, 18, 210, 210),
            productName.At(TopLeft, 270, 18, 720, 60),
            detail.At(TopLeft, 270, 90, 720, 96),
            limit.At(TopLeft, 270, 195, 300, 39),
            endDate.At(TopRight, 24, 195, 408, 39),
            question.At(Bottom, 0, 144, h: 54),
            medals.At(Bottom, 0, 24, 870, 102),
            paidOnly.At(BottomLeft, 60, 108),
        ];

    /// <summary>
    /// True only if the purchase button was pressed. All fields, including the state of that
    /// button, are set before Ask opens the dialog.
    /// </summary>
    public async Task<bool> Confirm(ShopBuyItemCellData row, CancellationToken token)
    {
        icon.Initialize(row.ImagePath);
        productName.Text = row.Name;
        detail.Text = row.Description;
        paidOnly.Object.IsActive = row.IsPaidOnly;
        // Gives only the number left, unlike the list cell, which also names the limit.
        limit.Text = row.BuyLimitCount > 0 ? Text("SHOP_BUY_LIMIT_COUNT", row.RemainCount) : "";
        // The caption is added only if there is a date, or it would stand alone for an entry that
        // never resets.
        endDate.Text = row.GetShowEndDate() is { Length: > 0 } date ? Text("SHOP_BUY_LIMIT_DATE") + date : "";
        question.Text = Text("SHOP_BUY_ITEM_CONFIRM_MESSAGE", row.ConsumeMedalNum);
        // Shows the balance before and after: 500 medals and a price of 300 give 500 and 200. For
        // a paid-only entry both figures count paid medals alone.
        medals.Show(row.SpendableMedals, row.SpendableMedals - row.ConsumeMedalNum);
        // Having exactly the price is enough. With 100 medals and a price of 300 the row above
        // shows -200 and the button stays disabled. It is set on each call because the dialog is
        // used again for other entries.
        Buttons[0].IsInteractable = row.SpendableMedals >= row.ConsumeMedalNum;
        // The 0 is the place of SHOP_PURCHASE in the button list and must match Buttons[0] above.
        return await Ask(Text("SHOP_BUY_ITEM_CONFIRM"), "", [Text("SHOP_PURCHASE"), Text("DIALOG_CANCEL")], token) == 0;
    }
}

/// <summary>The product that was bought.</summary>
public sealed class ShopBuyItemResultDialog() : FrameDialog(nameof(ShopBuyItemResultDialog), DialogSize.Medium, buttons: 1)
{
    readonly ShopProductItemIconView icon = new();
    readonly Label productName = Line("Name", "", Face.Title, align: TextAlign.Center);

    /// <summary>
    /// The parts are stacked by fixed offsets from the top: the icon ends at 84 + 228 = 312, the
    /// name runs from 327 to 387, and the message follows at 396. A taller icon means moving both
    /// texts.
    /// </summary>
    protected override IReadOnlyList<INode> Content() =>
        [
            Line("Thanks", Text("SHOP_BUY_ITEM_RESULT"), Face.Talk, align: TextAlign.Center).At(Top, 0, 12, h: 54),
            icon.At(Top, 0, 84, 228, 228),
            productName.At(Top, 0, 327, h: 60),
            Line("Message", Text("SHOP_BUY_ITEM_RESULT_MESSAGE"), Face.Body, Tone.Muted, TextAlign.Center).At(Top, 0, 396, h: 45),
        ];

    /// <summary>
    /// Reads only the picture and name of the row, so it makes no difference whether the purchase
    /// record has been updated before the call.
    /// </summary>
    public Task Tell(ShopBuyItemCellData row, CancellationToken token)
    {
        icon.Initialize(row.ImagePath);
        productName.Text = row.Name;
        return Ask(Text("SHOP_BUY_ITEM_COMPLETE"), "", [Text("DIALOG_OK")], token);
    }
}
