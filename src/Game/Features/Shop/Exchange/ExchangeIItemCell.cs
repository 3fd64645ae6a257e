/*
 * Draws one exchange line as a list cell. Build places all parts once, and Show then fills them
 * from a row and switches the parts that exclude each other. Show sets each of these states in
 * both directions, so a cell that gets another row keeps nothing of the last one. Taps leave
 * through MainButton and DetailTaps, and the presenter decides what they do.
 */
using System.Globalization;
using R3;
using static QV.QVConstants.App.Exchange;

namespace QV.Exchange;

/// <summary>A line of an exchange with its price, limit and buttons.</summary>
sealed class ExchangeIItemCell : Cell<ExchangeItemCellData>
{
    readonly ExchangeGoodsIcon goods = new();
    readonly ExchangeCurrencyIcon currency = new();
    readonly Label name = Line("Name", "", Face.Lead);
    readonly Label held = Line("Held", "", Face.Small, Tone.Muted);
    readonly Label limit = Line("Limit", "", Face.Small, Tone.Deep, TextAlign.Right);
    readonly Label endDate = Line("EndDate", "", Face.Note, Tone.Coral);
    readonly Label price = Line("Price", "", Face.Title, align: TextAlign.Right);
    readonly TextPlate limited = Tag("Limited", Text("EXCHANGE_LIMITED"), Tone.Coral);
    readonly TextPlate soldOut = Tag("SoldOut", Text("EXCHANGE_SOLD_OUT"), Tone.Muted);
    readonly QVButton exchange = Button("Exchange", Text("EXCHANGE_BUTTON"), kind: Kind.Go);
    readonly QVButton detail = Button("Detail", Text("SHOP_DETAIL_BUTTON"), "search", textSize: 21);

    public override QVButton MainButton => exchange;
    /// <summary>
    /// The icon counts as well as the button, because Show hides the button for a single reward and
    /// the icon is then the only way to the details.
    /// </summary>
    public Observable<Unit> DetailTaps => goods.Taps.Merge(detail.Taps);

    /// <summary>
    /// Two pairs share a place on purpose: held and detail, and exchange and soldOut. Show must
    /// keep at most one of each pair visible.
    /// </summary>
    protected override SceneObject Build() =>
        Kit.Row(
            "Offer",
            Tone.Main,
            goods.At(Left, 66, 0, 114, 144),
            name.At(TopLeft, 204, 18, 414, 45),
            held.At(TopLeft, 204, 69, 240, 39),
            detail.At(TopLeft, 204, 66, 162, 45),
            limit.At(TopLeft, 450, 69, 165, 39),
            limited.At(BottomLeft, 204, 18, h: 30),
            endDate.At(BottomLeft, 339, 15, 285, 36),
            currency.At(TopRight, 174, 18, 54, 54),
            price.At(TopRight, 33, 15, 138, 60),
            exchange.At(BottomRight, 24, 15, 198, 78),
            soldOut.At(BottomRight, 24, 27, 198, 54)
        );

    protected override void Show(ExchangeItemCellData row)
    {
        Object.Name = $"Offer{row.Line.Id}";
        goods.Show(row, hidesOne: true);
        currency.Show(row.Currency);
        name.Text = row.Line.Name;
        price.Text = row.Line.ConsumeNum.ToStringThousandSeparator();
        held.Text = row.IsMulti ? "" : PossessNumDescription + row.PossessNum;
        detail.Object.IsActive = row.IsMulti;
        // RemainNum is 0 for a line without a limit, so 0 has to give an empty text and not a
        // limit of none.
        limit.Text = row.RemainNum > 0 ? string.Format(CultureInfo.InvariantCulture, LimitDescription, row.RemainNum) : "";
        endDate.Text = row.EndDateTimeDescription;
        limited.Object.IsActive = row.EndDateTimeDescription != "";
        // A sold-out line loses its button, but one that is too dear keeps it greyed: with a
        // balance of 90 and a price of 100 it is visible and cannot be pressed. Only the price of
        // a single exchange is compared.
        exchange.Object.IsActive = !row.IsSoldOut;
        exchange.IsInteractable = row.IsAffordable;
        soldOut.Object.IsActive = row.IsSoldOut;
    }
}
