/*
 * Runs the editor of the practising set, with the schools on the left and the slots on the right.
 * The model's TmpData holds the edits and is shared with the school rows and the two dialogs
 * opened from here, so each change is followed by Refresh, which redraws both sides from it.
 * Deciding goes through ApplySelectPlayer, which leaves the dialog only after a successful save.
 */
using R3;

namespace QV.Practice;

/// <summary>Puts the practising set together from all schools. Deciding saves it as set 1; closing drops the edits.</summary>
public sealed class PracticeSelectPlayerDialogPresenter : FrameDialog
{
    readonly PracticeSelectPlayerDialogModel model = new();
    readonly ListView<PracticeSelectPlayerListCellData> listView;
    readonly PracticeSelectPlayerTmpOrgView tmpOrgInfoView = new();

    public PracticeSelectPlayerDialogPresenter()
        : base(nameof(PracticeSelectPlayerDialogPresenter), DialogSize.Large, buttons: 5)
    {
        // Created here because a field initializer cannot refer to other instance members, and the
        // cells need the model and Toggle.
        listView = List("Schools", () => new PracticeSelectPlayerListCellView(model.TmpData, Toggle), new(912, 120), spacing: 7);
        // Paired with the buttons by position, so the names must keep the order of the labels and
        // actions in ShowDialog.
        string[] names = ["DecideSet", "JoinedPlayers", "StoredSets", "ClearSet", "CloseSet"];
        foreach (var (button, name) in Buttons.Zip(names))
            button.Object.Name = name;
    }

    public PracticeSelectPlayerSetPresenter StoredSets { get; } = new();
    public PracticeSelectJoinPlayerPresenter JoinedPlayers { get; } = new();

    static PracticeTutorialController Tutorial => PracticeTutorialController.Instance;

    protected override IReadOnlyList<INode> Content()
    {
        On(tmpOrgInfoView.OnSelectChara, Toggle);
        // IsFixed depends on the tutorial, so the slots are drawn again when it is left. A hidden
        // dialog can wait, as ShowDialog refreshes it.
        On(Tutorial.OnLeave.Where(_ => IsShow), Refresh);
        return [listView.At(Left, 0, 0, 966), tmpOrgInfoView.At(Right, 0, 0, 480)];
    }

    /// <summary>Ends when the player has decided or closed it.</summary>
    public Task ShowDialog(CancellationToken token)
    {
        // Leave undoes no edits, so the working set is synced again at each opening.
        model.TmpData.SyncSelectPlayer();
        Tutorial.StartDialogTutorial(this);
        string[] labels =
        [
            Text("DIALOG_DECISION"),
            Text("PRACTICE_SELECT_JOIN_PLAYER_DIALOG_TITLE"),
            Text("PRACTICE_PLAYER_SET_DIALOG_TITLE"),
            Text("PRACTICE_SELECT_PLAYER_CLEAR"),
            Text("DIALOG_CANCEL"),
        ];
        return AskFor(
            true,
            () =>
            {
                Show(
                    Text("PRACTICE_SELECT_PLAYER_TITLE"),
                    "",
                    labels,
                    () => Run(ApplySelectPlayer),
                    () => Run(over => EditIn(JoinedPlayers.ShowDialog(model.TmpData, over))),
                    () => Run(over => EditIn(StoredSets.ShowDialog(model.TmpData, over))),
                    () => Edit(model.TmpData.AllClear),
                    Leave
                );
                Refresh();
            },
            token
        );
    }

    /// <summary>The guide's later lessons are about one character, who stays.</summary>
    static bool IsFixed(int charaId) => Tutorial.IsTutorial && PracticeTutorialController.IsUseItemDetect(charaId);

    void Toggle(int charaId)
    {
        if (!IsFixed(charaId))
            Edit(() => model.Toggle(charaId));
    }

    void Edit(Action change)
    {
        change();
        Refresh();
    }

    async Task EditIn(Task dialog)
    {
        // The inner dialog's outcome is not looked at; the views are redrawn after deciding and
        // after cancelling alike.
        await dialog;
        Refresh();
    }

    void Refresh()
    {
        tmpOrgInfoView.SetViewContents(model.TmpData.GetTmpOrgData(), IsFixed);
        listView.Show(PracticeSelectPlayerDialogModel.MoldingSelectPlayerList(), keepsPlace: true);
    }

    async Task ApplySelectPlayer(CancellationToken token)
    {
        // An empty set is not sent: the player is told, and the editor stays open.
        if (model.IsNotSelectPlayer)
        {
            await Dialogs.Tell(
                Text("PRACTICE_WARNING_NOT_SET_PLAYER_DIALOG_TITLE"),
                Text("PRACTICE_WARNING_NOT_SET_PLAYER_DIALOG_CONTENTS"),
                token,
                Text("PRACTICE_WARNING_NOT_SET_PLAYER_DIALOG_CLOSE_BUTTON")
            );
            return;
        }
        // After a failed save the editor stays open with its edits. ApplyOrgData may already have
        // set the first join number to 1, so the slots are redrawn.
        if (await WhileLocked(model.ApplyOrgData(token)))
            Leave();
        else
            Refresh();
    }

    /// <summary>
    /// Both a successful save and the close button end here, so the answer does not tell them
    /// apart, and the tutorial moves on in either case.
    /// </summary>
    void Leave()
    {
        Tutorial.NextTutorialStep();
        Answer(true);
    }
}
