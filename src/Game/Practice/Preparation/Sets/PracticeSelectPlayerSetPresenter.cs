using QV.Practice.UserData;
using static QV.Practice.PracticeSelectPlayerSetModel;

namespace QV.Practice;

/// <summary>Renames, saves, loads and deletes the stored sets. Only loading stays on the device.</summary>
public sealed class PracticeSelectPlayerSetPresenter()
    : FrameDialog(nameof(PracticeSelectPlayerSetPresenter), DialogSize.Large, buttons: 1, Kind.Plain)
{
    readonly Label selectSetText = Line("Count", "", Face.Number, Tone.Deep, TextAlign.Right);
    readonly QVButton helpButton = Round("SetHelp", "help");
    ListView<UPracticeDeckDO> scrollView = null!;
    PracticeSelectPlayerTmpData tmpData = null!;

    protected override IReadOnlyList<INode> Content()
    {
        scrollView = List("Sets", () => new PracticeSelectPlayerSetCellView(Rename), new(1410, 117), spacing: 9);
        OnTap(scrollView.Each<PracticeSelectPlayerSetCellView>(static cell => cell.DeleteSetBtn.Taps), Delete);
        OnTap(scrollView.Each<PracticeSelectPlayerSetCellView>(static cell => cell.SaveSetBtn.Taps), Save);
        OnTap(scrollView.Each<PracticeSelectPlayerSetCellView>(static cell => cell.LoadSetBtn.Taps), Load);
        OnTap(helpButton, PracticeTutorialController.RunHelpPlayerSet);
        return [selectSetText.At(TopRight, 126, -57, 150, 48), helpButton.At(TopRight, 45, -63, 60, 60), scrollView.At(Fill)];
    }

    /// <summary>Ends when the player has closed it, or has loaded a set into the working one.</summary>
    public Task ShowDialog(PracticeSelectPlayerTmpData selectPlayerTmpData, CancellationToken token)
    {
        tmpData = selectPlayerTmpData;
        if (PracticeTutorialController.IsRunFirstHelpPlayerSet)
            this.WhenShown(PracticeTutorialController.RunHelpPlayerSet);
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
        selectSetText.Text = $"{sets.Count(IsUsed)}/{sets.Count}";
    }

    void Rename(PracticeEditSetNameInfo info) => Send(EditSetName(info.SetNum, info.Name, Lifetime)).Forget();

    async Task Delete(UPracticeDeckDO set)
    {
        if (await Check("DELETE_DIALOG", "DELETE_DIALOG", isDestructive: true))
            await Send(DeleteSet(set.Number, Lifetime));
    }

    async Task Save(UPracticeDeckDO set)
    {
        if (await Check("SAVE_DIALOG", "SAVE_DIALOG"))
            await Send(SaveSet(tmpData, set.Number, Lifetime));
    }

    async Task Load(UPracticeDeckDO set)
    {
        if (!await Check("LOAD_DIALOG", "LOAD"))
            return;
        tmpData.SetSelectPlayer(PracticeUserDataDeck.GetPracticeDeck(set.Number).VO);
        Answer(true);
    }

    /// <param name="question">The middle of the keys of title and text.</param>
    /// <param name="buttons">The middle of the keys of the buttons.</param>
    Task<bool> Check(string question, string buttons, bool isDestructive = false) =>
        Dialogs.Confirm(
            Text($"PRACTICE_PLAYER_SET_{question}_TITLE"),
            Text($"PRACTICE_PLAYER_SET_{question}_CONTENTS"),
            Lifetime,
            Text($"PRACTICE_PLAYER_SET_{buttons}_APPLY_BUTTON"),
            Text($"PRACTICE_PLAYER_SET_{buttons}_CANCEL_BUTTON"),
            isDestructive
        );

    async Task Send(Task<bool> request)
    {
        await WhileLocked(request);
        SetViewContents();
    }
}
