/*
 * Edits the join numbers apart from the set they belong to. ShowDialog takes them from the deck,
 * the base class replaces Joined on taps and drops, and Apply writes the result back; cancelling
 * merely hides the dialog.
 */
namespace QV.Practice;

/// <summary>Chooses the joined characters of the set that is being edited. Only deciding changes that set.</summary>
public sealed class PracticeSelectJoinPlayerPresenter : PracticeJoinDialog
{
    public PracticeSelectJoinPlayerPresenter()
        : base(nameof(PracticeSelectJoinPlayerPresenter), buttons: 2) => Buttons[0].Object.Name = "DecideJoined";

    protected override int[] Joined { get; set; } = [];

    public Task ShowDialog(PracticeSelectPlayerTmpData selectData, CancellationToken token)
    {
        var deck = selectData.GetTmpOrgData();
        var tutorial = PracticeTutorialController.Instance;
        // Edits put a new array here and do not write into this one, so the deck stays unchanged
        // until Apply.
        Joined = deck.JoinNumbers;
        tutorial.StartDialogTutorial(this);
        return AskFor(true, () => Show(deck.CharacterIds, null, [Text("DIALOG_DECISION"), Text("DIALOG_CANCEL")], Apply, Hide), token);

        void Apply()
        {
            tutorial.EndDialogTutorial(this);
            deck.JoinNumbers = Joined;
            Answer(true);
        }
    }
}
