/*
 * Lays out a row as one part over the full width, or as two halves with an arrow between them if a
 * second part is given. The dividing line is built in both cases, and the owner of the rows
 * switches it with ShowLine. Paragraph makes a heading with a text below it, for use as such a
 * part.
 */
namespace QV.Card.CardBoard.Dialogs;

/// <summary>A row of an effect view: one part, or two with an arrow from the first to the second.</summary>
public sealed class CardBoardEffectViewContent(float height, INode before, INode? after = null) : UIComponentBase
{
    const float ArrowRoom = 36;

    readonly Image lineObject = Image("Line", null, Tone.Line);

    public float Height => height;

    /// <summary>A heading above a sentence.</summary>
    public static SceneObject Paragraph((string Heading, string Text) texts) =>
        Group(
            "Paragraph",
            Group("Head", Line("Heading", texts.Heading, new Face(27, FontWeight.ExtraBold)).At(Fill)).At(Top, 0, 6, h: 39),
            Label("Text", texts.Text, Face.Small, align: TextAlign.TopLeft, fit: TextFit.Shrink).At(Fill).Below(48)
        );

    protected override SceneObject Build()
    {
        var row = Group("Row", before.At(Fill), lineObject.At(Top, h: 2));
        if (after == null)
            return row;
        row.AddChild(after.At(Fill)).AddChild(Icon("Arrow", "right", Tone.Main).At(Center, 0, 0, 33, 33));
        // The halves meet in the middle, and the insets of 36 on their facing edges keep 72 free
        // for the arrow, which is 33 wide.
        before.Object.Rect.AnchorMax = new(0.5f, 1);
        after.Object.Rect.AnchorMin = new(0.5f, 0);
        before.Object.Rect.Insets = (0, 0, ArrowRoom, 0);
        after.Object.Rect.Insets = (ArrowRoom, 0, 0, 0);
        return row;
    }

    public void ShowLine(bool isShow) => lineObject.Object.IsActive = isShow;
}
