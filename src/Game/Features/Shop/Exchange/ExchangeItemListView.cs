/*
 * Lays out the exchange screen: title, purse, list of offers, a caution and the dialogs that the
 * presenter opens. Build places the parts once. Show copies the model's present state into them
 * and is called again after each exchange request, so it must be repeatable.
 */
using QV.Loading;

namespace QV.Exchange;

public sealed class ExchangeItemListView : SceneView, IQVSceneShortLoading
{
    public readonly ListView<ExchangeItemCellData> Offers = List(
        "Offers",
        static () => new ExchangeIItemCell(),
        new(867, 174),
        columns: 2,
        whenEmpty: Text("EXCHANGE_NONE")
    );
    /// <summary>
    /// The dialogs are made once with the view and placed in the page by Build, so the same
    /// instances serve each exchange.
    /// </summary>
    public readonly ExchangeConfirmDialog ConfirmDialog = new();
    public readonly ExchangeCheckAgainDialog CheckAgainDialog = new();
    public readonly ExchangeCompleteDialog CompleteDialog = new();
    public readonly ExchangeCompleteMultiDialog CompleteMultiDialog = new();
    public readonly ExchangeItemDetailDialog SetDialog = new();
    public readonly ExchangeRewardDetailDialog RewardDialog = new();

    readonly TextPlate title = Band("Title");
    readonly ExchangeCurrencyIcon currency = new();
    readonly Label currencyName = Line("Name", "", Face.Body);
    readonly Label balance = Line("Balance", "", Face.Title, Tone.Deep, TextAlign.Right);

    public ILoadingEventTarget? LoadingGauge { get; set; }

    protected override SceneObject Build() =>
        Page(
            "ExchangeItemList",
            title.At(TopLeft, 6, 6, h: 66),
            Panel("Purse", currency.At(Left, 27, 0, 60, 60), currencyName.At(Left, 99, 0, 264, 45), balance.At(Right, 33, 0, 210, 60))
                .At(TopRight, 48, -3, 618, 81),
            Offers.At(Fill).Below(90),
            Foot(Line("Caution", Text("EXCHANGE_ITEM_LIST_CAUTION_TEXT"), Face.Body, Tone.Muted).At(Left, 24, 12, 900, 48)),
            ConfirmDialog,
            CheckAgainDialog,
            CompleteDialog,
            CompleteMultiDialog,
            SetDialog,
            RewardDialog
        );

    public void Show(ExchangeModel model)
    {
        // Read once, because each read of Currency makes a new record with the balance of that
        // moment; icon, name and balance thus agree.
        var purse = model.Currency;
        title.Text = model.Name;
        title.Object.IsActive = model.Name != "";
        // An ItemId of 0 names no item, so no picture is requested for it.
        if (purse.ItemId != 0)
            currency.Show(purse);
        // Event points get a sentence around their name and no count mark before the balance;
        // other currencies get the bare name and the mark.
        currencyName.Text = purse.IsEventItem ? Text("EVENT_EXCHANGE_ITEM_LIST_TEXT", purse.Name) : purse.Name;
        balance.Text = (purse.IsEventItem ? "" : Text("COMMON_COUNT_MARK")) + purse.Balance.ToStringThousandSeparator();
        // The rows are made anew on each call, since they hold copies of the purchase count,
        // holdings and balance from when they were built.
        Offers.Show(model.CreateExItemCellDataList(), keepsPlace: true);
    }
}
