/*
 * Lets the player put menus into the places of a course and take them out again. Each ShowDialog
 * creates a new selectMenuData from the Select course and a model over it. A tap on a listed menu
 * adds it and a tap on a place removes it; both go through Edit, which changes the data and then
 * redraws the places, cost and bonus. The filter affects only the list below.
 */
using QV.Home;

namespace QV.Practice;

/// <summary>Builds a course from single menus. Closing keeps the changes while the game runs; only deciding stores them.</summary>
public sealed class PracticeSelectMenuDialogPresenter()
    : FrameDialog(nameof(PracticeSelectMenuDialogPresenter), DialogSize.Large, buttons: 4)
{
    readonly PracticeSelectMenuInfoView selectMenuInfoView = new();
    readonly PracticeSkipSupportItemView supportItemView = new();
    readonly PracticeMediateSelectBtnEvent selectBtnEvent = new();
    readonly QVButton helpButton = Round("MenuHelp", "help");
    ListView<PracticeMenuCellData> scrollView = null!;
    PracticeSelectMenuTmpData selectMenuData = null!;
    PracticeSelectMenuDialogModel model = null!;

    public PracticeMenuFilterDialogPresenter FilterDialog { get; } = new();
    public PracticeSelectMenuDetailDialogPresenter DetailDialog { get; } = new();

    static PracticeTmpCourseData.PracticeCourse Course => PracticeTmpCourseData.Instance.Select;

    protected override IReadOnlyList<INode> Content()
    {
        // The cells ask through functions, because each opening puts a new object into
        // selectMenuData.
        scrollView = List(
            "Menus",
            () => new PracticeSelectMenuScrollCell(selectBtnEvent, () => selectMenuData.IsSelectMenu, () => selectMenuData.IsEmpty),
            new(462, 114),
            columns: 3,
            whenEmpty: Text("PRACTICE_MENU_NOT_LIST")
        );
        On(selectBtnEvent.OnSelectAction, id => Edit(() => selectMenuData.SetPracticeMenu(id)));
        On(selectMenuInfoView.OnSelectMenuAction, index => Edit(() => selectMenuData.DeletePracticeMenu(index)));
        OnTap(selectBtnEvent.OnInfoTapAction, id => DetailDialog.OnShow(id, Lifetime));
        OnTap(helpButton, PracticeTutorialController.RunHelpSelectMenu);
        // Opens the help by itself once the dialog is up, as long as the first help is still due.
        ShowCompleted += static () =>
        {
            if (PracticeTutorialController.IsRunFirstHelpSelectMenu)
                PracticeTutorialController.RunHelpSelectMenu();
        };
        return
        [
            supportItemView.At(TopRight, 129, -60),
            helpButton.At(TopRight, 45, -63, 60, 60),
            selectMenuInfoView.At(Top, 0, 9),
            scrollView.At(Fill).Below(168),
        ];
    }

    /// <summary>True when the player has decided on the course.</summary>
    public async Task<bool> ShowDialog(CancellationToken token)
    {
        selectMenuData = new(Course.GetAll(), PracticeUserDataPractice.GetPractice().MenuMaxSettingCount);
        // The clock is passed as a function, so a menu whose time runs out while the dialog is
        // open drops out at the next edit.
        model = new(selectMenuData, DatabaseManager.Instance.PracticeMenuMasterTable.Rows, static () => ProxyBase.NowServerTime);
        string[] labels = [Text("DIALOG_DECISION"), Text("COMMON_FILTER"), Text("DIALOG_RESET"), Text("DIALOG_CANCEL")];
        bool isDecided = await AskFor(
            false,
            () =>
            {
                // The actions stand in the order of the labels, and SetMenuList relies on the
                // filter being button 1.
                Show(
                    Text("PRACTICE_SELECT_MENU_TITLE"),
                    "",
                    labels,
                    () => Answer(true),
                    () => Run(Filter),
                    () => Edit(selectMenuData.DeleteAllPracticeMenu),
                    Hide
                );
                supportItemView.Initialize();
                // Comes before the list, because it also removes menus that are no longer offered,
                // and the cells ask which menus are chosen.
                SetSelectMenuList();
                SetMenuList();
            },
            token
        );
        // Needed after a cancel too, as the flashing of the bonus would otherwise run on.
        selectMenuInfoView.Rest();
        if (isDecided)
            Course.SaveLocalPrefs();
        return isDecided;
    }

    async Task Filter(CancellationToken token)
    {
        if (await FilterDialog.ShowDialog(token))
            SetMenuList();
    }

    void SetMenuList()
    {
        // A menu needs at least one matching type, so an empty filter list leaves only the notice
        // for an empty list.
        scrollView.Show(model.MoldingMenuList(FilterDialog.GetFilterList()));
        new FilterButtonSpriteSetting((QVButton)Buttons[1]).SetSprite(FilterDialog.IsFilterOn);
    }

    void Edit(Action change)
    {
        change();
        SetSelectMenuList();
    }

    /// <summary>
    /// More than a redraw: CreateSelectMenuData deletes expired menus from the course before it
    /// returns the rest.
    /// </summary>
    void SetSelectMenuList() => selectMenuInfoView.SetViewContents(model.CreateSelectMenuData(), selectMenuData.MaxSetting);
}
