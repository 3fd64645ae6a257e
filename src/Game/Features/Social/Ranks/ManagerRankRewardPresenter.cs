/*
 * Opens the rank reward screen: it builds the model from the player's rank and experience, waits
 * for the item pictures, and only then fills the view and connects the arrows and item icons.
 */
namespace QV.Social;

public sealed class ManagerRankRewardPresenter(ManagerRankRewardView view) : MenuSceneBase
{
    /// <summary>
    /// A rank without a reward looks up id 0. A null result is dropped from the preload and counts
    /// as 0 owned items in the dialog.
    /// </summary>
    static ItemMaster? ItemOf(RankRow row) => DatabaseManager.Instance.ItemMasterTable.FindById(row.Reward?.RewardId ?? 0);

    protected override async Task Initialize()
    {
        var model = new ManagerRankRewardModel(DatabaseManager.Instance, ProxyBase.User!.Rank, ProxyBase.User.RankExp);
        await this.PreloadPictures(
            model.Rows.Select(ItemOf).OfType<ItemMaster>().Select(static item => QVConstants.App.Item.GetItemIconPath(item, false))
        );
        view.Show(model);
        OnTap(view.LeftButton, () => view.Step(-1));
        OnTap(view.RightButton, () => view.Step(1));
        OnTap(view.Ranks.Each<RankItemDataView>(static cell => cell.ItemIconButtonOnClickAsObservable()), OnItemIconButton);
    }

    void OnItemIconButton(RankRow row) => view.ItemDialog.ShowDialog(ItemOf(row), ItemOf(row)?.GetUserItemNum() ?? 0);
}
