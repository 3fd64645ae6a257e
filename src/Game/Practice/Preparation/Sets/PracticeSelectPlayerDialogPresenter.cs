using QV.Practice.Api;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>Puts the practising set together from all schools. Deciding saves it as set 1; closing drops the edits.</summary>
public sealed class PracticeSelectPlayerDialogPresenter : FrameDialog
{
    readonly PracticeSelectPlayerTmpData tmpData = new();
    readonly ListView<PracticeSelectPlayerListCellData> listView;
    readonly PracticeSelectPlayerTmpOrgCellView[] slots = [new(), new(), new(), new(), new()];
    readonly Label orgInfoText = Line("Count", "", Face.Number, Tone.Deep, TextAlign.Right);

    public PracticeSelectPlayerDialogPresenter()
        : base(nameof(PracticeSelectPlayerDialogPresenter), DialogSize.Large, buttons: 5)
    {
        listView = List("Schools", () => new PracticeSelectPlayerListCellView(tmpData, Toggle), new(912, 120), spacing: 7);
        string[] names = ["DecideSet", "JoinedPlayers", "StoredSets", "ClearSet", "CloseSet"];
        foreach (var (button, name) in Buttons.Zip(names))
            button.Object.Name = name;
    }

    public PracticeSelectPlayerSetPresenter StoredSets { get; } = new();
    public PracticeSelectJoinPlayerPresenter JoinedPlayers { get; } = new();

    static PracticeTutorialController Tutorial => PracticeTutorialController.Instance;
    UPracticeDeckDO Deck => tmpData.GetTmpOrgData();

    protected override IReadOnlyList<INode> Content()
    {
        foreach (var slot in slots)
            OnTap(slot.SelectBtn, () => Edit(() => tmpData.DeletePracticeChara(slot.IdentityId)));
        return
        [
            listView.At(Left, 0, 0, 966),
            Well(
                    "Members",
                    Line("Title", Text("PRACTICE_SELECT_PLAYER_MEMBERS"), Face.Lead, Tone.Deep).At(TopLeft, 24, 12, 270, 48),
                    orgInfoText.At(TopRight, 24, 12, 120, 48),
                    Down(9, slots).At(Fill).Below(69)
                )
                .At(Right, 0, 0, 480),
        ];
    }

    /// <summary>Ends when the player has decided or closed it.</summary>
    public Task ShowDialog(CancellationToken token)
    {
        tmpData.SyncSelectPlayer();
        Tutorial.StartDialogTutorial(this);
        string[] labels =
        [
            Text("DIALOG_DECISION"),
            Text("PRACTICE_SELECT_JOIN_PLAYER_DIALOG_TITLE"),
            Text("PRACTICE_PLAYER_SET_DIALOG_TITLE"),
            Text("PRACTICE_SELECT_PLAYER_CLEAR"),
            Text("DIALOG_CLOSE"),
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
                    () => Run(over => EditIn(JoinedPlayers.ShowDialog(tmpData, over))),
                    () => Run(over => EditIn(StoredSets.ShowDialog(tmpData, over))),
                    () => Edit(tmpData.AllClear),
                    Leave
                );
                listView.IsLocked = Tutorial.IsTutorial;
                Refresh();
            },
            token
        );
    }

    /// <summary>Schools in the order of their lowest character id.</summary>
    static IEnumerable<PracticeSelectPlayerListCellData> MoldingSelectPlayerList() =>
        from character in DatabaseManager.Instance.CharacterMasterTable.Rows
        where character.IsShow > 0
        group character by character.SchoolId into school
        where DatabaseManager.Instance.SchoolMasterTable.FindById(school.Key) != null
        select new PracticeSelectPlayerListCellData(school.Key, [.. school]);

    void Toggle(int charaId)
    {
        Edit(() => _ = tmpData.GetSelectSlot(charaId) > 0 ? tmpData.DeletePracticeChara(charaId) : tmpData.SetPracticeChara(charaId));
        Tutorial.NextTutorialStep();
    }

    void Edit(Action change)
    {
        change();
        Refresh();
    }

    async Task EditIn(Task dialog)
    {
        await dialog;
        Refresh();
    }

    void Refresh()
    {
        int[] ids = Deck.CharacterIds;
        var joined = PracticeUserDataDeck.GetJoinCharaSlotIdList(Deck);
        orgInfoText.Text = $"{ids.Count(static id => id > 0)}/{ids.Length}";
        foreach (var (slot, id) in slots.Zip(ids))
            slot.SetContent(id, joined.Contains(id));
        listView.Show(MoldingSelectPlayerList(), keepsPlace: true);
    }

    async Task ApplySelectPlayer(CancellationToken token)
    {
        if (Deck.CharacterId1 < 1)
        {
            await Dialogs.Tell(
                Text("PRACTICE_WARNING_NOT_SET_PLAYER_DIALOG_TITLE"),
                Text("PRACTICE_WARNING_NOT_SET_PLAYER_DIALOG_CONTENTS"),
                token,
                Text("PRACTICE_WARNING_NOT_SET_PLAYER_DIALOG_CLOSE_BUTTON")
            );
            return;
        }
        Deck.VO.number = QVConstants.Practice.USE_INGAME_DECK_NUMBER;
        if (!Deck.JoinNumbers.Any(static slot => slot > 0))
            Deck.VO.join_character_number_1 = 1;
        if (await WhileLocked(PracticeApiDataManager.SaveDeck(Deck, token)))
            Leave();
        else
            Refresh();
    }

    void Leave()
    {
        Tutorial.NextTutorialStep();
        Answer(true);
    }
}
