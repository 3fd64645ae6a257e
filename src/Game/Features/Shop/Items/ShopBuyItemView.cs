/*
 * Lays out the item shop as a two-column list of entries, a foot with the medal balance and two
 * buttons, and the four dialogs that a tap can lead to. It decides nothing itself:
 * ShopBuyItemPresenter wires the taps, opens the dialogs and calls SetShopView, first on entry and
 * again whenever a purchase has brought new records.
 */
using QV.Loading;

namespace QV.Shop;

public sealed class ShopBuyItemView : SceneView, IQVSceneShortLoading
{
    public readonly ListView<ShopBuyItemCellData> Sales = List(
        "Sales",
        static () => new ShopBuyItemCell(),
        new(867, 186),
        columns: 2,
        whenEmpty: Text("SHOP_NONE")
    );
    public readonly QVButton LegalNotice = Button("LegalNotice", Text("COMMON_SCTL"), textSize: 24);
    public readonly QVButton ItemList = Button("ItemList", Text("SHOP_ITEM_LIST_BUTTON"), "bottle");
    public readonly ShopBuyItemDetailDialog DetailDialog = new();
    public readonly ShopBuyItemConfirmDialog ConfirmDialog = new();
    public readonly ShopBuyItemResultDialog ResultDialog = new();
    public readonly ShopItemOverLimitErrorDialog OverLimitDialog = new();

    readonly MedalDetailView medals = new();

    public ILoadingEventTarget? LoadingGauge { get; set; }

    protected override SceneObject Build()
    {
        medals.At(Center, 54).Rect.LocalScale = new(0.8f, 0.8f, 1);
        return Page(
            "ShopBuyItem",
            Sales.At(Fill),
            Foot(
                Panel("Balance", Icon("Icon", "medal").At(Left, 27, 0, 84, 84), medals).At(Left, 6, 0, 558, 144),
                ItemList.At(Left, 594, 0, 366, 96),
                LegalNotice.At(Left, 972, 0, 264, 72)
            ),
            DetailDialog,
            ConfirmDialog,
            ResultDialog,
            OverLimitDialog
        );
    }

    /// <summary>
    /// Rows and balance are refreshed together, because a purchase changes both.
    /// </summary>
    public void SetShopView(IReadOnlyList<ShopBuyItemCellData> rows)
    {
        // The same call serves the refresh after a purchase, where the player should stay at the
        // entry just bought.
        Sales.Show(rows, keepsPlace: true);
        medals.SetValue();
    }
}
