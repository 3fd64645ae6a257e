using QV.Common.ResIcon;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>Tells what a menu is, and which items it can drop.</summary>
public sealed class PracticeSelectMenuDetailDialogPresenter()
    : FrameDialog(nameof(PracticeSelectMenuDetailDialogPresenter), DialogSize.Medium, buttons: 1, Kind.Plain)
{
    readonly PracticeMenuIcon icon = new();
    readonly Label menuTitleText = Line("Name", "", Face.Title),
        menuDescriptionText = Line("Text");
    readonly ListView<ItemMaster> scrollView = List("Rewards", static () => new PracticeMenuRewardItemCell(), new(960, 93), spacing: 6);

    protected override IReadOnlyList<INode> Content()
    {
        On(scrollView.Each<PracticeMenuRewardItemCell>(static cell => cell.IconView.IconButtonOnLongPressAsObservable()), ShowItem);
        return
        [
            icon.At(TopLeft, 0, 0, 126, 126),
            menuTitleText.At(TopLeft, 147, 3, 840, 60),
            menuDescriptionText.At(TopLeft, 147, 69, 840, 42),
            Line("Heading", Text("PRACTICE_MENU_REWARDS"), Face.Small, Tone.Deep).At(TopLeft, 12, 129, 600, 36),
            scrollView.At(Fill).Below(162),
        ];
    }

    public Task OnShow(int menuId, CancellationToken token) =>
        AskFor(
            true,
            () =>
            {
                var menu = DatabaseManager.Instance.PracticeMenuMasterTable.FindById(menuId);
                Show(Text("PRACTICE_MENU_DETAIL_TITLE"), "", [Text("DIALOG_CLOSE")], Hide);
                icon.Show(menu);
                (menuTitleText.Text, menuDescriptionText.Text) = (menu?.Name ?? "", menu?.Description ?? "");
                scrollView.Show(menu == null ? [] : MoldingMenuDetailData(menu));
            },
            token
        );

    /// <summary>The items of the menu's first lottery, each once.</summary>
    static IEnumerable<ItemMaster> MoldingMenuDetailData(PracticeMenuMaster menu)
    {
        var tables = DatabaseManager.Instance;
        var ids =
            from lottery in tables.PracticeMenuRewardLotteryMasterTable.Rows
            where lottery.GroupId == menu.RewardLotteryGroupId_1
            from reward in tables.PracticeMenuRewardMasterTable.Rows
            where reward.GroupId == lottery.RewardGroupId
            select reward.RewardId;
        return ids.Distinct().Select(id => tables.ItemMasterTable.FindById(id)).OfType<ItemMaster>();
    }

    internal static void ShowItem(ItemMaster item) =>
        DialogManager.Instance.GetDialog<PracticeItemDetailDialog>()?.ShowDialog(item, PracticeUserDataItem.GetHaveCnt(item.Id));
}

sealed class PracticeMenuRewardItemCell : Cell<ItemMaster>
{
    readonly Label titleText = Line("Name", "", Face.Body),
        descriptionText = Line("Text", "", Face.Note, Tone.Muted);

    public RewardResIcon IconView { get; } = new();

    protected override SceneObject Build() =>
        Well(
            "Reward",
            IconView.At(Left, 12, 0, 81, 81),
            titleText.At(TopLeft, 111, 9, 820, 39),
            descriptionText.At(BottomLeft, 111, 12, 820, 30)
        );

    protected override void Show(ItemMaster item)
    {
        IconView.SetData(new((int)RewardType.Item, item.Id));
        (titleText.Text, descriptionText.Text) = (item.Name, item.Description.ReplaceLineEndings("　"));
    }
}
