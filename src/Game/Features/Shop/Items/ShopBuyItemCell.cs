/*
 * Draws one entry of the item shop as a list cell. Build places the parts, and Show fills them
 * from the row and switches those that depend on its state, setting each one on or off every time.
 * The buy button and Info are exposed for others to listen to; the cell itself starts no purchase.
 */
namespace QV.Shop;

/// <summary>An entry of the item shop with its price, limit and buttons.</summary>
sealed class ShopBuyItemCell : Cell<ShopBuyItemCellData>
{
    readonly ShopProductItemIconView icon = new();
    readonly Label name = Line("Name", "", Face.Lead);
    readonly Label held = Line("Held", "", Face.Small, Tone.Muted);
    readonly Label limit = Line("Limit", "", Face.Small);
    readonly Label endDate = Line("EndDate", "", Face.Note, Tone.Coral);
    readonly Label price = Line("Price", "", Face.Title, align: TextAlign.Right);
    readonly TextPlate newBadge = New();
    readonly TextPlate paidOnly = Tag("PaidOnly", Text("SHOP_PAID_ONLY"), Tone.Coral);
    readonly TextPlate soldOut = Tag("SoldOut", Text("SHOP_PURCHASED"), Tone.Muted);
    readonly QVButton buy = Button("Buy", Text("SHOP_BUY"), kind: Kind.Go);

    public QVButton Info { get; } = Button("Info", Text("SHOP_DETAIL_BUTTON"), "search", textSize: 21);
    public override QVButton MainButton => buy;

    /// <summary>
    /// The held count and Info lie in the same place, as do buy and soldOut. Show keeps them apart
    /// by whether the entry is a pack and whether it is sold out.
    /// </summary>
    protected override SceneObject Build() =>
        Kit.Row(
            "Sale",
            Tone.Main,
            icon.At(Left, 60, 0, 144, 144),
            name.At(TopLeft, 222, 9, 408, 45),
            held.At(TopLeft, 222, 63, 400, 39),
            Info.At(TopLeft, 222, 60, 162, 39),
            limit.At(TopLeft, 222, 108, 400, 33),
            endDate.At(TopLeft, 222, 141, 400, 33),
            Image("Medal", AssetDataLoad.GetItemIconPath(ItemIds.Medals)).At(TopRight, 156, 27, 54, 54),
            price.At(TopRight, 33, 24, 117, 60),
            buy.At(BottomRight, 24, 18, 198, 78),
            soldOut.At(BottomRight, 24, 30, 198, 54),
            paidOnly.At(TopRight, 24, -6, h: 33),
            newBadge.At(TopLeft, 12, -3)
        );

    protected override void Show(ShopBuyItemCellData row)
    {
        Object.Name = $"Sale{row.Id}";
        // The icon gets a number only for a single reward of 2 or more: one reward of 5 gives 5,
        // while one reward of 1, or a pack, gives 0.
        icon.Initialize(row.ImagePath, row.Rewards is [{ Count: >= 2 } only] ? only.Count : 0);
        name.Text = row.Name;
        price.Text = row.ConsumeMedalNum.ToStringThousandSeparator();
        endDate.Text = row.GetShowEndDate();
        // A pack has no single holding to show, and its contents are behind Info instead. An entry
        // without rewards shows neither.
        held.Text = row.Rewards.Count == 1 ? $"{Text("SHOP_ITEM_HAVE_COUNT")} {row.HaveCount.ToStringThousandSeparator()}" : "";
        // The limit comes first and what is left second: a limit of 5 with 2 bought passes 5 and
        // 3. A limit of 0 or less means none, so the text stays empty.
        limit.Text = row.BuyLimitCount > 0 ? Text("SHOP_BUY_LIMIT_FORMAT", row.BuyLimitCount, row.RemainCount) : "";
        buy.Object.IsActive = !row.IsSoldOut;
        // This counts all medals even if the entry takes only paid ones. With 500 medals of which
        // 100 are paid, a paid-only entry at 300 can be tapped here, and the confirmation dialog
        // then keeps its purchase button disabled.
        buy.IsInteractable = !row.IsShortageMedal;
        soldOut.Object.IsActive = row.IsSoldOut;
        Info.Object.IsActive = row.IsPack;
        paidOnly.Object.IsActive = row.IsPaidOnly;
        newBadge.Object.IsActive = row.IsNew;
    }
}
