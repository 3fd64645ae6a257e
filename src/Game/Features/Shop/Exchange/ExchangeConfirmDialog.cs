/*
 * Lets the player pick a quantity with a slider or two steppers and shows the cost beside the
 * balance. Choose loads one exchange line into the dialog, asks, and returns the quantity. The
 * slider's value is the single source of the count: the steppers change the slider, and
 * OnChangeSlideAction derives the texts and button states from it. Price and balance are kept in
 * fields because that handler runs long after Choose has read them.
 */
namespace QV.Exchange;

/// <summary>Asks how often a line is to be exchanged. The quantity starts at 0.</summary>
public sealed class ExchangeConfirmDialog() : FrameDialog(nameof(ExchangeConfirmDialog), DialogSize.Medium)
{
    readonly ExchangeGoodsIcon goods = new();
    readonly ExchangeCurrencyIcon currency = new();
    readonly Label name = Line("Name", "", Face.Title);
    readonly Label text = Label("Text", "", Face.Body, align: TextAlign.TopLeft, fit: TextFit.Shrink);
    readonly Label quantity = Line("Quantity", "", Face.Head, Tone.Deep, TextAlign.Right);
    readonly Label total = Line("Total", "", Face.Title, align: TextAlign.Right);
    readonly Slider slider = Slider("Amount", isWhole: true);
    readonly QVButton minus = Stepper("Less", "minus");
    readonly QVButton plus = Stepper("More", "plus");
    int price;
    int balance;

    int Count => (int)slider.Value;

    protected override IReadOnlyList<INode> Content()
    {
        On(slider.Changes, OnChangeSlideAction);
        // The steppers do not refresh anything themselves; the changed slider value triggers the
        // handler above. They need no range check here, since each is disabled at its end of the
        // range.
        OnTap(minus, () => slider.Value--);
        OnTap(plus, () => slider.Value++);
        return
        [
            goods.At(TopLeft, 36, 6, 144, 180),
            name.At(TopLeft, 216, 18, 774, 60),
            text.At(TopLeft, 216, 90, 774, 96),
            Well(
                    "Choice",
                    Line("Title", Text("DIALOG_EXCHANGE_CONFIRM_EXCHANGE_NUM"), Face.Lead).At(Left, 33, 0, 120, 54),
                    minus.At(Left, 168, 0, 72, 72),
                    slider.At(Left, 282, 0, 402, 60),
                    plus.At(Left, 726, 0, 72, 72),
                    quantity.At(Right, 33, 0, 126, 72)
                )
                .At(Bottom, 0, 138, 966, 126),
            Well(
                    "Price",
                    Line("Title", Text("DIALOG_EXCHANGE_CONFIRM_NEED_AND_HAVE_TEXT"), Face.Lead).At(Left, 33, 0, 330, 54),
                    currency.At(Right, 438, 0, 60, 60),
                    total.At(Right, 33, 0, 396, 66)
                )
                .At(Bottom, 0, 24, 966, 102),
        ];
    }

    /// <returns>The quantity, or 0 when the player cancels.</returns>
    public async Task<int> Choose(ExchangeConfirmDialogData data, CancellationToken token)
    {
        goods.Show(data.Row, hidesOne: data.Row.FirstReward.Type != (int)RewardType.Item);
        currency.Show(data.Row.Currency);
        name.Text = data.ItemTitle;
        text.Text = data.ItemDescription;
        price = data.Row.Line.ConsumeNum;
        balance = data.Row.Currency.Balance;
        // Set without an event, because Max still belongs to the previous line. The direct call to
        // OnChangeSlideAction refreshes everything once both values are in place.
        slider.SetSilently(0);
        slider.Max = data.MaxPossessExchangeNum;
        OnChangeSlideAction();
        string[] labels = [Text("DIALOG_EXCHANGE_CONFIRM_EXCHANGE_BUTTON"), Text("DIALOG_CANCEL")];
        // Ask returns the index of the chosen label. 0 is the exchange button and gives the count;
        // another answer gives 0, even if the slider was moved.
        return await Ask(Text("DIALOG_EXCHANGE_CONFIRM_TITLE"), "", labels, token) == 0 ? Count : 0;
    }

    /// <summary>
    /// With a price of 30, a balance of 500 and a count of 3, the total reads 90 / 500 with the 90
    /// coloured; at 0 it is a plain 0 / 500. The balance is shown but not checked here: the upper
    /// limit comes from slider.Max alone. A Max of 0 disables both steppers.
    /// </summary>
    void OnChangeSlideAction()
    {
        quantity.Text = $"{Count}";
        total.Text = $"{(Count > 0 ? $"<color=#F53F80>{Count * price}</color>" : "0")} / {balance.ToStringThousandSeparator()}";
        Buttons[0].IsInteractable = minus.IsInteractable = Count > 0;
        plus.IsInteractable = Count < slider.Max;
    }
}
