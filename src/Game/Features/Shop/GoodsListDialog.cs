/*
 * Gives dialogs that list goods their common layout: a heading, a note and one row for each of the
 * goods. Derived classes choose texts and rows and pass them to the protected Tell, which fills
 * the parts and opens the dialog with a single close button.
 */
namespace QV.Shop;

/// <summary>A list of goods below a heading and a note.</summary>
public abstract class GoodsListDialog(string name) : FrameDialog(name, DialogSize.Medium, buttons: 1)
{
    /// <summary>
    /// Heading and note take 54 + 72 = 126, which leaves a gap of 6 above the list.
    /// </summary>
    const float ListTop = 132;
    const float RowHeight = 99;
    const float Spacing = 9;
    readonly Label heading = Line("Heading", "", new Face(36, FontWeight.ExtraBold), align: TextAlign.Center);
    readonly Label note = Label("Note", "", Face.Small, Tone.Muted, TextAlign.Center, TextFit.Shrink);
    readonly ListView<GoodsRow> goods = List("Goods", static () => new ShopItemView(), new(960, RowHeight), spacing: Spacing);

    /// <summary>
    /// Grows with the list: 3 rows give 132 + 3 * (99 + 9) + 24 = 480.
    /// </summary>
    protected override float? ContentHeight => ListTop + goods.Rows.Count * (RowHeight + Spacing) + 24;

    protected override IReadOnlyList<INode> Content() =>
        [heading.At(Top, h: 54), note.At(Top, 0, 54, h: 72), goods.At(Fill).Below(ListTop)];

    protected Task Tell(string titleKey, string headline, string text, IEnumerable<GoodsRow> rows, CancellationToken token)
    {
        heading.Text = headline;
        note.Text = text;
        // Has to come before Ask, since the height of the dialog follows from the rows in this
        // list.
        goods.Show(rows);
        return Ask(Text(titleKey), "", [Text("DIALOG_CLOSE")], token);
    }
}
