/*
 * Shows one card in a dialog with a single close button. Tell first fills the status view and then
 * opens the dialog, so the card is set before the player sees it. The status view puts the large
 * picture beside four rows, and both their captions and their numbers come from the Values table.
 */
namespace QV.Scout;

/// <summary>Shows a card in the state in which it is drawn.</summary>
public sealed class CardDetailDialog() : FrameDialog(nameof(CardDetailDialog), DialogSize.Medium, buttons: 1)
{
    readonly CardStatusOnImageView status = new();

    protected override float? ContentHeight => 420;

    protected override IReadOnlyList<INode> Content() => [status.At(Center, 0, 0, 780, 400)];

    public Task Tell(CardMaster card, CancellationToken token)
    {
        status.Show(card);
        return Ask(card.Name, "", [Text("DIALOG_CLOSE")], token);
    }
}

/// <summary>A card's picture with its four values at level 1.</summary>
public sealed class CardStatusOnImageView : SceneView
{
    const string ZeroColor = "#CECECE";
    /// <summary>
    /// The order here is the order of the rows from top to bottom. Row and Show both pair by
    /// position, so entry i always belongs to label i in numbers.
    /// </summary>
    static readonly (string TextKey, Func<CardMaster, int> Value)[] Values =
    [
        ("CARD_SORT_OFFENCE", static card => card.StatusOffenseMin),
        ("CARD_SORT_DEFENCE", static card => card.StatusDefenseMin),
        ("CARD_SORT_PHYSICAL", static card => card.StatusPhysicalMin),
        ("CARD_SORT_MENTAL", static card => card.StatusMentalMin),
    ];
    readonly ImageLoader picture = Picture("Picture");
    readonly Label[] numbers = [.. Values.Select(static _ => Line("Value", "", Face.Title, align: TextAlign.Right))];

    protected override SceneObject Build() =>
        Group("CardStatus", [picture.At(Left, 0, 0, 280, 400), .. numbers.Select((number, i) => Row(i, number))]);

    /// <summary>
    /// Rows are 87 high and start 99 apart, which leaves gaps of 12. Row 0 starts at 8 and row 3 at
    /// 305, so the last one ends at 392.
    /// </summary>
    static SceneObject Row(int index, Label number) =>
        Well("Status", Line("Title", Text(Values[index].TextKey)).At(Left, 24, 0, 204, 54), number.At(Right, 24, 0, 204, 60))
            .At(TopRight, 0, 8 + index * 99, 468, 87);

    public void Show(CardMaster card)
    {
        // The picture is not awaited, so the values below do not wait for it.
        picture.LoadImage(AssetDataLoad.GetCardLargeImagePath(card.GetResourceName(0), false)).Forget();
        // D6 pads with zeros to six digits: 1234 becomes 001234.
        foreach (var (number, (_, value)) in numbers.Zip(Values))
            number.SetDigitalText(value(card), "D6", ZeroColor);
    }
}
