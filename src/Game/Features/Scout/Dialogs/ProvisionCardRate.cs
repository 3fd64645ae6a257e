namespace QV.Scout;

public sealed class ProvisionCardRate(float width) : Cell<ProvisionRate>
{
    static readonly Color EvenRow = Color.Parse("#ECECEC"),
        OddRow = Color.Parse("#DEDEDE"),
        PickupText = Color.Parse("#0061FF"),
        DefaultText = Color.Parse("#002864");

    readonly Image background = Image("Background", Parts.Bar);
    readonly Label cardName = Line("Name"),
        pickUp = Line("PickUp", "", Face.Note, PickupText, TextAlign.Right),
        rate = Line("Rate", "", Face.Body, align: TextAlign.Right);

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
        bool isHeading = row.Rate == "";
        (cardName.Text, pickUp.Text, rate.Text) = (row.Name, row.Remark, row.Rate);
        (background.Color, cardName.Color) = isHeading ? (Tone.Deep, Tone.Lemon) : (row.IsEven ? EvenRow : OddRow, DefaultText);
        rate.Color = string.IsNullOrWhiteSpace(row.Remark) ? DefaultText : PickupText;
    }
}
