/*
 * Lets the player pick the support items of a course, with a strip of the chosen ones above a list
 * of the owned ones. SyncUserData must run before ShowDialog, because it creates the model that
 * each refresh reads; as ShowDialog does not create one, the choice survives several openings.
 * Taps in the list and in the strip both end in Toggle, which changes the model and redraws both
 * views from it. ShowDialog only tells whether to start, and the chosen ids are then read with
 * GetSelectBringItemIdList.
 */
using QV.Common.ResIcon;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>Chooses the support items of a course. The choice lasts for the visit, also after a step back.</summary>
public sealed class PracticeSupportItemDialogPresenter : FrameDialog
{
    readonly PracticeBringInItemCellList bringInItemList = new();
    readonly ListView<PracticeSupportItemCellData> itemList = List(
        "SupportItems",
        static () => new PracticeSupportItemCellPresenter(),
        new(699, 114),
        columns: 2,
        whenEmpty: Text("PRACTICE_SUPPORT_ITEM_NOT_LIST")
    );
    /// <summary>
    /// Null until SyncUserData has run; a further call replaces the model and with it the choice.
    /// </summary>
    PracticeSupportItemDialogModel model = null!;

    public PracticeSupportItemDialogPresenter()
        : base(nameof(PracticeSupportItemDialogPresenter), DialogSize.Large) => Buttons[0].Object.Name = "StartCourse";

    static PracticeTutorialController Tutorial => PracticeTutorialController.Instance;

    protected override IReadOnlyList<INode> Content()
    {
        On(itemList.Tapped, Choose);
        On(itemList.Held, ShowDetail);
        On(bringInItemList.OnSelectItem, Toggle);
        return
        [
            Ground(
                    "BringIn",
                    Parts.Panel(24, 0),
                    Tone.Pale,
                    Line("Title", Text("PRACTICE_SUPPORT_ITEM_BRING"), Face.Lead, Tone.Deep).At(TopLeft, 30, 27, 372, 45),
                    Line("Hint", Text("PRACTICE_SUPPORT_ITEM_HINT"), Face.Note, Tone.Muted).At(BottomLeft, 30, 30, 372, 33),
                    bringInItemList.At(Right, 18, 0, 1008, 144)
                )
                .At(Top, 0, 9, 1452, 144),
            itemList.At(Fill).Below(162),
        ];
    }

    /// <summary>Begins with the items of the last course; the tutorial begins with none.</summary>
    public void SyncUserData() =>
        model = new(
            Tutorial.IsTutorial ? PracticeUserDataPractice.GetBringInItemEmptyList() : PracticeUserDataPractice.GetBringInItemList(),
            PracticeUserDataItem.GetHaveCnt
        );

    /// <summary>
    /// This is the model's own array, not a copy: free places hold 0, and a later toggle shows
    /// through it.
    /// </summary>
    public IReadOnlyList<int> GetSelectBringItemIdList() => model.GetSelectBringItemIdList();

    /// <summary>True to start the course, false to step back.</summary>
    public async Task<bool> ShowDialog(CancellationToken token)
    {
        Tutorial.StepWhenShown(this);
        // Only the start button answers true. The return button hides the dialog without an
        // answer, which comes out as the false passed here.
        bool starts = await AskFor(
            false,
            () =>
            {
                Show(Text("PRACTICE_SUPPORT_ITEM_TITLE"), "", [Text("PRACTICE_START"), Text("DIALOG_RETURN")], () => Answer(true), Hide);
                Refresh();
                // The guide must not wait for the choice of an item that is not there.
                if (Tutorial.IsTutorial && !itemList.Rows.Any(static row => row.Item.Id == PracticeRules.TutorialItem))
                    this.WhenShown(PracticeTutorialController.PassItemChoice);
            },
            token
        );
        // The tutorial moves on only when the course starts, not on a step back.
        if (starts)
            Tutorial.NextTutorialStep();
        return starts;
    }

    void Choose(PracticeSupportItemCellData row)
    {
        // Only a tap in the list moves the tutorial on; a tap in the strip goes straight to
        // Toggle.
        Tutorial.NextTutorialStep();
        Toggle(row.Item.Id);
    }

    static void ShowDetail(PracticeSupportItemCellData row)
    {
        // During the tutorial a hold does nothing.
        if (!Tutorial.IsTutorial)
            PracticeSelectMenuDetailDialogPresenter.ShowItem(row.Item.Id);
    }

    void Toggle(int itemId)
    {
        // With no place free, an item that is not yet chosen leaves the model as it is, and the
        // refresh draws the same state again.
        model.Toggle(itemId);
        Refresh();
    }

    void Refresh()
    {
        // The rows are built anew each time, because they carry the lit state and the amount as
        // fixed values and because the server time decides which items still count.
        itemList.Show(model.MoldingItemList(DatabaseManager.Instance.ItemMasterTable.Rows, ProxyBase.ServerTime), keepsPlace: true);
        bringInItemList.SetViewContents(GetSelectBringItemIdList());
    }
}

/// <summary>A support item with what it does; lit while it is brought along.</summary>
sealed class PracticeSupportItemCellPresenter : Cell<PracticeSupportItemCellData>
{
    readonly RewardResIcon iconView = new();
    readonly Label itemName = Line("Name", "", Face.Lead);
    readonly Label effect = Line("Effect", "", Face.Small, Tone.Muted);
    readonly Label amount = Line("Amount", "", Face.Number, Tone.Deep, TextAlign.Right);
    readonly QVButton selectBtn = Area("Item", Parts.Panel(24, 1));

    public override QVButton MainButton => selectBtn;

    protected override SceneObject Build()
    {
        // The icon lies on the button and is closed to hits, so a press on it still reaches the
        // button.
        selectBtn.Object.ReplaceChildren([
            iconView.At(Left, 12, 0, 96, 96).With(new CanvasGroup { TakesHits = false }),
            itemName.At(TopLeft, 126, 12, 420, 45),
            effect.At(BottomLeft, 126, 15, 552, 36),
            amount.At(TopRight, 24, 12, 120, 45),
        ]);
        return Group("ItemCell", selectBtn.At(Fill));
    }

    protected override void Show(PracticeSupportItemCellData row)
    {
        // The tutorial finds the cell by this name.
        selectBtn.Object.Name = $"{row.Item.Id}";
        selectBtn.Object.Get<Image>()!.Color = row.IsBringIn ? Tone.Lemon : Tone.Paper;
        iconView.SetData(new((int)RewardType.Item, row.Item.Id));
        itemName.Text = row.Item.Name;
        // Only the last line of the description is shown: "A\nB" gives "B", and a text without a
        // line break appears whole.
        effect.Text = row.Item.Description.Split('\n')[^1];
        amount.Text = Text("COMMON_COUNT_MARK") + row.Amount;
    }
}
