/*
 * Shows one menu with its name, its description and a list of the items it can drop. OnShow finds
 * the menu by id and fills the head, and MoldingMenuDetailData collects the items by way of the
 * lottery and reward tables. A long press on an item's icon runs from the cell through the shared
 * selectItemBtnEvent to ShowItem, which opens the item's own dialog.
 */
using QV.Common.ResIcon;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>Tells what a menu is, and which items it can drop.</summary>
public sealed class PracticeSelectMenuDetailDialogPresenter()
    : FrameDialog(nameof(PracticeSelectMenuDetailDialogPresenter), DialogSize.Medium, buttons: 1)
{
    readonly PracticeMenuIcon icon = new();
    readonly Label menuTitleText = Line("Name", "", Face.Title);
    readonly Label menuDescriptionText = Line("Text");
    /// <summary>
    /// One object for all cells, so the dialog subscribes once, however many rows there are.
    /// </summary>
    readonly PracticeMediateSelectBtnEvent selectItemBtnEvent = new();
    ListView<ItemMaster> scrollView = null!;

    protected override IReadOnlyList<INode> Content()
    {
        scrollView = List("Rewards", () => new PracticeMenuRewardItemCell(selectItemBtnEvent), new(960, 93), spacing: 6);
        On(selectItemBtnEvent.OnLongTapAction, ShowItem);
        return
        [
            icon.At(TopLeft, 0, 0, 126, 126),
            menuTitleText.At(TopLeft, 147, 3, 840, 60),
            menuDescriptionText.At(TopLeft, 147, 69, 840, 42),
            Line("Heading", Text("PRACTICE_MENU_REWARDS"), Face.Small, Tone.Deep).At(TopLeft, 12, 129, 600, 36),
            scrollView.At(Fill).Below(162),
        ];
    }

    /// <summary>
    /// The filling waits for the callback, because scrollView exists only after Content has run. An
    /// unknown id still opens the dialog, with empty texts and no items.
    /// </summary>
    public Task OnShow(int menuId, CancellationToken token) =>
        AskFor(
            true,
            () =>
            {
                var menu = DatabaseManager.Instance.PracticeMenuMasterTable.FindById(menuId);
                Show(Text("PRACTICE_MENU_DETAIL_TITLE"), "", [Text("DIALOG_CLOSE")], Hide);
                icon.Show(menu);
                menuTitleText.Text = menu?.Name ?? "";
                menuDescriptionText.Text = menu?.Description ?? "";
                scrollView.Show(menu == null ? [] : MoldingMenuDetailData(menu));
            },
            token
        );

    /// <summary>The items of the menu's first lottery, each once.</summary>
    static IEnumerable<ItemMaster> MoldingMenuDetailData(PracticeMenuMaster menu)
    {
        // Goes from the menu's lottery group to its reward groups and on to the reward ids. If two
        // lotteries of the group lead to reward groups that both hold item 30, Distinct leaves it
        // once. OfType drops the ids for which the item table has no row.
        var tables = DatabaseManager.Instance;
        var ids =
            from lottery in tables.PracticeMenuRewardLotteryMasterTable.Rows
            where lottery.GroupId == menu.RewardLotteryGroupId_1
            from reward in tables.PracticeMenuRewardMasterTable.Rows
            where reward.GroupId == lottery.RewardGroupId
            select reward.RewardId;
        return ids.Distinct().Select(id => tables.ItemMasterTable.FindById(id)).OfType<ItemMaster>();
    }

    /// <summary>
    /// Passes the number the player owns along with the item; without a registered dialog nothing
    /// happens.
    /// </summary>
    internal static void ShowItem(int itemId) =>
        DialogManager
            .Instance.GetDialog<PracticeItemDetailDialog>()
            ?.ShowDialog(DatabaseManager.Instance.ItemMasterTable.FindById(itemId), PracticeUserDataItem.GetHaveCnt(itemId));
}

sealed class PracticeMenuRewardItemCell(PracticeMediateSelectBtnEvent selectItemBtnEvent) : Cell<ItemMaster>
{
    readonly Label titleText = Line("Name", "", Face.Body);
    readonly Label descriptionText = Line("Text", "", Face.Note, Tone.Muted);
    readonly RewardResIcon iconView = new();

    protected override SceneObject Build() =>
        Well(
            "Reward",
            iconView.At(Left, 12, 0, 81, 81),
            titleText.At(TopLeft, 111, 9, 820, 39),
            descriptionText.At(BottomLeft, 111, 12, 820, 30)
        );

    /// <summary>
    /// Row is read at the moment of the press, so the id is that of the item the cell shows then.
    /// </summary>
    protected override void OnCreated() =>
        On(iconView.IconButtonOnLongPressAsObservable(), () => selectItemBtnEvent.OnLongTapAction.OnNext(Row.Id));

    protected override void Show(ItemMaster item)
    {
        iconView.SetData(new((int)RewardType.Item, item.Id));
        titleText.Text = item.Name;
        // The text has a single low line, so line breaks become wide spaces.
        descriptionText.Text = item.Description.ReplaceLineEndings("　");
    }
}
