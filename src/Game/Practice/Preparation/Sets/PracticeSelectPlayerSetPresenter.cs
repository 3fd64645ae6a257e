/*
 * Lists the stored sets in a dialog and carries out what the player does with them. ShowDialog
 * keeps the caller's working set, which Save reads and Load overwrites, and then fills the list.
 * Rename, Save and Delete send a request through the model and afterwards read all sets again, so
 * the rows show what is stored and not what was asked for. Load sends nothing: it changes the
 * working set and ends the dialog.
 */
using QV.Practice.UserData;
using static QV.Practice.PracticeSelectPlayerSetModel;

namespace QV.Practice;

/// <summary>Renames, saves, loads and deletes the stored sets. Only loading stays on the device.</summary>
public sealed class PracticeSelectPlayerSetPresenter() : FrameDialog(nameof(PracticeSelectPlayerSetPresenter), DialogSize.Large, buttons: 1)
{
    readonly Label selectSetText = Line("Count", "", Face.Number, Tone.Deep, TextAlign.Right);
    readonly QVButton helpButton = Round("SetHelp", "help");
    ListView<UPracticeDeckDO> scrollView = null!;
    PracticeSelectPlayerTmpData tmpData = null!;

    protected override IReadOnlyList<INode> Content()
    {
        // Rename is started from the cell's callback and not through OnTap like the other three
        // actions, and nothing awaits it.
        scrollView = List("Sets", () => new PracticeSelectPlayerSetCellView(info => Rename(info).Forget()), new(1410, 117), spacing: 9);
        OnTap(scrollView.Each<PracticeSelectPlayerSetCellView>(static cell => cell.DeleteSetBtn.Taps), Delete);
        OnTap(scrollView.Each<PracticeSelectPlayerSetCellView>(static cell => cell.SaveSetBtn.Taps), Save);
        OnTap(scrollView.Each<PracticeSelectPlayerSetCellView>(static cell => cell.LoadSetBtn.Taps), Load);
        OnTap(helpButton, PracticeTutorialController.RunHelpPlayerSet);
        // The first-time help waits until the dialog has finished opening.
        ShowCompleted += static () =>
        {
            if (PracticeTutorialController.IsRunFirstHelpPlayerSet)
                PracticeTutorialController.RunHelpPlayerSet();
        };
        return [selectSetText.At(TopRight, 126, -57, 150, 48), helpButton.At(TopRight, 45, -63, 60, 60), scrollView.At(Fill)];
    }

    /// <summary>Ends when the player has closed it, or has loaded a set into the working one.</summary>
    public Task ShowDialog(PracticeSelectPlayerTmpData selectPlayerTmpData, CancellationToken token)
    {
        // Must be set before the dialog opens, because Save and Load use it without a null check.
        tmpData = selectPlayerTmpData;
        return AskFor(
            true,
            () =>
            {
                Show(Text("PRACTICE_PLAYER_SET_DIALOG_TITLE"), "", [Text("PRACTICE_PLAYER_SET_DIALOG_CLOSE_BUTTON")], () => Answer(true));
                SetViewContents();
            },
            token
        );
    }

    void SetViewContents()
    {
        var sets = MoldingSetCellList();
        scrollView.Show(sets, keepsPlace: true);
        // Counts the sets that hold at least one character against all listed ones: two filled
        // sets out of five give "2/5".
        selectSetText.Text = $"{sets.Count(IsUsed)}/{sets.Count}";
    }

    /// <summary>Does not lock the dialog: the tap that has ended the name must not be lost by that.</summary>
    async Task Rename(PracticeEditSetNameInfo info)
    {
        // The model cuts the name to 26 characters and replaces a blank one with the default name.
        // The result is not looked at: the refresh shows the stored name either way, so a refused
        // one disappears from the row.
        await EditSetName(info.SetNum, info.Name, Lifetime);
        SetViewContents();
    }

    async Task Delete(UPracticeDeckDO set)
    {
        bool isSure = await Dialogs.Confirm(
            Text("PRACTICE_PLAYER_SET_DELETE_DIALOG_TITLE"),
            Text("PRACTICE_PLAYER_SET_DELETE_DIALOG_CONTENTS"),
            Lifetime,
            Text("PRACTICE_PLAYER_SET_DELETE_DIALOG_APPLY_BUTTON"),
            Text("PRACTICE_PLAYER_SET_DELETE_DIALOG_CANCEL_BUTTON"),
            isDestructive: true
        );
        if (isSure)
            await Send(DeleteSet(set.Number, Lifetime));
    }

    async Task Save(UPracticeDeckDO set)
    {
        bool isSure = await Dialogs.Confirm(
            Text("PRACTICE_PLAYER_SET_SAVE_DIALOG_TITLE"),
            Text("PRACTICE_PLAYER_SET_SAVE_DIALOG_CONTENTS"),
            Lifetime,
            Text("PRACTICE_PLAYER_SET_SAVE_DIALOG_APPLY_BUTTON"),
            Text("PRACTICE_PLAYER_SET_SAVE_DIALOG_CANCEL_BUTTON")
        );
        // SaveSet first writes the target's name and number into tmpData, so the working set is
        // changed even before the server has answered.
        if (isSure)
            await Send(SaveSet(tmpData, set.Number, Lifetime));
    }

    async Task Load(UPracticeDeckDO set)
    {
        bool isSure = await Dialogs.Confirm(
            Text("PRACTICE_PLAYER_SET_LOAD_DIALOG_TITLE"),
            Text("PRACTICE_PLAYER_SET_LOAD_DIALOG_CONTENTS"),
            Lifetime,
            Text("PRACTICE_PLAYER_SET_LOAD_APPLY_BUTTON"),
            Text("PRACTICE_PLAYER_SET_LOAD_CANCEL_BUTTON")
        );
        if (!isSure)
            return;
        // The set is looked up again by its number, and its values are copied into the caller's
        // object, which is how the caller gets the result.
        tmpData.SetSelectPlayer(PracticeUserDataDeck.GetPracticeDeck(set.Number).VO);
        // Gives the same answer as the close button, so the caller cannot tell from the end of the
        // dialog whether a set was loaded.
        Answer(true);
    }

    /// <summary>
    /// The request is already running when it arrives here; the dialog is locked until it ends, and
    /// the list is then read again whether it was accepted or refused.
    /// </summary>
    async Task Send(Task<bool> request)
    {
        await WhileLocked(request);
        SetViewContents();
    }
}
