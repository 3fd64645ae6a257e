/*
 * Lists the names of the picked cards and asks for a yes or no. Confirm fills the question and the
 * rows before it calls Ask, since the height of the dialog is computed from the rows.
 */
namespace QV.CardList;

/// <summary>Names the cards that are about to go to the waiting room.</summary>
public sealed class SelectingCardNameListDialog() : FrameDialog(nameof(SelectingCardNameListDialog), DialogSize.Medium)
{
    sealed class SelectingCardNameCell : Cell<string>
    {
        readonly Label displayName = Line("Name", "", Face.Lead);

        protected override SceneObject Build() => Well("Name", displayName.At(Fill, 30));

        protected override void Show(string row) => displayName.Text = row;
    }

    readonly Label question = Line("Question", "", Face.Talk, align: TextAlign.Center);
    readonly ListView<string> names = List("Names", static () => new SelectingCardNameCell(), new(960, 66), spacing: 9);

    /// <summary>
    /// Grows with the number of rows: five names give 5 * (66 + 9) + 120 = 495.
    /// </summary>
    protected override float? ContentHeight => names.Rows.Count * (names.ItemSize.Y + names.Spacing.Y) + 120;

    protected override IReadOnlyList<INode> Content() => [question.At(Top, 0, 12, h: 54), names.At(Fill).Below(84, 12)];

    public async Task<bool> Confirm(IReadOnlyList<string> displayNames, CancellationToken token)
    {
        question.Text = Text("CARD_LIST_TO_WAITING_CONFIRM", displayNames.Count);
        names.Show(displayNames);
        // Yes is the first button and answers 0; every other result counts as a refusal.
        return await Ask(Text("CARD_LIST_TO_WAITING"), "", [Text("DIALOG_YES"), Text("DIALOG_NO")], token) == 0;
    }
}
