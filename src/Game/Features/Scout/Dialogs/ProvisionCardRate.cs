/*
 * Draws one row of a list of chances, with a name, a remark and a rate. Headings and ordinary rows
 * share this cell, and Show tells them apart by the rate.
 */
namespace QV.Scout;

public sealed class ProvisionCardRate(float width) : Cell<ProvisionRate>
{
    static readonly Color EvenRow = Color.Parse("#ECECEC");
    static readonly Color OddRow = Color.Parse("#DEDEDE");
    static readonly Color PickupText = Color.Parse("#0061FF");
    static readonly Color DefaultText = Color.Parse("#002864");

    readonly Image background = Image("Background", Parts.Bar);
    readonly Label cardName = Line("Name");
    readonly Label pickUp = Line("PickUp", "", Face.Note, PickupText, TextAlign.Right);
    readonly Label rate = Line("Rate", "", Face.Body, align: TextAlign.Right);

    /// <summary>
    /// The name gets what the right side leaves: remark and rate reach 318 inwards, so a width of
    /// 510 leaves 168 for it.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
            "Rate",
            background.At(Fill),
            cardName.At(Left, 18, 0, width - 342, 48),
            pickUp.At(Right, 174, 0, 144, 48),
            rate.At(Right, 18, 0, 150, 48)
        );

    protected override void Show(ProvisionRate row)
    {
        // A row without a rate is a heading and has its own colours; the others alternate by
        // IsEven.
        bool isHeading = row.Rate == "";
        cardName.Text = row.Name;
        pickUp.Text = row.Remark;
        rate.Text = row.Rate;
        (background.Color, cardName.Color) = isHeading ? (Tone.Deep, Tone.Lemon) : (row.IsEven ? EvenRow : OddRow, DefaultText);
        rate.Color = string.IsNullOrWhiteSpace(row.Remark) ? DefaultText : PickupText;
    }
}
